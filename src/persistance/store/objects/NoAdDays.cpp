/*
 * Computes when ad-free time ends from a history of periods, each a start and a number of days.
 * currentBlock() folds the history into one block, and both expiry() and maxDays() read their
 * answer from it. The fold depends on the order of the periods, which is why addMissing() sorts
 * after merging another copy.
 */
#include "persistance/store/objects/NoAdDays.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

double endOf(const NoAdDays::Period& period) {
  return period.start + period.days * DateUtils::MILLIS_PER_DAY;
}

/// A period that starts when another ends doesn't overlap it.
bool overlap(const NoAdDays::Period& one, const NoAdDays::Period& other) {
  return one.start == other.start || (other.start < one.start && one.start < endOf(other)) ||
         (one.start < other.start && other.start < endOf(one));
}

double endOfToday() {
  engine::LocalTime today = engine::localTime(engine::Time::instance().wallMilliseconds());
  // The last millisecond of the day in local time, so the rest of today comes on top of the days
  // added.
  return engine::millisecondsOf({today.year, today.month, today.day, 23, 59, 59, 999});
}

}  // namespace

NoAdDays NoAdDays::fromObject(const Json& record) {
  NoAdDays days;
  const Json& history = member(record, "history");
  if (!history.is_array()) return days;
  for (const Json& entry : history) {
    const double start = engine::toNumber(member(entry, "t"));
    // A start that isn't finite would spoil the comparisons and the sorting, so its entry is
    // skipped.
    if (std::isfinite(start))
      days.history_.push_back({start, static_cast<double>(engine::toWhole(member(entry, "d")))});
  }
  return days;
}

Json NoAdDays::toObject() const {
  Json history = Json::array();
  for (const Period& period : history_)
    history.push_back({{"t", period.start}, {"d", period.days}});
  return {{"history", std::move(history)}};
}

void NoAdDays::add(int days, std::optional<double> start) {
  // All additions of one day get the same start, which overlap() treats as overlapping, so their
  // days add up.
  history_.push_back({start ? *start : endOfToday(), static_cast<double>(days)});
}

void NoAdDays::addMissing(const NoAdDays& other) {
  // Matches are struck from this copy one by one: with two equal periods here and three in the
  // other history, exactly one is added.
  std::vector<Period> own = history_;
  for (const Period& period : other.history_) {
    const auto held = std::find(own.begin(), own.end(), period);
    if (held == own.end()) {
      history_.push_back(period);
    } else {
      own.erase(held);  // bought twice on one day, it counts twice
    }
  }
  std::stable_sort(history_.begin(), history_.end(),
                   [](const Period& one, const Period& other) { return one.start < other.start; });
}

std::optional<NoAdDays::Period> NoAdDays::currentBlock() const {
  std::optional<Period> block;
  for (const Period& period : history_) {
    if (!block) {
      block = period;
    } else if (overlap(period, *block)) {
      block->start = std::min(block->start, period.start);
      // Overlapping days are added, not lost: 3 days from day 0 and 3 from day 2 make a block of 6
      // that ends on day 6, not on day 5.
      block->days += period.days;
    } else if (endOf(period) > endOf(*block)) {
      // A separate period that ends later replaces the block, even when it starts just as the
      // block ends. The result is therefore the last block, which may be over or not yet begun.
      block = period;
    }
  }
  return block;
}

std::optional<double> NoAdDays::expiry() const {
  const auto block = currentBlock();
  return block ? std::optional(endOf(*block)) : std::nullopt;
}

double NoAdDays::maxDays() const {
  const auto block = currentBlock();
  // The full length of the block, including days already used up.
  return block ? block->days : 0;
}

}  // namespace tarso

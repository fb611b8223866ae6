/*
 * Does the bookkeeping for coins and hints: a current amount, counts of additions and
 * subtractions, and a signed history of the movements worth recording. add() and sub() always
 * change the amount, the time and a count, but the history only on request. compare() ranks two
 * copies mainly by that history, so a movement left out of it carries little weight when copies
 * meet. Coins and Hints wrap read() and write() with their own member names.
 */
#include "persistance/store/objects/Balance.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Json.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

using engine::Json;
using engine::member;

void Balance::add(int added, bool recordInHistory) {
  // Added as doubles, so that two large amounts can't overflow an int before toCount() makes a
  // count of the sum.
  amount = PersistentData::toCount(double(amount) + added);
  timestamp = PersistentData::now();
  ++addCount_;
  if (recordInHistory) history_.push_back({added, timestamp});
}

void Balance::sub(int subtracted, bool recordInHistory) {
  amount = PersistentData::toCount(double(amount) - subtracted);
  timestamp = PersistentData::now();
  ++subCount_;
  // Spends are recorded as negative numbers, which is how sumOf() tells them from credits.
  if (recordInHistory) history_.push_back({-subtracted, timestamp});
}

double Balance::sumOf(bool credits) const {
  double sum = 0;
  for (const Movement& movement : history_) {
    if ((movement.amount > 0) == credits) sum += movement.amount;
  }
  return sum;
}

double Balance::compare(const Balance& one, const Balance& other) {
  if (const double more = one.sumOf(true) - other.sumOf(true); more != 0) return more;
  // The operands are swapped because sums of spends are negative: -30 for one and -10 for the
  // other give -10 + 30 = 20, above 0, so the copy that spent more wins.
  if (const double more = other.sumOf(false) - one.sumOf(false); more != 0) return more;
  return static_cast<double>(one.amount) - other.amount;
}

// Appends to the history, so it belongs on a fresh object. Without a numeric timestamp the -1 for
// "never" stays.
void Balance::read(const Json& record, const char* amountName) {
  amount = PersistentData::toCount(member(record, amountName));
  const Json& time = member(record, "timestamp");
  if (time.is_number()) timestamp = engine::toNumber(time);
  addCount_ = PersistentData::toCount(member(record, "addCount"));
  subCount_ = PersistentData::toCount(member(record, "subCount"));
  const Json& history = member(record, "history");
  if (!history.is_array()) return;
  for (const Json& entry : history) {
    const double moment = engine::toNumber(member(entry, "t"));
    history_.push_back(
        {PersistentData::toCount(member(entry, "v")), std::isfinite(moment) ? moment : 0});
  }
  std::stable_sort(
      history_.begin(), history_.end(),
      [](const Movement& one, const Movement& other) { return one.time < other.time; });
}

Json Balance::write(const char* amountName) const {
  Json history = Json::array();
  for (const Movement& movement : history_) {
    history.push_back({{"v", movement.amount}, {"t", movement.time}});
  }
  return {{amountName, amount},
          {"timestamp", timestamp},
          {"addCount", addCount_},
          {"subCount", subCount_},
          {"history", std::move(history)}};
}

Coins Coins::fromObject(const Json& record) {
  Coins coins;
  coins.read(record, "coins");
  const Json& packs = member(record, "numUnlockedPacks");
  // A missing member leaves -1, which differs from having unlocked at 0 packs.
  if (!packs.is_null()) coins.numUnlockedPacks = PersistentData::toCount(packs);
  coins.hasConvertedHints = engine::isTruthy(member(record, "hasConvertedHints"));
  return coins;
}

Json Coins::toObject() const {
  Json record = write("coins");
  record["numUnlockedPacks"] = numUnlockedPacks;
  record["hasConvertedHints"] = hasConvertedHints;
  return record;
}

void Coins::subForPack(int subtracted, int unlockedPacks) {
  // Must compare before the new number is stored. A first payment at 4 packs enters the history; a
  // second one at 4 still costs coins but isn't recorded.
  sub(subtracted, unlockedPacks != numUnlockedPacks);
  numUnlockedPacks = unlockedPacks;
}

Hints Hints::fromObject(const Json& record) {
  Hints hints;
  hints.read(record, "hints");
  return hints;
}

Json Hints::toObject() const { return write("hints"); }

}  // namespace tarso

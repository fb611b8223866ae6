#include "server/DealtPuzzles.h"

#include <algorithm>
#include <charconv>
#include <numeric>
#include <random>
#include <vector>

#include "server/PackagedLists.h"
#include "server/PuzzleCodes.h"
#include "utils/DateUtils.h"
#include "utils/SafeIds.h"

namespace tarso {

using engine::Json;

namespace {

constexpr std::size_t DAYS_OF_A_ROUND = 91;
constexpr std::size_t DRAWN_AT_ONCE = 10;

std::size_t dayOf(double now) {
  return static_cast<std::size_t>(std::max(0.0, now / DateUtils::MILLIS_PER_DAY));
}

std::size_t numberOf(std::string_view key) {
  if (key.starts_with('_')) key.remove_prefix(1);
  unsigned number = 0;
  std::from_chars(key.data(), key.data() + key.size(), number);
  return number;
}

}  // namespace

Json DealtPuzzles::puzzlesIn(const std::string& file) const {
  return packagedList(package_, "online/" + file + ".json", "puzzles");
}

const Json& DealtPuzzles::puzzlesOf(Set& set) {
  if (set.puzzles.is_null()) set.puzzles = puzzlesIn(set.file);
  return set.puzzles;
}

Json DealtPuzzles::take(Set& set, std::size_t place, unsigned round) {
  Json puzzle = puzzlesOf(set)[place];
  puzzle["code"] = PuzzleCodes::write(
      {static_cast<unsigned>(&set - sets_.data()), static_cast<unsigned>(place), round});
  return puzzle;
}

/// A few puzzles get their new codes each day, not all on the same one.
Json DealtPuzzles::takeNow(Set& set, std::size_t place, double now) {
  const std::size_t start = place * DAYS_OF_A_ROUND / puzzlesOf(set).size();
  return take(set, place, static_cast<unsigned>((dayOf(now) + start) / DAYS_OF_A_ROUND));
}

std::optional<Json> DealtPuzzles::draw(const std::string& group, const std::string& key,
                                       double now) {
  const auto set = std::find_if(sets_.begin(), sets_.end(),
                                [&](const Set& each) { return each.group && each.group == group; });
  if (set == sets_.end() || puzzlesOf(*set).empty()) return std::nullopt;
  const std::size_t count = set->puzzles.size();
  std::vector<std::size_t> places(count);
  std::iota(places.begin(), places.end(), 0);
  std::shuffle(places.begin(), places.end(), std::mt19937());  // the same for every key
  const std::size_t first = numberOf(key) * DRAWN_AT_ONCE;
  Json drawn = Json::array();
  for (std::size_t i = 0; i < std::min(count, DRAWN_AT_ONCE); ++i) {
    drawn.push_back(takeNow(*set, places[(first + i) % count], now));
  }
  return drawn;
}

std::optional<Json> DealtPuzzles::ofDay(double now) {
  Set& everyday = sets_[1];
  const std::size_t count = puzzlesOf(everyday).size();
  return count > 0 ? std::optional(takeNow(everyday, dayOf(now) % count, now)) : std::nullopt;
}

std::optional<Json> DealtPuzzles::all(const std::string& file, unsigned round) {
  const auto set =
      std::find_if(sets_.begin(), sets_.end(), [&](const Set& each) { return each.file == file; });
  if (set == sets_.end()) return std::nullopt;
  Json puzzles = Json::array();
  for (std::size_t i = 0; i < puzzlesOf(*set).size(); ++i) puzzles.push_back(take(*set, i, round));
  return puzzles;
}

std::optional<Json> DealtPuzzles::find(const std::string& code) {
  const auto dealt = PuzzleCodes::readDealt(code);
  if (!dealt) return findByName(code);
  if (dealt->place >= puzzlesOf(sets_[dealt->set]).size()) return std::nullopt;
  return take(sets_[dealt->set], dealt->place, dealt->round);
}

std::optional<Json> DealtPuzzles::findByName(const std::string& code) const {
  const bool hasDigit = code.find_first_of("0123456789") != std::string::npos;  // unlike our sets
  if (!hasDigit || !isSafeId(code)) return std::nullopt;
  const Json puzzles = puzzlesIn(code);
  if (puzzles.empty()) return std::nullopt;
  Json puzzle = puzzles[0];
  puzzle["code"] = code;
  return puzzle;
}

}  // namespace tarso

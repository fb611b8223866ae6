/*
 * Works out the daily and the bonus jigsaw of a date from four packaged sets, without storing any
 * choice: the month gives the set, the day the puzzle in it, and both together the game mode.
 * feed() and archive() go through puzzle(), so a day looks the same in the feed and later in its
 * month's pack. Sets are read when first needed and kept in sets_.
 */
#include "server/DailyJigsaws.h"

#include "appconfig/packs/PackIds_MQ.h"
#include "engine/base/Calendar.h"
#include "server/PackagedLists.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr int DAYS_IN_FEED = 3;
constexpr int SETS = 4;
constexpr int MONTHS_UNTIL_BACK = 2;
constexpr int BONUS_MODES_AHEAD = 4;

std::string nameOfSet(int number) { return "mq_set_" + std::to_string(number + 1); }

/// Which set gives a month's puzzles.
int setOf(const engine::LocalTime& date, bool isBonus) {
  const int month = date.year * 12 + date.month;
  // The bonus is two sets ahead, so the two puzzles of a day never share one. Month number 24291
  // gives set 3 for the daily puzzle and set 1 for the bonus, which is the daily set two months
  // later.
  return (month + (isBonus ? SETS / 2 : 0)) % SETS;
}

struct ArchivedMonth {
  double date = 0;
  bool isBonus = false;
};

/// Nothing for ids of other packs. The server may serve several editions, so the game's own notion
/// of its packs doesn't help.
std::optional<ArchivedMonth> monthOf(const std::string& packId) {
  static const PackIds_MQ ids;
  const auto date = ids.getDateFromArchiveId(packId);
  if (!date) return {};
  const bool isBonus = packId.starts_with(PackIds_MQ::PREFIX_MQ_BONUS_DAILY);
  // The id is built again from the date and has to come out the same, so one that merely parses as
  // a date is turned down.
  if (ids.getArchivePackId(*date, isBonus) != packId) return {};
  return ArchivedMonth{*date, isBonus};
}

/// The first from `turn` on that is of another kind than the day's other puzzle, if there is one.
Json otherMode(const Json& modes, int turn, const Json& otherPuzzle) {
  const Json& taken = member(otherPuzzle, "gameModes");
  // With three modes and turn 4 the search begins at index 1; if the other puzzle has that type,
  // index 2 is tried next. When nothing differs, the turn's own mode is given. modes must not be
  // empty, which puzzle() checks.
  for (std::size_t i = 0; i < modes.size() && taken.is_array() && !taken.empty(); ++i) {
    const Json& mode = modes[(turn + i) % modes.size()];
    if (member(mode, "type") != member(taken.front(), "type")) return mode;
  }
  return modes[turn % modes.size()];
}

Json item(const char* type, Json puzzle) {
  Json data;
  if (!puzzle.is_null()) data = {{"puzzle_data", std::move(puzzle)}};
  return {{"type", type}, {"data", std::move(data)}};
}

}  // namespace

const Json& DailyJigsaws::set(int number) {
  Json& puzzles = sets_.at(number);
  // Null stands for a set that has not been read yet.
  if (puzzles.is_null()) {
    puzzles = packagedList(package_, "online/" + nameOfSet(number) + ".json", "puzzles");
  }
  return puzzles;
}

Json DailyJigsaws::puzzle(double date, bool isBonus, const std::string& pictures) {
  const engine::LocalTime day = engine::localTime(date);
  const int month = day.year * 12 + day.month;
  const int number = setOf(day, isBonus);
  const Json& puzzles = set(number);
  // A set may be shorter than the month: with 30 puzzles the 31st has none.
  if (puzzles.size() < static_cast<std::size_t>(day.day)) return nullptr;
  // A copy, since the changes below must not reach the kept set, which needs its full list of
  // modes for other months.
  Json puzzle = puzzles[day.day - 1];
  const Json& modes = member(puzzle, "gameModes");
  if (modes.is_array() && !modes.empty()) {
    // A set comes back after two months, when month / 2 has grown by one, so the same puzzle moves
    // on to its next mode.
    const int turn = month / MONTHS_UNTIL_BACK + day.day;
    // The bonus asks for the day's daily puzzle to avoid its type. That call passes false and so
    // goes no deeper. The mode is copied before the list it came from is replaced.
    const Json mode =
        isBonus ? otherMode(modes, turn + BONUS_MODES_AHEAD, this->puzzle(date, false, pictures))
                : modes[turn % modes.size()];
    puzzle["gameModes"] = Json::array({mode});
  }
  puzzle["images_url"] = pictures + "/jigsaw_puzzle_assets/" + nameOfSet(number) + "/";
  return puzzle;
}

std::string DailyJigsaws::picturesOf(const std::string& packId) {
  const auto month = monthOf(packId);
  return month ? nameOfSet(setOf(engine::localTime(month->date), month->isBonus)) : packId;
}

Json DailyJigsaws::archive(const std::string& packId, double today) {
  const auto month = monthOf(packId);
  if (!month) return nullptr;
  const engine::LocalTime first = engine::localTime(month->date), now = engine::localTime(today);
  // Only months that are over have an archive; the current one and later ones give null.
  if (std::pair(first.year, first.month) >= std::pair(now.year, now.month)) return nullptr;
  Json puzzles = Json::array();
  for (int day = 0; day < engine::daysInMonth(first.year, first.month); ++day) {
    Json puzzle = this->puzzle(DateUtils::addDays(month->date, day), month->isBonus, "");
    // One missing day drops the whole month, so a pack never has gaps.
    if (puzzle.is_null()) return nullptr;
    puzzle.erase("images_url");  // they come with the pack
    puzzle["index"] = day;
    puzzles.push_back(std::move(puzzle));
  }
  return {{"puzzles", std::move(puzzles)}};
}

Json DailyJigsaws::feed(double today, const std::string& pictures) {
  Json days = Json::array();
  // Newest first: today, yesterday and the day before. A day without a puzzle keeps its items,
  // with null as data.
  for (int ago = 0; ago < DAYS_IN_FEED; ++ago) {
    const double date = DateUtils::addDays(today, -ago);
    days.push_back({{"date", DateUtils::dateToString(date)},
                    {"feed_items",
                     {item("daily_puzzle", puzzle(date, false, pictures)),
                      item("daily_puzzle_bonus", puzzle(date, true, pictures))}}});
  }
  return {{"days", std::move(days)}};
}

}  // namespace tarso

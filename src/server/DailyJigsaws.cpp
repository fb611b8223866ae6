#include "server/DailyJigsaws.h"

#include "engine/base/Calendar.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr int DAYS_IN_FEED = 3;
constexpr int SETS = 4;
constexpr int MONTHS_UNTIL_BACK = 2;

std::string nameOfSet(int number) { return "mq_set_" + std::to_string(number + 1); }

Json item(const char* type, Json puzzle) {
  Json data;
  if (!puzzle.is_null()) data = {{"puzzle_data", std::move(puzzle)}};
  return {{"type", type}, {"data", std::move(data)}};
}

}  // namespace

const Json& DailyJigsaws::set(int number) {
  Json& puzzles = sets_.at(number);
  if (puzzles.is_null()) {
    const auto text = package_.readText("online/" + nameOfSet(number) + ".json");
    const auto file = text ? engine::parseJson(*text) : std::nullopt;
    puzzles = file ? member(*file, "puzzles") : Json();
    if (!puzzles.is_array()) puzzles = Json::array();
  }
  return puzzles;
}

Json DailyJigsaws::puzzle(double date, bool isBonus, const std::string& pictures) {
  const engine::LocalTime day = engine::localTime(date);
  const int month = day.year * 12 + day.month;
  const int number = (month + (isBonus ? SETS / 2 : 0)) % SETS;
  const Json& puzzles = set(number);
  if (puzzles.size() < static_cast<std::size_t>(day.day)) return nullptr;
  Json puzzle = puzzles[day.day - 1];
  const Json& modes = member(puzzle, "gameModes");
  if (modes.is_array() && !modes.empty()) {
    const Json mode = modes[(month / MONTHS_UNTIL_BACK + day.day) % modes.size()];
    puzzle["gameModes"] = Json::array({mode});
  }
  puzzle["images_url"] = pictures + "/jigsaw_puzzle_assets/" + nameOfSet(number) + "/";
  return puzzle;
}

Json DailyJigsaws::feed(double today, const std::string& pictures) {
  Json days = Json::array();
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

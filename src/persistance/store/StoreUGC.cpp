/*
 * Records the player's dealings with puzzles in five capped lists, two counters and two flags,
 * each under its own key. The lists share one path: get() copies the entries out, add() appends a
 * new code and drops the oldest beyond the limit, set() writes the whole list back. init()
 * registers a value object for each key, which settles what happens when the local and the cloud
 * copy differ. Shuffled puzzles need the most care, as their entries change after they were added
 * and a separate counter runs beside their list.
 */
#include "persistance/store/StoreUGC.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "game/PuzzleReferer.h"
#include "persistance/store/values/CodeListValue.h"
#include "persistance/store/values/NestedValue.h"

namespace tarso {

using engine::Json;
using engine::member;

// Describes one list: the key of its record, the member inside it that holds the array, and how
// many entries are kept.
struct StoreUGC::List {
  const char* key;
  const char* nestedKey;
  std::size_t limit;
};

const StoreUGC::List StoreUGC::TOP5{"ugc_recent_top5", "recentTop5", 500};
const StoreUGC::List StoreUGC::CREATED{"ugc_recently_created", "recentlyCreated", 500};
const StoreUGC::List StoreUGC::REPORTED{"ugc_recently_reported", "recentlyReported", 500};
const StoreUGC::List StoreUGC::RATED{"ugc_recently_rated", "recentlyRated", 500};
// The list forgets the oldest beyond its limit, so the total of shuffles played is kept separately
// under NUM_SHUFFLES.
const StoreUGC::List StoreUGC::SHUFFLES{"ugc_recent_shuffles", "recentShuffles", 1000};

namespace {

constexpr char HAS_PLAYED_UNRATED[] = "ugc_has_played_unrated";
constexpr char TESTER[] = "unrated_puzzle_tester";
constexpr char BONUS_CREDITS[] = "bonus_play_credits";
constexpr char NUM_SHUFFLES[] = "num_played_shuffles";

/// Progress in a shuffled puzzle counts more than time.
class ShufflesValue : public CodeListValue {
 public:
  ShufflesValue(const char* nestedKey, std::size_t limit)
      : CodeListValue(nestedKey, limit, "completeStatus") {}

 protected:
  bool isUpToDate(const Json& local, const Json& cloud) const override {
    const Json& own = listOf(local);
    const Json& other = listOf(cloud);
    // The emptiness checks come first because back() needs an entry; an empty list on either side
    // is thus not up to date. Only the newest entries' statuses are compared: with 0 here and 1 in
    // the cloud the local copy is behind, the other way round it isn't.
    return !own.empty() && !other.empty() && CodeListValue::isUpToDate(local, cloud) &&
           statusOf(own.back()) >= statusOf(other.back());
  }

 private:
  static double statusOf(const Json& entry) {
    return engine::toNumber(member(entry, "completeStatus"));
  }
};

/// True as soon as one copy says so.
class PlayedUnratedValue : public PersistentDataValue {
 public:
  PlayedUnratedValue() : PersistentDataValue(of(false)) {}
  static Json of(bool hasPlayed) { return {{"hasPlayedUnrated", hasPlayed}}; }
  // Only a real true counts; a missing member or another type is false.
  static bool isTrue(const Json& copy) { return member(copy, "hasPlayedUnrated") == true; }

 protected:
  bool isUpToDate(const Json& local, const Json& cloud) const override {
    // Only a cloud copy that says true can be news to a local one that doesn't.
    return isTrue(local) || !isTrue(cloud);
  }
  std::optional<Json> choose(const Json& local, const Json& cloud) const override {
    // With neither copy true there is nothing to choose; otherwise the result is true, whichever
    // side said so.
    if (!isTrue(local) && !isTrue(cloud)) return std::nullopt;
    return of(true);
  }
};

Json shortEntry(const std::string& code, double timestamp) {
  return {{"code", code}, {"timestamp", timestamp}};
}

Json puzzleEntry(const std::string& code, double timestamp,
                 std::initializer_list<std::pair<const char*, std::string>> texts) {
  Json entry = shortEntry(code, timestamp);
  entry["completeStatus"] = StoreUGC::IN_PROGRESS;
  for (const auto& [name, text] : texts) {
    // Empty texts are left out, so whoever reads an entry must expect the member to be missing.
    if (!text.empty()) entry[name] = text;
  }
  return entry;
}

}  // namespace

StoreUGC& StoreUGC::instance() { return engine::service<StoreUGC>(); }

void StoreUGC::init() {
  PersistentData::init();
  for (const List* list : {&CREATED, &REPORTED, &RATED, &TOP5}) {
    addDataValue(list->key, std::make_shared<CodeListValue>(list->nestedKey, list->limit));
  }
  // Shuffles get their own value class because their status changes while code and timestamp stay
  // the same.
  addDataValue(SHUFFLES.key, std::make_shared<ShufflesValue>(SHUFFLES.nestedKey, SHUFFLES.limit));
  addDataValue(HAS_PLAYED_UNRATED, std::make_shared<PlayedUnratedValue>());
  addDataValue(TESTER, std::make_shared<NonDefaultNestedValue>("unratedPuzzleTester", false));
  addDataValue(BONUS_CREDITS, std::make_shared<MostRecentNestedValue>("bonusPlayCredits", 0));
  addDataValue(NUM_SHUFFLES, std::make_shared<MostRecentNestedValue>("numPlayedShuffles", 0));
}

// Returns a copy, with an empty array for a missing or damaged list. Changes to it last only when
// passed to set().
Json StoreUGC::get(const List& list) {
  const Json& entries = member(getValue(list.key), list.nestedKey);
  return entries.is_array() ? entries : Json::array();
}

void StoreUGC::set(const List& list, Json entries) {
  setValue(list.key, {{list.nestedKey, std::move(entries)}});
}

bool StoreUGC::holds(const List& list, const std::string& code) {
  return CodeListValue::holdsCode(member(getValue(list.key), list.nestedKey), code);
}

// The entry must have a text as its code. A code that is listed already keeps its old entry, with
// the first timestamp and status, and the new one is dropped.
bool StoreUGC::add(const List& list, Json entry) {
  Json entries = get(list);
  const bool isNew = !CodeListValue::holdsCode(entries, entry["code"].get<std::string>());
  if (isNew) {
    entries.push_back(std::move(entry));
    // The list grows by one at a time, so removing one is enough: in a list of 500 the 501st entry
    // pushes out the first. A code pushed out counts as new when it comes again.
    if (entries.size() > list.limit) entries.erase(0);
  }
  set(list, std::move(entries));
  return isNew;
}

Json StoreUGC::getRecentTop5() { return get(TOP5); }
Json StoreUGC::getRecentlyCreated() { return get(CREATED); }
Json StoreUGC::getRecentlyReported() { return get(REPORTED); }
Json StoreUGC::getRecentlyRated() { return get(RATED); }
Json StoreUGC::getRecentShuffles() { return get(SHUFFLES); }

// Being listed is what counts as completed here; the entries of this list carry no status. The
// same holds for the lists of reported and rated puzzles, and all of them forget codes beyond the
// limit.
bool StoreUGC::hasCompletedTop5Puzzle(const std::string& code) { return holds(TOP5, code); }
bool StoreUGC::hasReportedUGCPuzzle(const std::string& code) { return holds(REPORTED, code); }
bool StoreUGC::hasRatedUGCPuzzle(const std::string& code) { return holds(RATED, code); }
bool StoreUGC::hasPlayedShufflePuzzle(const std::string& code) { return holds(SHUFFLES, code); }

void StoreUGC::addRecentTop5(const std::string& code, double timestamp) {
  add(TOP5, shortEntry(code, timestamp));
}
void StoreUGC::addRecentlyReported(const std::string& code, double timestamp) {
  add(REPORTED, shortEntry(code, timestamp));
}
void StoreUGC::addRecentlyRated(const std::string& code, double timestamp) {
  add(RATED, shortEntry(code, timestamp));
}
void StoreUGC::addRecentlyCreated(const std::string& code, double timestamp,
                                  const std::string& clue, const std::string& imagesUrl) {
  add(CREATED, puzzleEntry(code, timestamp, {{"clue", clue}, {"imagesUrl", imagesUrl}}));
}

std::string StoreUGC::getRecentlyCreatedToString() {
  // A copy of its own, which the references taken in the loop point into.
  const Json created = getRecentlyCreated();
  if (created.empty()) return "No puzzles found.";
  std::string text;
  for (const Json& puzzle : created) {
    const Json& clue = member(puzzle, "clue");
    // Every line starts with its break, the first one too, so the text opens with an empty line. A
    // puzzle stored without a clue shows nothing after the dash.
    text += "\nPUZZLE CODE: " + engine::toText(member(puzzle, "code")) + "   -   " +
            (clue.is_null() ? "" : engine::toText(clue));
  }
  return text;
}

void StoreUGC::addRecentlyPlayedShufflePuzzle(const std::string& code, double timestamp,
                                              const std::string& clue,
                                              const std::string& gameModeCode,
                                              const std::string& referer) {
  const bool isNew =
      add(SHUFFLES,
          puzzleEntry(code, timestamp,
                      {{"clue", clue}, {"gameModeCode", gameModeCode}, {"referer", referer}}));
  // A puzzle played again, or one that came another way, is listed but not counted.
  if (!isNew || referer != PuzzleReferer::SHUFFLE) return;

  // Players of versions that listed shuffles without counting them catch up; 50 was the limit of
  // their list, so who has reached it has played many more.
  const int listed = static_cast<int>(get(SHUFFLES).size());
  // Both numbers include the puzzle just added. With nothing counted and 12 listed, 1 is below 12
  // and the count becomes 12; with 50 listed it becomes 200. Once the count has caught up with the
  // list it just grows by one.
  int count = getNumPlayedShuffles() + 1;
  if (count < listed) count = listed == 50 ? 200 : listed;
  setNumPlayedShuffles(count, timestamp);
}

void StoreUGC::updateCompleteStatusOnRecentlyPlayedShufflePuzzle(const std::string& code,
                                                                 int completeStatus) {
  Json shuffles = get(SHUFFLES);
  // Searches from the newest entry backwards. An unknown code changes nothing, though the list is
  // stored again.
  const auto found = std::find_if(shuffles.rbegin(), shuffles.rend(), [&](const Json& entry) {
    return engine::toText(member(entry, "code")) == code;
  });
  // The timestamp stays that of the start, so ShufflesValue has to look at the status to notice
  // the progress.
  if (found != shuffles.rend()) (*found)["completeStatus"] = completeStatus;
  set(SHUFFLES, std::move(shuffles));
}

int StoreUGC::getNumPlayedShuffles() { return getInt(NUM_SHUFFLES, "numPlayedShuffles"); }
// Replaces the total, it doesn't add to it; the list of shuffles isn't touched.
void StoreUGC::setNumPlayedShuffles(int shuffles, double timestamp) {
  setNested(NUM_SHUFFLES, "numPlayedShuffles", shuffles, timestamp);
}
int StoreUGC::getBonusPlayCredits() { return getInt(BONUS_CREDITS, "bonusPlayCredits"); }
void StoreUGC::setBonusPlayCredits(int credits, double timestamp) {
  setNested(BONUS_CREDITS, "bonusPlayCredits", credits, timestamp);
}

bool StoreUGC::hasPlayedUrated() {
  return PlayedUnratedValue::isTrue(getValue(HAS_PLAYED_UNRATED));
}
// Needs no timestamp: the flag only ever turns true, so it doesn't matter which copy is newer.
void StoreUGC::setHasPlayedUrated() { setValue(HAS_PLAYED_UNRATED, PlayedUnratedValue::of(true)); }

bool StoreUGC::isUnratedPuzzleTester() { return getBoolean(TESTER, "unratedPuzzleTester"); }
// No setter here takes this back, hence the rule for non-default values in init().
void StoreUGC::setAsUnratedPuzzleTester(double timestamp) {
  setNested(TESTER, "unratedPuzzleTester", true, timestamp);
}

}  // namespace tarso

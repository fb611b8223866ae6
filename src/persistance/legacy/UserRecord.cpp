/*
 * Merges two user records into a new one and leaves both inputs unchanged. One function joins the
 * device's record with the cloud's, the other joins an earlier record with the current one. Both
 * start from a copy of one side, take the larger coin count, unite the daily puzzles and carry
 * over flags that are set.
 */
#include "persistance/legacy/UserRecord.h"

#include <array>

#include "engine/base/Json.h"
#include "persistance/UserExtras.h"
#include "utils/ArrayUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr char DAILY_PUZZLES[] = "completedDailyPuzzles";
constexpr char EXTRAS[] = "extraData";

/// Once set in one record, they are set in all.
constexpr std::array MERGE_FLAGS = {
    UserExtras::SEEN_MESSAGE_COINS,       UserExtras::SEEN_WELCOME,
    UserExtras::DONT_SHOW_RATINGS,        UserExtras::DONT_SHOW_FACEBOOK_LIKE,
    UserExtras::DONT_SHOW_TWITTER_FOLLOW, UserExtras::DONT_SHOW_MAILINGLIST,
    UserExtras::DONT_SHOW_MORE_GAMES,     UserExtras::DONT_SHOW_FREE_HINT_CONFIRMATION,
    UserExtras::DAILY_SPAM_INDEX,         UserExtras::DONT_NAG,
    UserExtras::DONT_REMIND_DAILY,        UserExtras::NAG_COUNT};

// Outlives the lambda below, which returns a reference to it when a record has no usable list.
const Json NO_LIST = Json::array();

Json joinDailyPuzzles(const Json& first, const Json& second) {
  const auto listOf = [](const Json& record) -> const Json& {
    const Json& list = member(record, DAILY_PUZZLES);
    return list.is_array() ? list : NO_LIST;
  };
  return ArrayUtils::mergeUnique(listOf(first), listOf(second));
}

// 300 replaces 120, while a tie or a number that is NaN leaves the record as it is.
void takeLarger(Json& record, const Json& other, const char* name) {
  if (engine::toNumber(member(other, name)) > engine::toNumber(member(record, name))) {
    record[name] = other[name];
  }
}

// Flags are only ever set here: one that is 0 in `others` leaves its counterpart alone.
void setFlagsOf(Json& extras, const Json& others) {
  for (const char* flag : MERGE_FLAGS) {
    if (engine::toNumber(member(others, flag)) >= 1) extras[flag] = 1;
  }
}

}  // namespace

Json mergeCloudUserRecord(const Json& stored, const Json& cloud) {
  Json merged = stored;
  if (!merged.is_object()) {
    // Without a record on the device, coins and save id come from the cloud; the number of
    // unlocked packs is not taken over.
    merged = {{"coins", member(cloud, "coins")},
              {"userDataSaveId", member(cloud, "userDataSaveId")}};
  }
  if (merged.contains("coins")) takeLarger(merged, cloud, "coins");
  merged[DAILY_PUZZLES] = joinDailyPuzzles(merged, cloud);

  Json& extras = merged[EXTRAS];
  if (!extras.is_object()) extras = Json::object();
  const Json& others = member(cloud, EXTRAS);
  const Json& id = member(others, UserExtras::GENERATED_USER_ID);
  // The default id is what a new player starts with, so it must not replace an id that was already
  // generated.
  if (engine::isTruthy(id) && id != UserExtras::DEFAULT_USER_ID) {
    extras[UserExtras::GENERATED_USER_ID] = id;
  }
  setFlagsOf(extras, others);
  return merged;
}

Json mergeEarlierUserRecord(const Json& earlier, const Json& current) {
  Json merged = current;
  takeLarger(merged, earlier, "coins");
  takeLarger(merged, earlier, "numUnlockedPacks");
  const Json& saveId = member(earlier, "userDataSaveId");
  // The earlier record's save id wins even when it is the smaller one; a missing or zero id leaves
  // the current one.
  if (engine::isTruthy(saveId)) merged["userDataSaveId"] = saveId;
  merged[DAILY_PUZZLES] = joinDailyPuzzles(earlier, merged);

  const Json& extras = member(earlier, EXTRAS);
  // Existing extras receive just the flags. Without any, the earlier extras are taken whole.
  if (member(merged, EXTRAS).is_object()) {
    setFlagsOf(merged[EXTRAS], extras);
  } else if (extras.is_object()) {
    merged[EXTRAS] = extras;
  }
  return merged;
}

}  // namespace tarso

#include "persistance/legacy/UserDataLegacy.h"

#include <algorithm>

#include "appconfig/AppConfig.h"
#include "appconfig/SoftCurrencyKeys.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "persistance/UserExtras.h"
#include "persistance/legacy/GameProgressLegacy.h"
#include "persistance/store/PersistentData.h"
#include "ports/CloudDataStore.h"
#include "utils/ArrayUtils.h"
#include "utils/UserIDGenerator.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

/// Once set on one device, they are set on all.
constexpr std::array MERGE_FLAGS = {
    UserExtras::SEEN_MESSAGE_COINS,       UserExtras::SEEN_WELCOME,
    UserExtras::DONT_SHOW_RATINGS,        UserExtras::DONT_SHOW_FACEBOOK_LIKE,
    UserExtras::DONT_SHOW_TWITTER_FOLLOW, UserExtras::DONT_SHOW_MAILINGLIST,
    UserExtras::DONT_SHOW_MORE_GAMES,     UserExtras::DONT_SHOW_FREE_HINT_CONFIRMATION,
    UserExtras::DAILY_SPAM_INDEX,         UserExtras::DONT_NAG,
    UserExtras::DONT_REMIND_DAILY,        UserExtras::NAG_COUNT};

const Json NO_LIST = Json::array();

const Json& listOf(const Json& record, const char* name) {
  const Json& list = member(record, name);
  return list.is_array() ? list : NO_LIST;
}

Json newPlayersExtras() {
  Json extras;
  for (const char* key : UserExtras::EXTRA_DATA_KEYS) extras[key] = 0;
  extras.erase(UserExtras::LOGIN_FAILURE_COUNT);
  for (const char* key : {UserExtras::MUSIC_ON, UserExtras::SOUND_ON}) extras[key] = 1;
  for (const char* key : {UserExtras::MOST_RECENT_PACK, UserExtras::AB_USER_TYPE,
                          UserExtras::USER_NAME, UserExtras::USER_FROM}) {
    extras[key] = "";
  }
  extras[UserExtras::ORIGINAL_VERSION] = AppConfig::APP_VERSION;
  extras[UserExtras::ORIGINAL_VERSION_DATE] = PersistentData::now();
  extras[UserExtras::GENERATED_USER_ID] = UserExtras::DEFAULT_USER_ID;
  return extras;
}

void mergeExtras(Json& extras, const Json& cloud) {
  if (!extras.is_object()) extras = Json::object();
  const Json& id = member(cloud, UserExtras::GENERATED_USER_ID);
  if (engine::isTruthy(id) && id != UserExtras::DEFAULT_USER_ID) {
    extras[UserExtras::GENERATED_USER_ID] = id;
  }
  for (const char* flag : MERGE_FLAGS) {
    if (engine::toNumber(member(cloud, flag)) >= 1) extras[flag] = 1;
  }
}

}  // namespace

UserDataLegacy& UserDataLegacy::instance() { return engine::service<UserDataLegacy>(); }

UserDataLegacy::UserDataLegacy() : store_("userData11") { resetUserData(); }

void UserDataLegacy::resetUserData() {
  coins_ = currencyValue(SoftCurrencyKeys::START_CURRENCY);
  numUnlockedPacks_ = 0;
  userDataSaveId_ = 1;
  completedDailyPuzzles_.clear();
  extras_ = newPlayersExtras();
}

void UserDataLegacy::clearUserData() {
  resetUserData();
  saveUserData(false);
  GameProgressLegacy::instance().startAfresh();
}

bool UserDataLegacy::loadUserData() {
  // The first load of a run comes before a dialog can be shown, so the next one tells again.
  const bool isDamaged = store_.setDamagedAside().has_value();
  const bool mustTell = isDamaged || hasDamageToTell_;
  hasDamageToTell_ = isDamaged && !hasLoaded_;
  hasLoaded_ = true;

  const bool foundCloudCopy = mergeCloudCopy();
  if (const auto record = store_.read()) {
    take(*record);
  } else if (!isDamaged) {
    resetUserData();
  }
  if (getExtraData(UserExtras::GENERATED_USER_ID) == UserExtras::DEFAULT_USER_ID) {
    setExtraData(UserExtras::GENERATED_USER_ID, UserIDGenerator::getRandomIdString());
    saveUserData();
  }
  if (mustTell) throw engine::Error("catch:UserData\tloadUserData");
  return foundCloudCopy;
}

void UserDataLegacy::take(const Json& record) {
  if (const Json& coins = member(record, "coins"); !coins.is_null()) {
    coins_ = PersistentData::toCount(coins);
  }
  if (const Json& packs = member(record, "numUnlockedPacks"); !packs.is_null()) {
    numUnlockedPacks_ = PersistentData::toCount(packs);
  }
  if (const Json& id = member(record, "userDataSaveId"); engine::isTruthy(id)) {
    userDataSaveId_ = PersistentData::toCount(id);
  }
  for (const Json& entry : listOf(record, "completedDailyPuzzles")) {
    const std::string id = engine::toText(entry);
    auto& held = completedDailyPuzzles_;
    if (std::find(held.begin(), held.end(), id) == held.end()) held.push_back(id);
  }
  const Json& extras = member(record, "extraData");
  for (const char* key : UserExtras::EXTRA_DATA_KEYS) {
    if (extras.is_object() && extras.contains(key)) extras_[key] = extras[key];
  }
}

bool UserDataLegacy::mergeCloudCopy() {
  if (!CloudDataStore::instance().shouldSync()) return false;
  const Json cloud = CloudDataStore::instance().getUserData();
  if (!cloud.is_object()) return false;
  hasMetCloudCopy_ = true;

  const auto stored = store_.read();
  Json merged = stored ? *stored
                       : Json{{"coins", member(cloud, "coins")},
                              {"userDataSaveId", member(cloud, "userDataSaveId")},
                              {"extraData", Json::object()}};
  if (merged.contains("coins") &&
      engine::toNumber(member(cloud, "coins")) > engine::toNumber(merged["coins"])) {
    merged["coins"] = cloud["coins"];
  }
  merged["completedDailyPuzzles"] = ArrayUtils::mergeUnique(listOf(merged, "completedDailyPuzzles"),
                                                            listOf(cloud, "completedDailyPuzzles"));
  if (cloud.contains("extraData")) mergeExtras(merged["extraData"], cloud["extraData"]);
  store_.write(engine::writeJson(merged));
  return true;
}

bool UserDataLegacy::loadFromICloud() {
  if (!CloudDataStore::instance().shouldSync()) return false;
  bool foundCopy = false;
  engine::guard([&] { foundCopy = loadUserData(); });
  engine::guard([&] { foundCopy = GameProgressLegacy::instance().load() || foundCopy; });
  return foundCopy;
}

bool UserDataLegacy::saveUserData(bool alsoUpdateICloud) {
  std::string text = engine::writeJson(toRecord());
  const bool isStored = store_.write(text);
  CloudDataStore& cloud = CloudDataStore::instance();
  if (!alsoUpdateICloud || !cloud.shouldSync()) return isStored;

  // What another device has left in the cloud must not be replaced unseen.
  if (!hasMetCloudCopy_ && mergeCloudCopy()) {
    take(*store_.read());
    text = engine::writeJson(*store_.read());
  }
  cloud.saveUserData(text);
  return isStored;
}

Json UserDataLegacy::toRecord() {
  return {{"coins", coins_},
          {"numUnlockedPacks", numUnlockedPacks_},
          {"userDataSaveId", userDataSaveId_++},
          {"extraData", extras_},
          {"completedDailyPuzzles", completedDailyPuzzles_}};
}

std::string UserDataLegacy::getUserDataToString() {
  Json record = toRecord();
  record.erase("numUnlockedPacks");
  return engine::writeJson(record);
}

bool UserDataLegacy::completeDailyPuzzle(const std::string& dailyPuzzleId) {
  auto& held = completedDailyPuzzles_;
  if (std::find(held.begin(), held.end(), dailyPuzzleId) == held.end()) {
    held.push_back(dailyPuzzleId);
  }
  if (held.size() > DAILY_PUZZLE_MAX_HISTORY_BUFFER) held.erase(held.begin());
  return saveUserData();
}

Json UserDataLegacy::getExtraData(const std::string& key) { return member(extras_, key); }

void UserDataLegacy::setExtraData(const std::string& key, const Json& value) {
  extras_[key] = value;
}

void UserDataLegacy::incrementExtraDataValue(const std::string& key, int step) {
  setExtraData(key, PersistentData::toCount(getExtraData(key)) + step);
  saveUserData();
}

}  // namespace tarso

/*
 * Holds the player's record in memory and keeps it in step with a JSON text on the device and a
 * copy in the cloud save. Loading merges the cloud's copy into the stored one, writes the result
 * back and hands it to take(), which fills the members. Saving goes the other way through
 * toRecord(), first to the device and then to the cloud. While the device's record can't be read,
 * isOwed_ is set, and the accessors for extras and saveUserData() try the load again through
 * catchUp() before they do their work.
 */
#include "persistance/legacy/UserDataLegacy.h"

#include "appconfig/AppConfig.h"
#include "appconfig/SoftCurrencyKeys.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "engine/base/Services.h"
#include "persistance/UserExtras.h"
#include "persistance/legacy/GameProgressLegacy.h"
#include "persistance/legacy/UserRecord.h"
#include "persistance/store/PersistentData.h"
#include "services/userdata/CloudDataStore.h"
#include "utils/UserIDGenerator.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

// The order matters: every key first gets 0, then the exceptions replace or remove theirs. The
// default user id is a placeholder that loadUserData() exchanges for a random one.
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

}  // namespace

UserDataLegacy& UserDataLegacy::instance() { return engine::service<UserDataLegacy>(); }

UserDataLegacy::UserDataLegacy() : store_("userData11") { resetUserData(); }

void UserDataLegacy::init() {
  Object::init();
  // During a conflict both records are loaded and merged; once it has ended, both are saved.
  CloudDataStore::instance().conflictingRecords.add(this, &UserDataLegacy::loadFromICloud);
  CloudDataStore::instance().conflictEnded.add(this, [this] {
    saveUserData();
    GameProgressLegacy::instance().save();
  });
}

void UserDataLegacy::resetUserData() {
  coins_ = currencyValue(SoftCurrencyKeys::START_CURRENCY);
  numUnlockedPacks_ = 0;
  userDataSaveId_ = 1;
  completedDailyPuzzles_.clear();
  extras_ = newPlayersExtras();
}

void UserDataLegacy::clearUserData() {
  resetUserData();
  // With the flag set, a later save replaces the cloud's copy without merging it, so the old coins
  // and puzzles don't come back.
  hasMetCloudCopy_ = true;  // it is not wanted any more
  saveUserData(false);
  GameProgressLegacy::instance().startAfresh();
}

bool UserDataLegacy::loadUserData() {
  // Must be settled first: setExtraData() and saveUserData() below call catchUp(), which would
  // start another load while this was still true.
  isOwed_ = !store_.isReadable();
  if (isOwed_) return false;
  // The first load of a run comes before a dialog can be shown, so the next one tells again.
  const bool isDamaged = store_.setDamagedAside().has_value();
  const bool mustTell = isDamaged || hasDamageToTell_;
  // A damaged first load throws and leaves this set, so a second, undamaged load throws once more
  // and clears it.
  hasDamageToTell_ = isDamaged && !hasLoaded_;
  hasLoaded_ = true;

  const auto merged = meetCloudCopy();
  if (const auto record = merged ? merged : store_.read()) {
    take(*record);
  } else if (!isDamaged) {
    // Not done after damage: the values in memory are then the best there is, and they stay.
    resetUserData();
  }
  if (getExtraData(UserExtras::GENERATED_USER_ID) == UserExtras::DEFAULT_USER_ID) {
    setExtraData(UserExtras::GENERATED_USER_ID, UserIDGenerator::getRandomIdString());
    saveUserData();
  }
  // Comes last, so the record has been taken and the id made by the time a caller sees the error.
  if (mustTell) throw engine::Error("catch:UserData\tloadUserData");
  return merged.has_value();
}

// Fields that the record lacks keep their present values. Daily puzzles are added to those held,
// and extras are limited to the known keys.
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
  if (const Json& ids = member(record, "completedDailyPuzzles"); ids.is_array()) {
    for (const Json& id : ids) addDailyPuzzle(engine::toText(id));
  }
  const Json& extras = member(record, "extraData");
  for (const char* key : UserExtras::EXTRA_DATA_KEYS) {
    if (extras.is_object() && extras.contains(key)) extras_[key] = extras[key];
  }
}

std::optional<Json> UserDataLegacy::meetCloudCopy() {
  if (!CloudDataStore::instance().shouldSync()) return {};
  const Json cloud = CloudDataStore::instance().getUserData();
  if (!cloud.is_object()) return {};
  hasMetCloudCopy_ = true;

  Json merged = mergeCloudUserRecord(store_.read().value_or(nullptr), cloud);
  store_.write(engine::writeJson(merged));
  return merged;
}

bool UserDataLegacy::loadFromICloud() {
  if (!CloudDataStore::instance().shouldSync()) return false;
  bool foundCopy = false;
  engine::guard([&] { foundCopy = loadUserData(); });
  // load() stands on the left of the || so that it runs even when the first copy has been found.
  engine::guard([&] { foundCopy = GameProgressLegacy::instance().load() || foundCopy; });
  return foundCopy;
}

// The error is not passed on, since callers only want a value or a save; the flag makes the next
// loadUserData() throw it.
bool UserDataLegacy::catchUp() {
  if (!isOwed_) return true;
  try {
    loadUserData();
  } catch (const std::exception&) {
    hasDamageToTell_ = true;
  }
  return !isOwed_;
}

bool UserDataLegacy::saveUserData(bool alsoUpdateICloud) {
  if (!catchUp()) return false;
  std::string text = engine::writeJson(toRecord());
  // Written before the cloud is met, because meetCloudCopy() merges with what the store holds and
  // would otherwise miss the latest changes. The result speaks for the device alone.
  const bool isStored = store_.write(text);
  CloudDataStore& cloud = CloudDataStore::instance();
  if (!alsoUpdateICloud || !cloud.shouldSync()) return isStored;

  // What another device has left in the cloud must not be replaced unseen.
  const auto merged = hasMetCloudCopy_ ? std::nullopt : meetCloudCopy();
  if (merged) {
    take(*merged);
    text = engine::writeJson(*merged);
  }
  cloud.saveUserData(text);
  return isStored;
}

// Not const: every call uses up a save id, getUserDataToString() included. After a reset the first
// record holds 1 and the next 2.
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
  addDailyPuzzle(dailyPuzzleId);
  // With 50 held, a new id makes 51 and the oldest goes; an id already held changes nothing.
  if (completedDailyPuzzles_.size() > DAILY_PUZZLE_MAX_HISTORY_BUFFER) {
    completedDailyPuzzles_.erase(completedDailyPuzzles_.begin());
  }
  return saveUserData();
}

void UserDataLegacy::addDailyPuzzle(const std::string& id) {
  auto& held = completedDailyPuzzles_;
  if (!engine::contains(held, id)) held.push_back(id);
}

Json UserDataLegacy::getExtraData(const std::string& key) {
  catchUp();
  return member(extras_, key);
}

// Changes the memory only; the caller has to save, as incrementExtraDataValue() does.
void UserDataLegacy::setExtraData(const std::string& key, const Json& value) {
  catchUp();
  extras_[key] = value;
}

void UserDataLegacy::incrementExtraDataValue(const std::string& key, int step) {
  setExtraData(key, PersistentData::toCount(getExtraData(key)) + step);
  saveUserData();
}

}  // namespace tarso

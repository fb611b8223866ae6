/*
 * Keeps each extra as a value with a timestamp under a prefixed key. Known names are registered in
 * init and others when they are first used, since both reading and writing go through keyOf.
 * Changes all end in setExtraData, which stamps them.
 */
#include "persistance/store/StoreExtras.h"

#include "appconfig/AppConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "persistance/UserExtras.h"
#include "persistance/store/values/MinNumericValue.h"
#include "persistance/store/values/TimestampValue.h"

namespace tarso {

using engine::Json;

namespace {

constexpr char PREFIX[] = "extras_";

/// Each device keeps its own.
class DeviceValue : public TimestampValue {
 public:
  // The cloud's copy is ignored even when the device has none; the default is used then.
  std::optional<Json> merge(const Json& local, const Json&) override {
    return local.is_null() ? getDefaultValue() : local;
  }
};

}  // namespace

StoreExtras& StoreExtras::instance() { return engine::service<StoreExtras>(); }

void StoreExtras::init() {
  PersistentData::init();
  // Some cloud saves still hold these two under their bare names.
  addDataValue(UserExtras::ORIGINAL_VERSION, std::make_shared<MinNumericValue>());
  addDataValue(UserExtras::ORIGINAL_VERSION_DATE, std::make_shared<MinNumericValue>());
  // One device that couldn't sign in must not keep the others from it.
  for (const char* name : {UserExtras::LOGIN_FAILURE_COUNT, UserExtras::SKIP_GAME_SERVICE_LOGIN}) {
    // Has to come before the keyOf calls: a key keeps its first value, and keyOf would give these
    // a plain TimestampValue, which lacks this rule of merging.
    addDataValue(PREFIX + std::string(name), std::make_shared<DeviceValue>());
  }
  for (const char* name : UserExtras::EXTRA_DATA_KEYS) keyOf(name);  // to meet the cloud's copies
}

std::string StoreExtras::keyOf(const std::string& name) {
  const std::string key = PREFIX + name;
  if (!getDataValue(key)) addDataValue(key, std::make_shared<TimestampValue>(0));
  return key;
}

Json StoreExtras::getExtraData(const std::string& name) {
  // Returned as a copy, because the reference from getValue is valid only until the store is used
  // again.
  return engine::member(getValue(keyOf(name)), "value");
}

void StoreExtras::setExtraData(const std::string& name, const Json& value) {
  const std::string key = keyOf(name);
  // The old stamp is read first so that the new one can exceed it. A value stamped 5000 is
  // replaced by a later stamp even if the clock now says 4000.
  const double replaced = engine::toNumber(engine::member(getValue(key), "timestamp"));
  setValue(key, {{"timestamp", stampAfter(replaced)}, {"value", value}});
}

void StoreExtras::incrementExtraDataValue(const std::string& name, int step) {
  setExtraData(name, toCount(getExtraData(name)) + step);
}

void StoreExtras::clearAll() {
  // Holds back the write to disk until the method ends, so that the extras below reach it
  // together. The base method is not called, so an extra that isn't named here keeps its value.
  const Changes writtenTogether(*this);
  for (const char* name :
       {UserExtras::SEEN_WHATS_NEW_FOR_VERSION, UserExtras::FREE_COIN_COLLECTION_DATE,
        UserExtras::NAG_COUNT, UserExtras::DONT_SHOW_RATINGS, UserExtras::DONT_SHOW_FACEBOOK_LIKE,
        UserExtras::DONT_SHOW_MAILINGLIST, UserExtras::DONT_SHOW_FREE_HINT_CONFIRMATION,
        UserExtras::DONT_NAG, UserExtras::DONT_SHOW_VIDEOS, UserExtras::SKIP_GAME_SERVICE_LOGIN}) {
    setExtraData(name, 0);
  }
  for (const char* name : {UserExtras::BONUS_HINTS_COLLECTED_ON_DATE, UserExtras::MOST_RECENT_PACK,
                           UserExtras::AB_USER_TYPE}) {
    setExtraData(name, "");
  }
  setExtraData(UserExtras::ORIGINAL_VERSION, AppConfig::APP_VERSION);
  setExtraData(UserExtras::ORIGINAL_VERSION_DATE, now());
  setExtraData(UserExtras::GENERATED_USER_ID, UserExtras::DEFAULT_USER_ID);
}

}  // namespace tarso

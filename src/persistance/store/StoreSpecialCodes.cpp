/*
 * Stores the used codes as a list and three switches as single flags, each in a record of its own.
 * init() registers for every record how its local and cloud copies are reconciled, and the
 * accessors then address it by the same pair of names. Nothing here connects a code with a switch:
 * the caller records the one and turns the other.
 */
#include "persistance/store/StoreSpecialCodes.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "persistance/store/values/CodeListValue.h"
#include "persistance/store/values/NestedValue.h"

namespace tarso {

using engine::Json;

namespace {

// The names come in pairs: the key of a record, then the member inside it that holds the value.
// They are part of the saved data, so a changed name no longer finds what players have stored.
constexpr char CONSUMED_CODES[] = "consumed_codes";
constexpr char CODES[] = "consumedCodes";
constexpr char INTERNET_CHECKER_OFF[] = "internet_checker_off";
constexpr char CHECKER[] = "internetCheckerOff";
constexpr char TARSO_MODERATOR[] = "tarso_moderator";
constexpr char MODERATOR[] = "tarsoModerator";
constexpr char USE_STAGING_SERVER[] = "use_staging_server";
constexpr char STAGING[] = "useStagingServer";

}  // namespace

StoreSpecialCodes& StoreSpecialCodes::instance() { return engine::service<StoreSpecialCodes>(); }

void StoreSpecialCodes::init() {
  PersistentData::init();
  addDataValue(CONSUMED_CODES, std::make_shared<CodeListValue>(CODES));
  addDataValue(INTERNET_CHECKER_OFF, std::make_shared<MostRecentNestedValue>(CHECKER, false));
  // The moderator flag has no setter that turns it off, so a set copy may win whatever its age.
  // The other two switches go both ways and need the later change to count.
  addDataValue(TARSO_MODERATOR, std::make_shared<NonDefaultNestedValue>(MODERATOR, false));
  addDataValue(USE_STAGING_SERVER, std::make_shared<MostRecentNestedValue>(STAGING, false));
}

Json StoreSpecialCodes::getConsumedCodes() {
  const Json& codes = engine::member(getValue(CONSUMED_CODES), CODES);
  return codes.is_array() ? codes : Json::array();
}

bool StoreSpecialCodes::hasConsumedCode(const std::string& code) {
  return CodeListValue::holdsCode(getConsumedCodes(), code);
}

void StoreSpecialCodes::addConsumedCode(const std::string& code, double timestamp) {
  // This is a copy, so the extended list has to be stored again as a whole.
  Json codes = getConsumedCodes();
  codes.push_back({{"code", code}, {"timestamp", timestamp}});
  setValue(CONSUMED_CODES, {{CODES, std::move(codes)}});
}

// Looks only at the list of codes; a switch turned without recording a code doesn't count.
bool StoreSpecialCodes::hasCheated() { return !getConsumedCodes().empty(); }

bool StoreSpecialCodes::isInternetCheckerOff() { return getBoolean(INTERNET_CHECKER_OFF, CHECKER); }
void StoreSpecialCodes::setInteretCheckerOff(double timestamp) {
  setNested(INTERNET_CHECKER_OFF, CHECKER, true, timestamp);
}
// The flag says "off", so turning the checker on stores false. It is stored with its own
// timestamp, not removed, so that it can be told from an older "off".
void StoreSpecialCodes::setInteretCheckerOn(double timestamp) {
  setNested(INTERNET_CHECKER_OFF, CHECKER, false, timestamp);
}

bool StoreSpecialCodes::isTarsoModerator() { return getBoolean(TARSO_MODERATOR, MODERATOR); }
void StoreSpecialCodes::setAsTarsoModerator(double timestamp) {
  setNested(TARSO_MODERATOR, MODERATOR, true, timestamp);
}

bool StoreSpecialCodes::getUseStagingServer() { return getBoolean(USE_STAGING_SERVER, STAGING); }
void StoreSpecialCodes::setUseStagingServer(bool useStaging, double timestamp) {
  setNested(USE_STAGING_SERVER, STAGING, useStaging, timestamp);
}

}  // namespace tarso

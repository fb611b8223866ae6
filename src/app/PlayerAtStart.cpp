#include "app/PlayerAtStart.h"

#include <string>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "external/Tracking.h"
#include "models/economy/SoftCurrency.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "persistance/store/StoreAnalytics.h"
#include "persistance/store/StoreExtras.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "services/gameservices/GameServiceManager.h"

namespace tarso {

namespace {

bool isUnset(const char* extra) {
  const double value = engine::toNumber(StoreExtras::instance().getExtraData(extra));
  return !(value > 0);  // nor when it is no number
}

bool hasSolvedAPuzzle() {
  const std::string& starter = PackIds::instance().starterPackId();
  const auto progress = UserData::gameProgress().getPackProgress(starter);
  if (!progress) return false;
  const auto pack = PackDataManager::instance().getPackById(starter);
  return progress->getPuzzlesCompleted() > 0 || !pack || pack->totalPuzzles == 0;
}

bool ownsWhatANewPlayerDoes() {
  const int owned = SoftCurrency::instance().usesConsumableCurrency()
                        ? StoreCoins::instance().getCoins()
                        : StoreGoldenPieces::instance().getPiecesTotal();
  return owned == SoftCurrency::getVal(SoftCurrencyKeys::START_CURRENCY);
}

}  // namespace

void PlayerAtStart::loadUserData() {
  UserData::instance().loadUserData();
  StoreExtras& extras = StoreExtras::instance();
  if (isUnset(UserExtras::ORIGINAL_VERSION_DATE)) {
    extras.setExtraData(UserExtras::ORIGINAL_VERSION_DATE,
                        engine::Time::instance().wallMilliseconds());
  }
  if (isUnset(UserExtras::ORIGINAL_VERSION)) {
    extras.setExtraData(UserExtras::ORIGINAL_VERSION, AppConfig::APP_VERSION);
  }
  if (isUnset(UserExtras::FREE_COIN_COLLECTION_DATE)) {
    SoftCurrency::instance().setFreeCoinCollectionTimeFirstTime();
  }
}

void PlayerAtStart::updateUserDataWithGameServicesLoginFailureCount() {
  IUserExtras& extras = UserData::extras();
  const int before = engine::toWhole(extras.getExtraData(UserExtras::LOGIN_FAILURE_COUNT));
  const int failures = GameServiceManager::instance().isAuthenticated() ? 0 : before + 1;
  extras.setExtraData(UserExtras::LOGIN_FAILURE_COUNT, failures);
  if (failures >= CommonConfig::LOGIN_FAILURE_COUNT_MAX) {
    extras.setExtraData(UserExtras::SKIP_GAME_SERVICE_LOGIN, 1);
  }
  UserData::instance().saveUserData();
}

void PlayerAtStart::trackUserSegments() {
  StoreAnalytics& analytics = StoreAnalytics::instance();
  int segment = analytics.getUserSegment();
  if (segment < 1 || segment > StoreAnalytics::TOTAL_USER_SEGMENTS) {
    segment = analytics.assignRandomSegment(1, StoreAnalytics::TOTAL_USER_SEGMENTS);
  }
  const char letter = static_cast<char>('a' + segment - 1);
  Tracking::instance().logEvent(std::string("session_") + letter + "_user");
}

bool PlayerAtStart::isFirstTimePlaying() { return !hasSolvedAPuzzle() && ownsWhatANewPlayerDoes(); }

}  // namespace tarso

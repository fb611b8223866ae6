#include "persistance/UserData.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "persistance/StoreCoins.h"
#include "persistance/jigsaws/NoUserData.h"
#include "persistance/jigsaws/StoreGameProgress.h"
#include "persistance/legacy/GameProgressLegacy.h"
#include "persistance/legacy/UserDataLegacy.h"
#include "persistance/store/Settings.h"
#include "persistance/store/StoreAnalytics.h"
#include "persistance/store/StoreExtras.h"
#include "persistance/store/StoreFeed.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "persistance/store/StoreHintTokens.h"
#include "persistance/store/StoreHints.h"
#include "persistance/store/StoreNews.h"
#include "persistance/store/StoreNoAdDays.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "persistance/store/StoreUGC.h"

namespace tarso {

namespace {
bool isJigsawEdition() { return AppConfig::APP_TYPE == CommonConfig::MQ; }
}  // namespace

IUserData& UserData::instance() {
  if (isJigsawEdition()) return engine::service<NoUserData>();
  return UserDataLegacy::instance();
}

IGameProgress& UserData::gameProgress() {
  if (isJigsawEdition()) return StoreGameProgress::instance();
  return GameProgressLegacy::instance();
}

IUserExtras& UserData::extras() {
  if (isJigsawEdition()) return StoreExtras::instance();
  return UserDataLegacy::instance();
}

void UserData::openStores() {
  Settings::instance();
  StoreAnalytics::instance();
  StoreCoins::instance();
  StoreExtras::instance();
  StoreFeed::instance();
  StoreGoldenPieces::instance();
  StoreHints::instance();
  StoreHintTokens::instance();
  StoreNoAdDays::instance();
  StoreSpecialCodes::instance();
  StoreUGC::instance();
  gameProgress().getNumUnlockedPacks();  // makes the record of each pack
}

engine::Json UserData::allUserDataToObject() {
  return {{"settings", Settings::instance().toObject()},
          {"analytics", StoreAnalytics::instance().toObject()},
          {"coins", StoreCoins::instance().toObject()},
          {"extras", extras().toObject()},
          {"feed", StoreFeed::instance().toObject()},
          {"game_progress", gameProgress().toObject()},
          {"golden_pieces", StoreGoldenPieces::instance().toObject()},
          {"hint_tokens", StoreHintTokens::instance().toObject()},
          {"news", StoreNews::instance().toObject()},
          {"specialcodes", StoreSpecialCodes::instance().toObject()},
          {"ugc", StoreUGC::instance().toObject()}};
}

}  // namespace tarso

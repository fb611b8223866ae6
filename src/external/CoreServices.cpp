#include "external/CoreServices.h"

#include "appconfig/PlatformConfig.h"
#include "appconfig/ServiceConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "notifications/LocalNotifications.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "ports/AppMain.h"
#include "services/adverts/InterstitialsAds.h"
#include "services/adverts/VideoAds.h"
#include "services/gameservices/GameServiceManager.h"
#include "services/userdata/CloudDataStore.h"
#include "utils/UserIDGenerator.h"

namespace tarso {

namespace {

constexpr std::size_t USER_ID_LENGTH = 8;

bool isSimulator() { return PlatformConfig::IS_SIMULATOR; }

GameServiceManagerConfig gameServices() {
  GameServiceManagerConfig config;
  if (!isSimulator()) {
    config.service = GameServiceManager::SERVICE_GOOGLEPLAY;
    config.serviceId = ServiceConfig::instance().get("GOOGLE_PLAY_CLIENT_ID");
  }
  for (const auto& [name, id] : PlatformConfig::ACHIEVEMENTS_MAP) config.achievementsMap[name] = id;
  return config;
}

/// By which our services know the player; made at the first start.
std::string userId() {
  IUserExtras& extras = UserData::extras();
  std::string id = engine::toText(extras.getExtraData(UserExtras::GENERATED_USER_ID));
  if (id == UserExtras::DEFAULT_USER_ID || id.size() < USER_ID_LENGTH) {
    id = UserIDGenerator::getRandomIdString();
    extras.setExtraData(UserExtras::GENERATED_USER_ID, id);
    UserData::instance().saveUserData();
  }
  return id;
}

void startAdverts(const std::string& user) {
  const ServiceConfig& settings = ServiceConfig::instance();
  const std::string account = settings.get("ADMOB_INTERSTITIAL_ACCOUNTID");
  const std::string unit = settings.get("ADMOB_INTERSTITIAL_UNITID");
  VideoAds& videos = VideoAds::instance();
  videos.init({.userId = user,
               .admob_accountId = account,
               .admob_interstitial_unitId = unit,
               .ironSource_appKey = settings.get("IRONSOURCE_APPKEY"),
               .platformList = {PlatformConfig::PLATFORM_LIST.begin(),
                                PlatformConfig::PLATFORM_LIST.end()}});
  videos.stopSignal.add([] { AppMain::instance().resumeRendering(); });
  InterstitialsAds::instance().init({.userId = user, .accountId = account, .unitId = unit});
}

}  // namespace

CoreServices& CoreServices::instance() { return engine::service<CoreServices>(); }

void CoreServices::initCoreServices() {
  CloudDataStore::instance().init(
      {isSimulator() ? CloudDataStoreConfig::DEBUG : CloudDataStoreConfig::GAMESERVICES});
  GameServiceManager& manager = GameServiceManager::instance();
  manager.initialised.add(this, [this] { coreServicesInitialised.dispatch(); });
  manager.init(gameServices());
}

void CoreServices::initServices() {
  const std::string user = userId();
  if (!isSimulator()) startAdverts(user);
  LocalNotifications::instance().init(!isSimulator());
}

}  // namespace tarso

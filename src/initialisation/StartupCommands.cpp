#include "initialisation/StartupCommands.h"

#include "app/commands/StepCommand.h"
#include "engine/base/Json.h"
#include "external/ConnectionChecker.h"
#include "external/CoreServices.h"
#include "external/DeepLinkHandler.h"
#include "external/Tracking.h"
#include "initialisation/LoadAtlasCommand.h"
#include "locaisation/Lang.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "ports/AppMain.h"
#include "resources/AtlasAssets.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"
#include "resources/Fonts.h"
#include "services/gameservices/GameServiceManager.h"
#include "services/userdata/CloudDataStore.h"
#include "sound/Sounds.h"

namespace tarso {

using Done = engine::Callback<>;

namespace {

/// Milliseconds for which the start waits for what lies outside this device.
constexpr double PATIENCE = 12000;

void initCoreServices(const Done& done) {
  Tracking::instance().start();
  ConnectionChecker::instance().initConnectionChecker();
  CoreServices::instance().coreServicesInitialised.addOnce(done);
  CoreServices::instance().initCoreServices();
}

void loadMenuBackground(const Done& done) {
  Backgrounds::instance().menuBgLoadedSignal.addOnce(done);
  Backgrounds::instance().loadMenuBgTexture();
}

void loadFonts(const Done& done) { Fonts::loadFont(Lang::instance().getFont(), done); }

/// Players who turned the sign-in down twice are not asked again.
void initGameServices(const Done& done) {
  const bool skips =
      engine::isTruthy(UserData::extras().getExtraData(UserExtras::SKIP_GAME_SERVICE_LOGIN));
  if (skips) return done();
  GameServiceManager::instance().authenticationFinished.addOnce(done);
  GameServiceManager::instance().authenticateLocalPlayer();
}

void loadUserCloudData(const Done& done) {
  CloudDataStore::instance().loadOnStartupComplete.addOnce(done);
  CloudDataStore::instance().loadOnStartup();
}

/// What comes later is merged then, before the game hands anything to the cloud.
void mergeLateCloudData() {
  CloudDataStore::instance().loadOnStartupComplete.addOnce(
      [] { UserData::instance().loadFromICloud(); });
}

void checkStartupDeepLink(const Done& done) {
  DeepLinkHandler::instance().link.addOnce(done);
  DeepLinkHandler::instance().start();
}

/// Services that were started may have changed them.
void resetDisplaySettings(const Done& done) {
  AppMain::instance().updateApplicationDisplaySettings();
  done();
}

}  // namespace

std::vector<std::shared_ptr<AsyncCommand>> startupCommands() {
  using engine::make;
  return {
      make<StepCommand>(initCoreServices, PATIENCE),
      make<LoadAtlasCommand>(Atlases::COMMON_ASSETS, AtlasAssets::COMMON_TESTASSET),
      make<LoadAtlasCommand>(Atlases::MAIN_MENU_ASSETS, AtlasAssets::MAIN_MENU_TESTASSET),
      make<StepCommand>(Sounds::preload),
      make<StepCommand>(loadMenuBackground),
      make<StepCommand>(loadFonts),
      make<StepCommand>(initGameServices, PATIENCE),
      make<StepCommand>(loadUserCloudData, PATIENCE, mergeLateCloudData),
      make<StepCommand>(checkStartupDeepLink, PATIENCE),
      make<StepCommand>(resetDisplaySettings),
  };
}

}  // namespace tarso

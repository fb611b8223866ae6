#include "app/App.h"

#include "app/Navigation.h"
#include "app/PlayerAtStart.h"
#include "app/PuzzleLauncher.h"
#include "app/Screens.h"
#include "app/StagingLabel.h"
#include "appconfig/DevBuild.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Json.h"
#include "external/CoreServices.h"
#include "external/DeepLinkHandler.h"
#include "external/RemotePuzzleFetcher.h"
#include "game/PuzzleReferer.h"
#include "models/economy/VideoAdsModel.h"
#include "models/packs/PackDataManager.h"
#include "notifications/LocalNotifications.h"
#include "persistance/UserData.h"
#include "persistance/legacy/BugFix.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "ports/AppMain.h"
#include "ports/Dialogs.h"
#include "sound/Music.h"
#include "sound/Sounds.h"
#include "ui/GlobalLayers.h"
#include "ui/HardwareBackHandler.h"

namespace tarso {

using engine::make;

namespace {

/// The game does without what fails here, and the player is told.
template <class Step>
void attempt(const char* title, Step step) {
  try {
    step();
  } catch (const std::exception& error) {
    Dialogs::instance().showDialog(title, error.what());
  }
}

}  // namespace

void App::start(engine::Sprite& root) {
  root_ = &root;
  // A link may arrive before the game has come back with it, so its turn begins when the game is
  // left.
  AppMain::instance().stageDeactivated.add(this, [this] { mayFollowLink_ = true; });
  GlobalLayers::instance().addTo(root);
  screens_ = make<Screens>();
  screens_->screenReadySignal.addOnce(this, [this] { finishedInitialLoad.dispatch(); });
  loadPlayer();
  initStagingLabel();
  remotePuzzleFetcher_ = RemotePuzzleFetcher::instantiate();
  navigation_ = createNavigation();
  initPuzzleLauncher();
  startApp();
}

/// The stores of an earlier build come over first: a service that opened one of the new ones before
/// would hide them.
void App::loadPlayer() {
  attempt("Problem Loading Packs", [] { PackDataManager::instance().loadPackList(); });
  BugFix::sharedObjectFix();
  attempt("Problem Initialising services", [] { CoreServices::instance().initServices(); });
  attempt("Problem loading save game", &PlayerAtStart::loadUserData);
  attempt("Problem loading pack progress", [] { UserData::gameProgress().load(); });
  PlayerAtStart::updateUserDataWithGameServicesLoginFailureCount();
  PlayerAtStart::trackUserSegments();
}

std::shared_ptr<Navigation> App::createNavigation() { return make<Navigation>(*screens_); }

void App::initPuzzleLauncher() {
  PuzzleLauncher& launcher = PuzzleLauncher::instance();
  launcher.launchSignal.add(screens_.get(), &Screens::handlePuzzleLaunch);
  launcher.exitToMenu.add(this, [this] {
    screens_->transitThen({this, [this] { screens_->loadAssetsThenShowMainMenu(); }});
  });
  launcher.homeSignal.add(this, [this] {
    screens_->transitThen({this, [this] { screens_->loadAssetsThenShowHome(); }});
  });
  launcher.exitToPuzzleSelect.add(screens_.get(), &Screens::loadAssetsThenShowPuzzleSelectScreen);
  launcher.saveUserProgress.add([](bool& isStored) {
    isStored = UserData::instance().saveUserData() && UserData::gameProgress().save();
  });
}

void App::startApp() {
  Sounds::playSound(Sounds::CONFIRM, 0);  // wakes the loudspeaker
  DeepLinkHandler& links = DeepLinkHandler::instance();
  LocalNotifications& notifications = LocalNotifications::instance();
  const bool isNew = PlayerAtStart::isFirstTimePlaying() && !DevBuild::instance().adminMode();
  if (!startWhereAsked()) isNew ? startAppTutorial() : startInMenu();
  links.link.add(this, &App::handleDeepLink);
  notifications.notificationSelected.add(this, &App::handleNotification);
  VideoAdsModel::instance().cacheInterstitial();
}

bool App::startWhereAsked() {
  const DeepLinkHandler& links = DeepLinkHandler::instance();
  const bool mayFollow = links.shouldDeepLink();
  if (mayFollow && links.reason == DeepLinkHandler::REASON_OPENCODE) {
    startAppWithPuzzleCode(links.code);
    return true;
  }
  if (mayFollow && links.reason == DeepLinkHandler::REASON_OPENACTION) {
    if (!navigation_->handleInternalAction(links.action, links.actionValue)) startInMenu();
    return true;
  }
  if (LocalNotifications::instance().action.empty()) return false;
  if (!handleNotification()) startInMenu();
  return true;
}

void App::startInMenu() {
  Music::instance().playMusicTrackAt(0);
  screens_->loadAssetsThenShowMainMenu();
}

void App::startAppWithPuzzleCode(const std::string& code) {
  remotePuzzleFetcher_->fetchDirectUGCPuzzle(code, PuzzleReferer::EXTERNAL);
}

void App::startAppTutorial() {
  Music::instance().playMusicTrackAt(0);
  DevBuild::instance().setToDefaultAdminMode();
  PuzzleLauncher::instance().launchPackPuzzle(PackIds::instance().starterPackId(), 0);
}

bool App::handleNotification() {
  LocalNotifications& notifications = LocalNotifications::instance();
  const std::string action = std::exchange(notifications.action, {});
  const std::string value = std::exchange(notifications.actionValue, {});
  return !action.empty() && navigation_->handleInternalAction(action, value);
}

void App::handleDeepLink() {
  const DeepLinkHandler& links = DeepLinkHandler::instance();
  if (links.reason != DeepLinkHandler::REASON_OPENCODE || !links.shouldDeepLink()) return;
  if (!std::exchange(mayFollowLink_, false)) return;
  screens_->destroyScreens(true);
  startAppWithPuzzleCode(links.code);
}

void App::updateStagingLabel() {
  const bool shows = StoreSpecialCodes::instance().getUseStagingServer();
  if (shows && !stagingLabel_) stagingLabel_ = root_->addChild(make<StagingLabel>());
  if (stagingLabel_) stagingLabel_->setVisible(shows);
}

}  // namespace tarso

#include "app/App.h"

#include "app/Navigation.h"
#include "app/PackLoader.h"
#include "app/PlayerAtStart.h"
#include "app/PlayerPuzzles.h"
#include "app/PuzzleLauncher.h"
#include "app/Screens.h"
#include "app/StagingLabel.h"
#include "appconfig/DevBuild.h"
#include "appconfig/packs/PackIds.h"
#include "appearance/BackgroundNames.h"
#include "engine/base/Json.h"
#include "engine/motion/AnimationClock.h"
#include "external/CoreServices.h"
#include "external/DeepLinkHandler.h"
#include "external/RemotePuzzleFetcher.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"
#include "models/packs/PackDataManager.h"
#include "notifications/LocalNotifications.h"
#include "persistance/UserData.h"
#include "persistance/legacy/BugFix.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "ports/AppMain.h"
#include "resources/Backgrounds.h"
#include "screens/dialogs/PopupManager_MQ.h"
#include "services/adverts/VideoAds.h"
#include "services/userdata/CloudDataStore.h"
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
    PopupManager::instance().showDialog(title, error.what(), ButtonData::OK());
  }
}

/// Now and then: a player whose device is full would otherwise be told after each puzzle.
bool isTimeToWarn() {
  constexpr int PUZZLE_IN_STARTER_PACK = 7, EVERY_PUZZLES = 4;
  const PuzzleLauncher& launcher = PuzzleLauncher::instance();
  const auto& pack = PackLoader::instance().currentPackData();
  const auto& launch = launcher.currentGameInitData;
  if (!pack || (launch && launch->isUGCPuzzle)) return false;
  const int puzzle = launcher.currentPuzzleIndex;
  return pack->id == PackIds::instance().starterPackId() ? puzzle == PUZZLE_IN_STARTER_PACK
                                                         : puzzle % EVERY_PUZZLES == 0;
}

}  // namespace

void App::start(engine::Sprite& root) {
  root_ = &root;
  // A link may arrive before the game has come back with it, so its turn begins when the game is
  // left.
  AppMain::instance().stageDeactivated.add(this, [this] { mayFollowLink_ = true; });
  GlobalLayers::instance().addTo(root);
  const GlobalLayers& layers = GlobalLayers::instance();
  PopupManager::instance().initialise(layers.screenHolder, layers.secondaryScreenHolder,
                                      layers.dialogHolder);
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>([] {}));
  screens_ = make<Screens>();
  screens_->screenReadySignal.addOnce(this, [this] { finishedInitialLoad.dispatch(); });
  screens_->waitIsLongSignal.addOnce(this, [this] { finishedInitialLoad.dispatch(); });
  loadPlayer();
  initStagingLabel();
  initRemotePuzzleFetcher();
  navigation_ = createNavigation();
  navigation_->restartSignal.add(this, &App::restartGame);
  initPuzzleLauncher();
  startApp();
  DeepLinkHandler::instance().link.add(this, &App::handleDeepLink);
  LocalNotifications::instance().notificationSelected.add(this, [this] {
    afterAdvert({this, &App::handleNotification});
  });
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
  UserData::openStores();
  CloudDataStore::instance().loadOnStartup();  // once more: the first time they weren't there
}

std::shared_ptr<Navigation> App::createNavigation() {
  return make<Navigation>(*screens_, *playerPuzzles_);
}

void App::initRemotePuzzleFetcher() {
  remotePuzzleFetcher_ = RemotePuzzleFetcher::instantiate();
  remotePuzzleFetcher_->fetchBegan.add(this, [this] { screens_->transitThen(); });
  remotePuzzleFetcher_->fetchFailed.add(this, &App::handlePuzzleFetchFailed);
  screens_->givenUpSignal.add(remotePuzzleFetcher_.get(), &RemotePuzzleFetcher::giveUp);
  playerPuzzles_ = make<PlayerPuzzles>(remotePuzzleFetcher_);
  playerPuzzles_->coverSignal.add(screens_.get(), &Screens::transitThen);
  playerPuzzles_->launchSignal.add(screens_.get(), &Screens::loadAssetsThenShowGameView);
}

void App::handlePuzzleFetchFailed(const std::string& referer, const std::string& reason) {
  screens_->showMainMenuThen({this, [this, referer, reason] {
                                remotePuzzleFetcher_->showFetchErrorMessage(referer, reason);
                              }});
}

void App::initPuzzleLauncher() {
  PuzzleLauncher& launcher = PuzzleLauncher::instance();
  Screens* screens = screens_.get();
  const auto cover = [screens](auto show) {
    return [screens, show] {
      screens->transitThen({screens, [screens, show] { show(*screens); }});
    };
  };
  if (auto* popups = dynamic_cast<PopupManager_MQ*>(&PopupManager::instance())) {
    popups->puzzlePacksSignal.add(
        screens, cover([](Screens& it) { it.loadAssetsThenShowUnlockedPackCollectionScreen(); }));
    popups->goldenPuzzlesSignal.add(
        screens, cover([](Screens& it) { it.loadAssetsThenShowGoldenGalleryScreen(); }));
    popups->menuSignal.add(navigation_.get(), &Navigation::handleMainMenuSignal);
  }
  launcher.launchSignal.add(screens, &Screens::handlePuzzleLaunch);
  launcher.exitToMenu.add(screens, cover([](Screens& it) { it.loadAssetsThenShowMainMenu(); }));
  launcher.homeSignal.add(screens, cover([](Screens& it) { it.loadAssetsThenShowHome(); }));
  launcher.gotoPacksRootSignal.add(screens,
                                   cover([](Screens& it) { it.loadAssetsThenShowPacksRoot(); }));
  launcher.exitToUGCCollection.add(
      screens, cover([](Screens& it) { it.loadAssetsThenShowPuzzleSelectScreenUGC(); }));
  launcher.exitToPuzzleSelect.add(screens, &Screens::loadAssetsThenShowPuzzleSelectScreen);
  launcher.downloadStarted.add(screens, &Screens::handleParcelDownloadStarted);
  launcher.downloadProgress.add(screens, &Screens::handleParcelDownloadProgress);
  launcher.tryAnotherPackSignal.add(navigation_.get(), &Navigation::handleTryAnotherPack);
  launcher.saveUserProgress.add(this, [](bool& isStored) { isStored = saveUserProgress(); });

  PlayerPuzzles* puzzles = playerPuzzles_.get();
  launcher.playBonusSignal.add(puzzles, &PlayerPuzzles::handleShufflePlayBonus);
  launcher.shuffleSignal.add(puzzles, [puzzles] { puzzles->handleGameShuffle(); });
  launcher.reshuffleSignal.add(puzzles, &PlayerPuzzles::handleReshuffle);
  launcher.shuffleStartedSignal.add(puzzles, &PlayerPuzzles::handleShufflePuzzleStarted);
  launcher.fetchRandomUnratedSignal.add(puzzles, &PlayerPuzzles::fetchRandomUnrated);
}

void App::startApp() {
  Sounds::playSound(Sounds::CONFIRM, 0);  // wakes the loudspeaker
  const bool isNew = PlayerAtStart::isFirstTimePlaying() && !DevBuild::instance().adminMode();
  if (!startWhereAsked()) isNew ? startAppTutorial() : startInMenu();
  VideoAdsModel::instance().cacheInterstitial();
}

bool App::startWhereAsked() {
  const DeepLinkHandler& links = DeepLinkHandler::instance();
  const bool mayFollow = links.shouldDeepLink();
  if (mayFollow && links.reason == DeepLinkHandler::REASON_OPENCODE && !links.code.empty()) {
    screens_->transitThen({this, &App::startAppWithPuzzleCode, links.code});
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
  playerPuzzles_->loadDirectUGCPuzzle(code, PuzzleReferer::EXTERNAL);
}

void App::startAppTutorial() {
  Music::instance().playMusicTrackAt(0);
  DevBuild::instance().setToDefaultAdminMode();
  PuzzleLauncher::instance().launchPackPuzzle(PackIds::instance().starterPackId(), 0, 0,
                                              PuzzleReferer::PACK_PUZZLE);
}

bool App::handleNotification() {
  LocalNotifications& notifications = LocalNotifications::instance();
  const std::string action = std::exchange(notifications.action, {});
  const std::string value = std::exchange(notifications.actionValue, {});
  return !action.empty() && navigation_->handleInternalAction(action, value);
}

void App::handleDeepLink() {
  const DeepLinkHandler& links = DeepLinkHandler::instance();
  if (links.reason != DeepLinkHandler::REASON_OPENCODE) return;
  if (VideoAds::instance().isAwaited() || links.shouldDeepLink()) {
    afterAdvert({this, &App::followLink});
  }
}

/// The end of an advert brings its reward, or the next puzzle in place of what the player wants.
void App::afterAdvert(const engine::Callback<>& next) {
  constexpr double ADVERT_CHECK_SECONDS = 0.1;
  if (!VideoAds::instance().isAwaited()) return next();
  engine::delay(ADVERT_CHECK_SECONDS, this, [this, next] { afterAdvert(next); });
}

void App::followLink() {
  const DeepLinkHandler& links = DeepLinkHandler::instance();
  if (links.code.empty()) return;  // of an earlier link, before the game was left
  if (!std::exchange(mayFollowLink_, false)) return;
  screens_->leaveThen({this, &App::showPuzzleOfLink, links.code});
}

/// Covered at once: a server may take its time, and there would be nothing to see or to leave.
void App::showPuzzleOfLink(const std::string& code) {
  screens_->transitThen({this, [this, code] {
                           screens_->destroyScreens(true);
                           startAppWithPuzzleCode(code);
                         }});
}

/// On the picture of the first puzzle, which follows.
void App::restartGame() {
  remotePuzzleFetcher_->resetPuzzles();
  updateStagingLabel();
  Backgrounds& backgrounds = Backgrounds::instance();
  backgrounds.bgLoadedSignal.addOnce(this, [this] { startAppTutorial(); });
  backgrounds.loadBgTexture(BackgroundNames::getBgTextureByIndex(0));
}

// Saving.

bool App::saveUserProgress() {
  if (UserData::instance().saveUserData() && UserData::gameProgress().save(true, false))
    return true;
  if (isTimeToWarn()) {
    PopupManager::instance().showDialog(Lang::t("ERROR_STORAGE_TITLE"),
                                        Lang::t("ERROR_PROGRESS_BODY"), ButtonData::OK());
  }
  return false;
}

void App::updateStagingLabel() {
  const bool shows = StoreSpecialCodes::instance().getUseStagingServer();
  if (shows && !stagingLabel_) stagingLabel_ = root_->addChild(make<StagingLabel>());
  if (stagingLabel_) stagingLabel_->setVisible(shows);
}

}  // namespace tarso

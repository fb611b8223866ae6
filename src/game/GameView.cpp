#include "game/GameView.h"

#include "appconfig/GameConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/packs/PackIds.h"
#include "appearance/Dimentions.h"
#include "debug/Debug.h"
#include "engine/app/Application.h"
#include "engine/base/Text.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "game/CameraManager.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/PuzzleReferer.h"
#include "game/models/GameModelJigsaw.h"
#include "game/play/BoardFraming.h"
#include "game/play/BoardScene.h"
#include "game/play/GameBoard.h"
#include "game/play/SavedBoard.h"
#include "game/tutorial/TutorialToolTip.h"
#include "gamemodes/GameModeTypes.h"
#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"
#include "models/economy/VideoAdsModel.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/store/StoreUGC.h"
#include "ports/AppMain.h"
#include "ports/DailyShuffle.h"
#include "ports/GameServiceManager.h"
#include "ports/GameViewKinds.h"
#include "ports/HintSystem.h"
#include "ports/PopupManager.h"
#include "ports/ResultsScreen.h"
#include "ports/Tracking.h"
#include "ports/Tutorial.h"
#include "ports/VideoAds.h"
#include "resources/PuzzleImages.h"
#include "screens/cluescreens/ClueScreen.h"
#include "sound/Music.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"
#include "ui/header/HeaderCurrencyViewCrown.h"
#include "ui/header/HeaderCurrencyViewLevel.h"
#include "ui/header/HeaderViewGame.h"
#include "utils/MysteryClueUtils.h"

namespace tarso {

using engine::Json;

namespace {

constexpr double SECONDS_UNTIL_CARD_ENDS = 2;
constexpr double SECONDS_UNTIL_CLUE_IS_TOLD = 2.1;

}  // namespace

std::shared_ptr<GameView> GameView::instantiate(std::shared_ptr<GameInitData> gameInitData) {
  GameViewKinds& kinds = GameViewKinds::instance();
  std::shared_ptr<GameView> view;
  if (gameInitData->isEditMode)
    view = kinds.createEditor(gameInitData);
  else if (gameInitData->isFirstPuzzle())
    view = kinds.createTutorial(gameInitData);
  return view ? view : engine::make<GameView>(std::move(gameInitData));
}

GameView::GameView(std::shared_ptr<GameInitData> gameInitData)
    : BoardScreen(std::move(gameInitData)) {}

GameView::~GameView() = default;

void GameView::init() {
  BoardScreen::init();
  addedToStage.addOnce(this, &GameView::onAdded);
  PopupManager::instance().onShowPopup.add(this, &GameView::onShowPopup);
  PopupManager::instance().onHidePopup.add(this, &GameView::onHidePopup);
  logScreenView();
}

void GameView::logScreenView() { Tracking::instance().logScreenView("s_game"); }

// Building

void GameView::onAdded() {
  clueType_ = gameInitData().getClueType();
  initBoard();
  loadPuzzle();
  initTileViews();
  createEditorUI();
  if (loadedProgress_.is_null())
    tileViewUtils().moveAllPiecesToStartingLayout();
  else
    restoreBoard();
  centerTiles();
  tileViewUtils().updateAllHitAreas();
  initTutorialAnimations();
  initPlay();

  gameHud_ = addChild(engine::make<engine::Sprite>());
  initHeaderView();
  autoGeneratePuzzleIfNeeded();
  initHintSystem();
  initTutorialToolTips();
  overScreenHolder_ = addChild(engine::make<engine::Sprite>());
  tileViewUtils().flattenAllPieceViews();

  AppMain::instance().resizeSignal.add(this, &GameView::onResize);
  engine::Application::instance().keyDown.add(this, &GameView::onKeyDown);
  onResize();
  showInitialState();
  onResize();
  AppMain::instance().transitionExitCompleteSignal.addOnce(this, &GameView::handleViewReady);
  checkAndShowWarnings();
}

void GameView::loadPuzzle() {
  const PuzzleData& puzzle = *gameInitData().puzzleData;
  gameModel().initialise(&puzzle);
  if (shouldLoadPuzzleProgress()) loadedProgress_ = loadPuzzleProgress();
  if (!loadedProgress_.is_null()) {
    gameModel().initialiseTileGroups(SavedBoard::groupsOf(loadedProgress_));
    revealedMysteryClue_ = clueType_ == GameTypes::MYSTERY_CLUE &&
                           engine::isTruthy(engine::member(loadedProgress_, "revealedClue"));
    return;
  }
  // In its later modes a jigsaw is cut anew.
  const auto& mode = gameInitData().activeGameMode;
  if (mode && mode->index > 0) return;
  try {
    gameModel().initialiseTileGroups(puzzle.tileGroups);
  } catch (const std::exception&) {
    boardIsDamaged_ = true;  // players' puzzles come from the servers
  }
}

Json GameView::loadPuzzleProgress() {
  const Json saved = MidPuzzleProgressManager::loadPuzzleProgress(gameInitData());
  if (!saved.is_null()) {
    const auto verdict = SavedBoard::judge(saved, gameModel(), somePiecesWait());
    if (verdict == SavedBoard::Verdict::Usable) return saved;
    if (verdict == SavedBoard::Verdict::Damaged) {
      Tracking::instance().logError("Loading Mid Progress. Corrupt save data.", "Probably -1 row");
    }
  }
  clearCurrentProgressSignal.dispatch();
  return nullptr;
}

/// What was joined joins again.
void GameView::restoreBoard() {
  gameModel().updateModelMapFromTiles();
  if (shouldCheckForAnswers()) checkForAnswers();
  auto* jigsaw = dynamic_cast<GameModelJigsaw*>(&gameModel());
  if (!jigsaw || !engine::isTruthy(engine::member(loadedProgress_, "revealedEdges"))) return;
  tileViewUtils().revealEdges(false);
  jigsaw->revealedEdges = true;
}

void GameView::autoGeneratePuzzleIfNeeded() { board().builder().generatePuzzleIfNeeded(); }

void GameView::initHeaderView(bool useCurrencyView) {
  const GameInitData& launch = gameInitData();
  const bool isTitleTouchable = launch.isEditMode || clueType_ == GameTypes::PICTURE_CLUE;
  const bool isChallenge = launch.packData && PackIds::instance().isGoldenPack(launch.packData->id);
  headerView_ = HeaderViewGame::instantiate(isTitleTouchable, useCurrencyView, isChallenge);
  headerView_->hideWhenShowingPopups();
  const auto& currency = headerView_->currencyView();
  if (auto* crown = dynamic_cast<HeaderCurrencyViewCrown*>(currency.get())) {
    if (launch.previouslyCompleted) crown->makeCrown(false);
  }
  if (launch.isStarterPack()) {
    if (auto* level = dynamic_cast<HeaderCurrencyViewLevel*>(currency.get())) {
      level->isStarterPack = true;
    }
    if (launch.puzzleData->index <= Tutorial::instance().getLevelCurrency()) {
      headerView_->exitCurrencyView();
    }
  }
  headerView_->buttonPressed.add(this, &GameView::handleBackPress);
  headerView_->titlePressed.add(this, &GameView::handleTitlePress);
  hardwareBackHandler_ =
      engine::make<HardwareBackHandler>(engine::Callback<>(this, &GameView::handleBackPress));
  addChild(headerView_);
}

void GameView::initHintSystem() {
  hintSystem_ = HintSystems::instance().create(*gameHud_, gameInitData(), gameModel());
  hintSystem_->solveSignal.add(this, &GameView::solvePreview);
  if (revealedMysteryClue_) hintSystem_->setMysteryClueRevealed();
  const auto* jigsaw = dynamic_cast<const GameModelJigsaw*>(&gameModel());
  if (jigsaw && jigsaw->revealedEdges) hintSystem_->setEdgesRevealed();
}

void GameView::initTutorialToolTips() {
  if (gameInitData().isEditMode || !loadedProgress_.is_null()) return;
  tutorialToolTip_ = Tutorial::instance().createGameStartTooltip(gameInitData());
  if (tutorialToolTip_) addChild(tutorialToolTip_);
}

void GameView::handleViewReady() {
  setupTouchHandlers();
  setupGestureHandlers();
  if (clueScreen_) clueScreen_->animateIn();
}

void GameView::checkAndShowWarnings() {
  PopupManager& popups = PopupManager::instance();
  const bool isPlayerMade = gameInitData().isUGCPuzzle;
  const engine::Callback<int> leave(this, [this](int button) {
    if (button == 0) backSignal.dispatch();
  });
  if (boardIsDamaged_) {
    popups.showDialog(Lang::OOPS(), Lang::t("ERROR_LOADING_PUZZLE_BODY"), {Lang::t("CTA_OK")},
                      leave);
  } else if (isPlayerMade && gameInitData().puzzleData->removed) {
    popups.showDialog(Lang::t("ERROR_UGC_REMOVED_TITLE"), Lang::t("ERROR_UGC_REMOVED_BODY"),
                      {Lang::t("CTA_OK")}, {this, &GameView::leaveRemovedPuzzle});
  } else if (isPlayerMade && isReported()) {
    popups.showDialog(Lang::t("CONF_PLAY_REPORTED_TITLE"), Lang::t("CONF_PLAY_REPORTED_BODY"),
                      {Lang::t("CTA_LEAVE"), Lang::t("CTA_CONTINUE_ANYWAY")}, leave);
  }
}

bool GameView::isReported() const {
  const PuzzleData& puzzle = *gameInitData().puzzleData;
  return puzzle.innapropriate > 0 ||
         StoreUGC::instance().hasReportedUGCPuzzle(gameInitData().UGCPuzzleCode) ||
         (GameConfig::instance().shouldWarnOnUnmoderated() && !puzzle.moderated);
}

void GameView::leaveRemovedPuzzle() {
  if (gameInitData().referer == PuzzleReferer::SHUFFLE) {
    DailyShuffle::instance().abandonLatestPuzzle();
  }
  backSignal.dispatch();
}

void GameView::onKeyDown(engine::KeyEvent& key) {
  if (PlatformConfig::IS_SIMULATOR && key.code == 'S') solvePreview();
}

// The clue

std::string GameView::getClueText() const {
  const auto* puzzle = dynamic_cast<const PuzzleData_Classic*>(gameInitData().puzzleData.get());
  if (!puzzle) return {};
  if (clueType_ != GameTypes::MYSTERY_CLUE) return puzzle->clue;
  return revealedMysteryClue_
             ? static_cast<const GameInitData_Classic&>(gameInitData()).getRevealedMysteryClue()
             : MysteryClueUtils::getDisplayFromEncoded(puzzle->clue);
}

void GameView::showInitialState() {
  if (Debug::TEST_MODE == Debug::TESTING_RESULTS_SCREEN) {
    solvePuzzle();
    setStateFinished();
    return setGameState(GameStates::INSTANT_SOLVE_PREVIEW);
  }
  const auto& mode = gameInitData().activeGameMode;
  if (!clueType_.empty() && !(mode && mode->golden)) return setStateClue();
  cameraManager().zoomAndPanForClue();
  trackAndStartGame();
}

void GameView::setStateClue() {
  tileViewUtils().hideAllPieces();
  headerView_->setContent(getClueScreenHeaderText());
  clueScreen_ = addChild(createClueScreen());
  clueScreen_->completeSignal1.addOnce(this, &GameView::handleClueScreenComplete1);
  clueScreen_->completeSignal2.addOnce(this, &GameView::handleClueScreenComplete2);
  setGameState(GameStates::VIEWING_CLUE);
  hintSystem_->hideButtons();
}

std::shared_ptr<ClueScreen> GameView::createClueScreen() const {
  const int number = gameInitData().packData ? gameInitData().puzzleData->index + 1 : 0;
  return engine::make<ClueScreen>(ClueData{getClueText(), number});
}

std::string GameView::getClueScreenHeaderText() const {
  const std::string& creator = gameInitData().puzzleData->creatorName;
  if (gameInitData().isUGCPuzzle && !creator.empty())
    return "CREATED BY " + engine::toUpper(creator);
  return gameInitData().packData ? gameInitData().packData->getPackName() : "";
}

void GameView::handleClueScreenComplete1() {
  Sounds::playSound(Sounds::CONFIRM);
  trackAndStartGame();
}

void GameView::handleClueScreenComplete2() {
  clueScreen_->setVisible(false);
  engine::delay(SECONDS_UNTIL_CARD_ENDS, this, &GameView::destroyClueScreen);
}

void GameView::destroyClueScreen() {
  if (clueScreen_) std::exchange(clueScreen_, nullptr)->destroy();
}

// The start of play

void GameView::trackAndStartGame() {
  startGame();
  if (!GameConfig::instance().usesHeader()) headerView_->exitCurrencyView();
  const std::string& referer = gameInitData().referer;
  if (referer == PuzzleReferer::UNRATED) Tracking::instance().logEvent("play_unrated");
  if (referer == PuzzleReferer::SHUFFLE || referer == PuzzleReferer::UGC_COLLECTION ||
      referer == PuzzleReferer::NEWS) {
    handleStartShufflePuzzle();
  }
}

void GameView::handleStartShufflePuzzle() {
  const PuzzleData& puzzle = *gameInitData().puzzleData;
  std::string clue, modeCode;
  if (const auto* classic = dynamic_cast<const PuzzleData_Classic*>(&puzzle)) clue = classic->clue;
  if (const auto* mq = dynamic_cast<const PuzzleData_MQ*>(&puzzle); mq && !mq->gameModes.empty()) {
    const GameMode mode = GameMode::parse(mq->gameModes.front(), 0);
    modeCode = PuzzleDataParser::instance().getGameModeCode(mode.type, mode.size);
  }
  DailyShuffle::instance().startDailyShufflePuzzle(puzzle.code, clue, modeCode,
                                                   gameInitData().referer);
  Tracking::instance().logEvent("play_shuffle");
}

void GameView::startGame(bool zoomInToStart) {
  updateHeaderForGameStart();
  hintSystem_->enterButtonsForFirstTime();
  staggerShowPiecesForGameStart();
  if (tutorialToolTip_ && tutorialToolTip_->showAtGameStart) tutorialToolTip_->enter(1);
  if (zoomInToStart && !clueType_.empty())
    zoomInToStartGame();
  else
    cameraManager().enableFreeTransform();
  setStatePlaying();
  gameStartedSignal.dispatch();
  VideoAdsModel::instance().cacheInterstitial();
  if (gameModel().puzzleComplete()) onPuzzleComplete();
}

void GameView::updateHeaderForGameStart() {
  const bool isPicture = clueType_ == GameTypes::PICTURE_CLUE;
  headerView_->setContent(isPicture ? "" : engine::toUpper(getClueText()));
  if (const auto& images = gameInitData().puzzleImages; images && images->hasClueImage()) {
    if (const auto thumbnail = images->getClueThumbAsset()) headerView_->setImage(thumbnail);
  }
  if (headerView_->y() < 0) enterHeader(0.5);
}

/// The last points of its way, however far off it waited.
void GameView::enterHeader(double headerDelay) {
  engine::delay(headerDelay, this, [this] {
    headerView_->setY(GameConfig::instance().usesHeader() ? -6 : 0);
    engine::tween(headerView_, 0.5).ease(engine::ease::out).to(engine::Y, 0);
  });
}

void GameView::staggerShowPiecesForGameStart(double delay) {
  scene().layers->gloss()->setAlpha(1);
  tileViewUtils().staggerShowPiecesForGameStart(gameInitData().activeGameMode, delay);
}

void GameView::zoomInToStartGame() {
  framing().fitPieces(getScreenPadding(), CameraManager::Move::SlowDrift);
  cameraManager().zoomToStart();
}

// During play

void GameView::onGameTick() {
  BoardScreen::onGameTick();
  if (resultsScreen_ && isIn(GameStates::FINISHED)) resultsScreen_->update();
}

void GameView::handlePieceDroppedAndFinishedAnimating(const std::shared_ptr<PieceView>& pieceView) {
  BoardScreen::handlePieceDroppedAndFinishedAnimating(pieceView);
  const auto& mode = gameInitData().activeGameMode;
  const bool savesEveryMove = mode && mode->type == GameModeTypes::GOLDEN;
  const bool isDue = std::exchange(progressWasMade_, false) || pendingProgressSave_;
  if ((isDue || savesEveryMove) && shouldSaveProgress()) savePuzzleProgress();
}

void GameView::onNewWordFound(const AnswerModels& newFoundWords,
                              const Tiles& allTilesInFoundWords) {
  BoardScreen::onNewWordFound(newFoundWords, allTilesInFoundWords);
  updateTutorialAfterWordFind(newFoundWords);
}

void GameView::onPiecesJoined() {
  if (hintSystem_) endHintOfFoundWord();
  if (isIn(GameStates::INITIALISING) || gameModel().puzzleComplete()) return;
  progressWasMade_ = true;
  if (!isJigsaw() && !shouldSaveProgress()) pendingProgressSave_ = true;
}

void GameView::endHintOfFoundWord() {
  hintSystem_->resetHilightTimers();
  if (!hintSystem_->isCurrentHintWordFound()) return;
  GameServiceManager::instance().submitAchievement("hintDone");
  hintSystem_->onSolveWordAnswer();
  gameModel().setCurrentHintWord(nullptr);
}

void GameView::updateTutorialAfterWordFind(const AnswerModels&) {
  if (tutorialToolTip_ && tutorialToolTip_->showing() && tutorialToolTip_->levelIndex != 0) {
    tutorialToolTip_->exit();
  }
}

void GameView::handleBackPress() {
  if (resultsScreen_ && !resultsScreen_->readyToContinue()) return;
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch();
}

// Saving

bool GameView::somePiecesWait() const {
  const auto& mode = gameInitData().activeGameMode;
  return mode && mode->dripFeeding;
}

bool GameView::shouldSaveProgress() const {
  const auto& mode = gameInitData().activeGameMode;
  return isIn(GameStates::PLAYING) && !gameModel().puzzleComplete() && !isSolving() &&
         !isAnyPieceMoving() && !(mode && mode->timed) &&
         (somePiecesWait() || gameModel().allTilesAreInBounds());
}

void GameView::savePuzzleProgress() {
  auto groups = getTileGroupsArrayForSaving();
  if (!groups) return;
  Json progress = {{"answerData", gameModel().getAnswerData()}};
  if (revealedMysteryClue_) progress["revealedClue"] = true;
  if (const auto* jigsaw = dynamic_cast<const GameModelJigsaw*>(&gameModel())) {
    if (jigsaw->revealedEdges) progress["revealedEdges"] = true;
    if (jigsaw->revealedOnionSkin) progress["revealedOnionSkin"] = true;
  }
  progress["tileGroups"] = std::move(*groups);
  savePuzzleProgressSignal.dispatch(std::move(progress));
}

std::optional<Json> GameView::getTileGroupsArrayForSaving(bool inUnsolvedState) const {
  return SavedBoard::saveGroups(
      gameModel(), somePiecesWait(),
      inUnsolvedState ? TileGroup::SavedCell::Starting : TileGroup::SavedCell::Shown);
}

void GameView::solvePreview() {
  PopupManager::instance().hidePopup();
  BoardScreen::solvePreview();
}

// The end

void GameView::onPuzzleComplete() {
  if (isIn(GameStates::INITIALISING)) return;  // the saved board was: play ends as it starts
  hintSystem_->onPuzzleComplete();
  const auto& mode = gameInitData().activeGameMode;
  const bool timed = mode && mode->timed;
  if (timed) Sounds::playSound(Sounds::BLITZ_SUCCESS);
  Sounds::playSound(Sounds::FINISH, timed ? 0.5 : 1);
  setStateFinished();
}

void GameView::setStateFinished() {
  releaseAndLandAllPieces();
  setGameState(GameStates::FINISHED);
  stopTimerMusic();
  removeTouchHandlers();
  if (tutorialToolTip_ && tutorialToolTip_->showing()) tutorialToolTip_->exit(true);
  const int reward = SoftCurrency::instance().getCurrencyReward(gameInitData());
  resultsScreen_ = ResultsScreens::instance().create(gameInitData(), reward);
  resultsScreen_->readyToContinueSignal.addOnce(this, [this] { finishPuzzleSignal.dispatch(); });
  const bool knowsCoins =
      !gameInitData().isStarterPack() ||
      gameInitData().puzzleData->index >= Tutorial::instance().getLevelCurrency();
  if (knowsCoins) headerView_->enterCurrencyView();
  engine::delay(ResultsScreen::BUILD_DELAY, this, &GameView::setStateFinished2);
}

void GameView::setStateFinished2() {
  tileViewUtils().undoPieceModifications(true);
  if (const auto bounds = resultsScreen_->getResultsContentBounds()) zoomAndPanForResults(*bounds);
  if (clueType_ != GameTypes::MYSTERY_CLUE || revealedMysteryClue_) return;
  engine::delay(SECONDS_UNTIL_CLUE_IS_TOLD, this, [this] {
    revealedMysteryClue_ = true;
    headerView_->revealText(getClueText());
    Sounds::playSound(Sounds::HINT_REVEAL_CLUE);
  });
}

void GameView::stopTimerMusic() {
  const auto& mode = gameInitData().activeGameMode;
  if (mode && mode->timed) Music::instance().stopTimerMusic();
}

// What lies over the board

ScreenPadding GameView::getScreenPadding() const {
  ScreenPadding padding = BoardScreen::getScreenPadding();
  if (tutorialToolTip_ && tutorialToolTip_->showing()) {
    padding.top = tutorialToolTip_->getBottomBounds();
  }
  return padding;
}

void GameView::onResize() {
  hintSystem_->onResize();
  if (tutorialToolTip_) tutorialToolTip_->onResize();
  updateCameraMask();
  onResizeAdjustZoom();
  if (isIn(GameStates::VIEWING_CLUE) && gameInitData().isFirstPuzzle()) {
    headerView_->setY(-Dimentions::HEADER_HEIGHT);  // it comes in when play starts
  }
}

void GameView::onResizeAdjustZoom() {
  if (cameraManager().isZoomingToStart()) {
    cameraManager().abortZoomToStart();
    return onResize();
  }
  if (isIn(GameStates::VIEWING_CLUE)) return cameraManager().zoomAndPanForClue();
  const bool isFinished = isIn(GameStates::FINISHED) || isIn(GameStates::INSTANT_SOLVE_PREVIEW);
  const auto bounds = isFinished ? resultsScreen_->getResultsContentBounds() : std::nullopt;
  if (bounds) return zoomAndPanForResults(*bounds);
  const bool instant = isFinished || isIn(GameStates::FINISHED_PREVIEW);
  framing().fitPieces(getScreenPadding(),
                      instant ? CameraManager::Move::Instant : CameraManager::Move::SlowDrift);
}

void GameView::onShowPopup() {
  if (gameHud_) gameHud_->setVisible(false);
  if (tutorialToolTip_) tutorialToolTip_->setVisible(false);
}

void GameView::onHidePopup() {
  if (gameHud_) gameHud_->setVisible(true);
  if (tutorialToolTip_) tutorialToolTip_->setVisible(true);
}

// The way out

void GameView::clearDelayedCalls() { engine::AnimationClock::stage().cancelDelays(this); }

void GameView::destroy() {
  engine::Application::instance().keyDown.remove(this);
  AppMain::instance().resizeSignal.remove(this);
  AppMain::instance().transitionExitCompleteSignal.remove(this);
  PopupManager::instance().onShowPopup.remove(this);
  PopupManager::instance().onHidePopup.remove(this);
  stopTimerMusic();
  clearDelayedCalls();
  if (hardwareBackHandler_) hardwareBackHandler_->destroy();
  if (hintSystem_) hintSystem_->destroy();
  if (resultsScreen_) resultsScreen_->destroy();
  BoardScreen::destroy();
  VideoAds::instance().clearCallbacks();
  AppMain::instance().resumeRendering();
  PopupManager::instance().hidePopup();
  LevelModel::instance().resetPendingPresentation();
}

}  // namespace tarso

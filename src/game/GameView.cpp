/*
 * Runs the screen of one puzzle, from building the table through the clue and play to the results
 * and the teardown. init prepares what can be known early; onAdded builds the rest once the view
 * is on the stage. From then on signals drive it: a landed piece makes the model look for answers,
 * the model's signals come back here to join pieces, and a complete puzzle leads to
 * setStateFinished. state_ is shared with the helpers and decides whether pieces may be touched or
 * joined and whether the camera may move.
 */
#include "game/GameView.h"

#include <algorithm>

#include "appconfig/GameConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appearance/Dimentions.h"
#include "debug/Debug.h"
#include "engine/app/Application.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "external/Tracking.h"
#include "game/GameInitData.h"
#include "game/hints/HintSystemJigsaw.h"
#include "game/models/GameModelJigsaw.h"
#include "game/play/AnswerEffects.h"
#include "game/play/BoardPictures.h"
#include "game/play/ClueCards.h"
#include "game/play/HintReveals.h"
#include "game/play/JigsawChallenge.h"
#include "game/play/PlayMenus.h"
#include "game/play/PlayTable.h"
#include "game/play/PlayerMadePuzzle.h"
#include "game/play/PuzzleClue.h"
#include "game/play/PuzzleEnd.h"
#include "game/play/PuzzleHeader.h"
#include "game/play/PuzzleProgress.h"
#include "game/play/PuzzleRating.h"
#include "game/play/PuzzleToolTip.h"
#include "game/play/SavedBoard.h"
#include "game/play/TableTouches.h"
#include "game/tutorial/Tutorial.h"
#include "game/tutorial/TutorialToolTip.h"
#include "models/economy/VideoAdsModel.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "ports/AppMain.h"
#include "ports/Dialogs.h"
#include "ports/GameViewKinds.h"
#include "screens/cluescreens/ClueScreen.h"
#include "services/adverts/VideoAds.h"
#include "sound/Music.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

using engine::Json;

namespace {

constexpr double SECONDS_UNTIL_CARD_ENDS = 2;

}  // namespace

// Edit mode is asked first, so the first starter puzzle opened for editing gets the editor. The
// makers receive a copy of the pointer, because it is still needed when they return null; it is
// moved just in that last case, into the plain view.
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
    : gameInitData_(std::move(gameInitData)) {}

GameView::~GameView() = default;

void GameView::init() {
  Sprite::init();
  const int side = GameConfig::instance().getPlayAreaSize(gameInitData_->getPlayAreaNeeds());
  gameInitData_->playAreaRows = gameInitData_->playAreaCols = side;
  // The masks record the screen size the camera was last set up for. As they are filled here, the
  // onResize call in onAdded finds no change unless the size differs by then, and stops before it
  // refits the board.
  CameraManager::MASK_WIDTH = Dimentions::GAME_WIDTH;
  CameraManager::MASK_HEIGHT = Dimentions::GAME_HEIGHT;
  addedToStage.addOnce(this, &GameView::onAdded);
  Dialogs::instance().onShowPopup.add(this, &GameView::onShowPopup);
  Dialogs::instance().onHidePopup.add(this, &GameView::onHidePopup);
  logScreenView();
}

void GameView::logScreenView() { Tracking::instance().logScreenView("s_game"); }

// Building

void GameView::onAdded() {
  // The clue has to exist before layTable, which hands it to the progress.
  clue_ = std::make_unique<PuzzleClue>(*gameInitData_);
  playerMadePuzzle_ = engine::make<PlayerMadePuzzle>(gameInitData_, *this);
  layTable();
  gameHud_ = addChild(engine::make<engine::Sprite>());
  createEditorUI();
  // loadPuzzle has read the saved board already, but restoring it has to wait until the tile views
  // are made, at the end of layTable.
  if (progress_->isLoaded())
    progress_->restore(shouldCheckForAnswers());
  else
    table_->utils().moveAllPiecesToStartingLayout();
  table_->centerTiles();
  table_->utils().updateAllHitAreas();
  initTutorialAnimations();
  table_->pieces().setTargetFinder(initPieceTargetFinder());

  // The header, like the HUD above and the tool tip below, must be there before initHelp, which
  // dereferences all three.
  initHeaderView();
  autoGeneratePuzzleIfNeeded();
  initTutorialToolTips();
  overScreenHolder_ = addChild(engine::make<engine::Sprite>());
  initHelp();
  // One a frame, behind the clue's card: all at once the card would come noticeably later.
  table_->utils().flattenAllPieceViews(0, true, engine::Application::STEP);

  engine::AnimationClock::stage().frame.add(this, &GameView::onGameTick);
  AppMain::instance().resizeSignal.add(this, &GameView::onResize);
  engine::Application::instance().keyDown.add(this, &GameView::onKeyDown);
  // The helpers exist now and can take their places. Fitting the board follows after
  // showInitialState, since the framing differs between the clue and play.
  onResize();
  showInitialState();
  onResizeAdjustZoom();
  // Fingers are listened to once the transition is over, so no piece can be picked up during it.
  AppMain::instance().transitionExitCompleteSignal.addOnce(this, &GameView::handleViewReady);
  checkAndShowWarnings();
}

// The order matters: the model's listeners are connected before the puzzle is loaded, the model is
// filled before the builder and the tile views are made, and the borders come last because they
// are drawn on those views.
void GameView::layTable() {
  table_ = std::make_unique<PlayTable>(gameInitData_);
  table_->scene().addTo(*this);
  table_->pieces().landed.add(this, &GameView::handlePieceDroppedAndFinishedAnimating);
  progress_ = std::make_unique<PuzzleProgress>(*gameInitData_, *table_, state_, *clue_);
  touches_ = engine::make<TableTouches>(*table_);
  touches_->doubleTapped.add(this, &GameView::onDoubleTap);
  listenToModel();
  loadPuzzle();
  table_->board().setBuilder(initPuzzleBuilder());
  table_->board().builder().groupsUpdated.add(this, &GameView::handleGroupsUpdated);
  table_->board().createTileViews();
  table_->utils().updateAllTileBorders();
}

void GameView::listenToModel() {
  // One completion is enough. If it is signalled during a restore, onPuzzleComplete returns at
  // once and this listener is spent; startGame therefore asks the model again.
  table_->model().puzzleCompleteSignal.addOnce(this, &GameView::onPuzzleComplete);
  table_->model().newWordFoundSignal.add(this, [this](const auto& words, const auto& allTiles) {
    // Matches are reported whenever the model checks, but they count just in states that let
    // pieces join.
    if (state_.piecesMayJoin()) onNewWordFound(words, allTiles);
  });
  if (auto* jigsaw = dynamic_cast<GameModelJigsaw*>(&table_->model())) {
    jigsaw->matchFoundSignal.add(this, [this](auto* pieceA, auto* pieceB, const auto& tiles) {
      if (state_.piecesMayJoin()) onJigsawMatchFound(pieceA, pieceB, tiles);
    });
  }
}

// Tries the saved board first. If that can't be loaded, the signal asks for it to be cleared and
// the puzzle starts from its own tile groups, as a new one does. A throw there doesn't end the
// launch: it sets boardIsDamaged_, which checkAndShowWarnings passes on at the end of building.
void GameView::loadPuzzle() {
  const PuzzleData& puzzle = *gameInitData_->puzzleData;
  table_->model().initialise(&puzzle);
  if (shouldLoadPuzzleProgress()) {
    if (progress_->load()) return;
    clearCurrentProgressSignal.dispatch();
  }
  if (gameInitData_->activeGameMode.index > 0) return;  // in its later modes a jigsaw is cut anew
  try {
    table_->model().initialiseTileGroups(puzzle.tileGroups);
  } catch (const std::exception&) {
    boardIsDamaged_ = true;  // players' puzzles come from the servers
  }
}

std::shared_ptr<PuzzleBuilder> GameView::initPuzzleBuilder() const {
  return table_->board().makeBuilder();
}

void GameView::handleGroupsUpdated() { table_->utils().updateAllTileBorders(); }

std::unique_ptr<PieceTargetFinder> GameView::initPieceTargetFinder() const {
  return std::make_unique<PieceTargetFinder>(table_->board());
}

void GameView::autoGeneratePuzzleIfNeeded() { table_->board().builder().generatePuzzleIfNeeded(); }

void GameView::initHeaderView(bool useCurrencyView) {
  headerView_ = addChild(PuzzleHeader::create(*gameInitData_, *clue_, useCurrencyView));
  headerView_->buttonPressed.add(this, &GameView::handleBackPress);
  headerView_->titlePressed.add(this, &GameView::handleTitlePress);
  // The device's back button shares the handler of the header's button, so both act alike in each
  // state.
  hardwareBackHandler_ =
      engine::make<HardwareBackHandler>(engine::Callback<>(this, &GameView::handleBackPress));
}

/// All that stands beside this screen and works on the same table.
void GameView::initHelp() {
  // Gathers the parts that the helpers have in common. The helpers talk back through signals,
  // connected here: a wish to solve from the menus or the hints ends in solvePreview, and sharing
  // goes to the pictures.
  const PuzzleInPlay puzzle = {gameInitData_, *table_,      state_,   *clue_,
                               *this,         *headerView_, *toolTip_};
  clueCards_ = engine::make<ClueCards>(*gameInitData_, *clue_, *this, *headerView_);
  const auto rating = engine::make<PuzzleRating>(gameInitData_);
  pictures_ = engine::make<BoardPictures>(puzzle);
  menus_ = engine::make<PlayMenus>(puzzle, rating);
  menus_->solveSignal.add(this, &GameView::solvePreview);

  end_ = engine::make<PuzzleEnd>(puzzle, rating, *gameHud_);
  end_->shareSignal.add(pictures_.get(), &BoardPictures::share);
  // setStateFinished has stopped the touches. A look at the finished board needs the ground and
  // the gestures again, to move and zoom, and a new fit.
  end_->previewBegan.add(this, [this] {
    touches_->listenToGround();
    touches_->listenToGestures();
    onResizeAdjustZoom();
  });
  end_->previewEnded.add(touches_.get(), &TableTouches::stopListening);

  hintSystem_ = HintSystem::instantiate(*gameHud_, *gameInitData_, table_->model());
  // Just the jigsaw's hint system brings a challenge. For others challenge_ stays null, which is
  // why it is tested wherever it is used.
  if (const auto jigsaw = std::dynamic_pointer_cast<HintSystemJigsaw>(hintSystem_)) {
    challenge_ = engine::make<JigsawChallenge>(puzzle, jigsaw);
    challenge_->startDripFeedingIfNeeded();
  }
  hintSystem_->solveSignal.add(this, &GameView::solvePreview);
  hintSystem_->shareButtonPressedSignal.add(pictures_.get(), &BoardPictures::share);
  hintSystem_->freeSkipSignal.add(menus_.get(), &PlayMenus::handleUnratedFreeSkip);
  hints_ = engine::make<HintReveals>(puzzle, hintSystem_, *gameHud_);
  hints_->askAFriendSignal.add(pictures_.get(), &BoardPictures::askAFriend);
  // The hints ask for a save freely; whether one is made at this moment is up to the progress.
  hints_->saveNeeded.add(this, [this] {
    if (progress_->isDueAtOnce()) savePuzzleProgress();
  });
  for (auto* signal : {&hints_->boardNeedsFitting, &pictures_->boardNeedsFitting}) {
    signal->add(this, [this] {
      table_->framing().fitPieces(getScreenPadding(), CameraManager::Move::Instant);
    });
  }
}

// The tool tip is made even when it has nothing to say, because initHelp and getScreenPadding use
// it without a test. Its opening text is for fresh boards: a resumed one, or one in the editor,
// gets none.
void GameView::initTutorialToolTips() {
  toolTip_ = addChild(engine::make<PuzzleToolTip>());
  if (gameInitData_->isEditMode || progress_->isLoaded()) return;
  toolTip_->use(Tutorial::instance().createGameStartTooltip(*gameInitData_));
}

void GameView::handleViewReady() {
  setupTouchHandlers();
  if (shouldUseBgGestures()) touches_->listenToGestures();
  // There is no card when play has begun without one.
  if (clueScreen_) clueScreen_->animateIn();
}

void GameView::checkAndShowWarnings() { playerMadePuzzle_->warn(boardIsDamaged_); }

// The clue

void GameView::showInitialState() {
  if (Debug::TEST_MODE == Debug::TESTING_RESULTS_SCREEN) {
    // A challenge holds pieces back, so they are all brought in before the table is solved.
    if (challenge_) challenge_->feedAll();
    table_->solvePuzzle();
    setStateFinished();
    return state_.enter(GameStates::INSTANT_SOLVE_PREVIEW);
  }
  // A golden mode goes without the card, even when the puzzle has a clue.
  if (!clue_->type().empty() && !gameInitData_->activeGameMode.golden) return setStateClue();
  table_->camera().zoomAndPanForClue();
  trackAndStartGame();
}

// Hides the pieces until startGame shows them again. The card ends in two steps: its first signal
// starts play while the card is still there, the second takes the card away. The state is entered
// before placeHeader, which asks for it.
void GameView::setStateClue() {
  table_->utils().hideAllPieces();
  headerView_->setContent(getClueScreenHeaderText());
  clueScreen_ = addChild(createClueScreen());
  clueScreen_->completeSignal1.addOnce(this, &GameView::handleClueScreenComplete1);
  clueScreen_->completeSignal2.addOnce(this, &GameView::handleClueScreenComplete2);
  state_.enter(GameStates::VIEWING_CLUE);
  placeHeader();
  hintSystem_->hideButtons();
}

/// That of the first puzzle comes in when play starts.
void GameView::placeHeader() {
  if (state_.isShowingClue() && gameInitData_->isFirstPuzzle()) {
    // A negative y is also the mark by which updateHeaderForGameStart knows that the header has
    // yet to come in.
    headerView_->setY(-Dimentions::HEADER_HEIGHT);
  }
}

std::shared_ptr<ClueScreen> GameView::createClueScreen() const { return clueCards_->create(); }

// A named creator of a player-made puzzle comes before the pack: "owl" gives "CREATED BY OWL".
// Without creator and pack the header stays empty.
std::string GameView::getClueScreenHeaderText() const {
  const std::string& creator = gameInitData_->puzzleData->creatorName;
  if (gameInitData_->isUGCPuzzle && !creator.empty())
    return "CREATED BY " + engine::toUpper(creator);
  return gameInitData_->packData ? gameInitData_->packData->getPackName() : "";
}

void GameView::handleClueScreenComplete1() {
  Sounds::playSound(Sounds::CONFIRM);
  trackAndStartGame();
}

// The card vanishes at once but lives on for two seconds. If the screen is left before that,
// clearDelayedCalls cancels the rest.
void GameView::handleClueScreenComplete2() {
  clueScreen_->setVisible(false);
  engine::delay(SECONDS_UNTIL_CARD_ENDS, this, &GameView::destroyClueScreen);
}

void GameView::destroyClueScreen() {
  // The member is emptied before the card is destroyed, so a repeated call does nothing and
  // handleViewReady can't reach a dead card.
  if (clueScreen_) std::exchange(clueScreen_, nullptr)->destroy();
}

// Taking the hints away also removes a hint word on show; offering them again brings back the
// buttons, not the word.
void GameView::offerHints(bool areOffered) {
  if (areOffered) return hintSystem_->unhideButtons();
  hints_->removeHintWord();
  hintSystem_->hideButtons();
}

// The start of play

void GameView::trackAndStartGame() {
  startGame();
  if (!GameConfig::instance().usesHeader()) headerView_->exitCurrencyView();
  playerMadePuzzle_->recordStart();
}

// Everything visible is prepared first; then the state changes to playing, and after that the
// challenge and the listeners of gameStartedSignal hear of it, so they find the game in play. With
// a clue the camera may travel in from the clue's view; otherwise the player gets free movement at
// once.
void GameView::startGame(bool zoomInToStart) {
  updateHeaderForGameStart();
  if (Tutorial::instance().shouldShowHintButtonsAtStart(*gameInitData_)) {
    hintSystem_->enterButtonsForFirstTime();
  }
  staggerShowPiecesForGameStart();
  table_->scene().blueprint->setVisible(true);
  toolTip_->onGameStart();
  if (zoomInToStart && !clue_->type().empty())
    zoomInToStartGame();
  else
    table_->camera().enableFreeTransform();
  setStatePlaying();
  if (challenge_) challenge_->onGameStart();
  gameStartedSignal.dispatch();
  VideoAdsModel::instance().cacheInterstitial();
  // A board that was restored complete sends no further signal, so its end is started from here.
  if (table_->model().puzzleComplete()) onPuzzleComplete();
}

void GameView::updateHeaderForGameStart() {
  PuzzleHeader::showClue(*headerView_, *gameInitData_, *clue_);
  if (headerView_->y() < 0) enterHeader(0.5);
}

/// The last points of its way, however far off it waited.
void GameView::enterHeader(double headerDelay) {
  engine::delay(headerDelay, this, [this] {
    // Where the edition uses a header it jumps to 6 above its place and slides down from there.
    // Elsewhere it is put at 0 directly, and the tween has no way to go. The delay belongs to this
    // view and is cancelled with it.
    headerView_->setY(GameConfig::instance().usesHeader() ? -6 : 0);
    engine::tween(headerView_, 0.5).ease(engine::ease::out).to(engine::Y, 0);
  });
}

void GameView::staggerShowPiecesForGameStart(double delay) {
  table_->scene().layers->gloss()->setAlpha(1);
  table_->utils().staggerShowPiecesForGameStart(gameInitData_->activeGameMode, delay);
}

void GameView::zoomInToStartGame() {
  table_->framing().fitPieces(getScreenPadding(), CameraManager::Move::SlowDrift);
  table_->camera().zoomToStart();
}

// Fingers

void GameView::setupTouchHandlers() {
  table_->utils().setSmallHitAreas(false);
  touches_->onTiles.add(this, &GameView::handleTileTouch);
  touches_->listen();
}

// The tile is looked up just in states that allow touching, so a finger lifted after the end of
// play is ignored here; setStateFinished has landed its piece already. A lifted finger also counts
// for nothing if the piece under it isn't held.
void GameView::handleTileTouch(const std::shared_ptr<engine::Touch>& touch) {
  const auto tileView =
      state_.piecesMayBeTouched() ? table_->board().findTouchedTile(*touch) : nullptr;
  if (!tileView) return;
  if (touch->phase == engine::TouchPhase::Began) {
    pickUp(touch, *tileView);
  } else if (touch->phase == engine::TouchPhase::Ended && tileView->pieceView()->touching()) {
    handleTileRelease(*tileView);
  }
}

void GameView::pickUp(const std::shared_ptr<engine::Touch>& touch, const TileView& tileView) {
  PiecesInMotion& pieces = table_->pieces();
  if (pieces.isHandFull()) return;
  pieces.landAll();  // which may join the touched piece to others, or end the puzzle
  // Read after landAll, because joining may have given the tile another piece view. For the same
  // reason the state and the piece are tested once more: the landing may have finished the puzzle.
  PieceView& pieceView = *tileView.pieceView();
  if (pieceView.touching() || !state_.piecesMayBeTouched()) return;
  pieces.pickUp(touch, engine::share(&pieceView));
  Sounds::playSound(Sounds::PICK_UP_PIECE, Sounds::PICK_UP_PIECE_VOL);
}

void GameView::handleTileRelease(TileView& tileView) {
  table_->pieces().release(engine::share(tileView.pieceView()));
}

// Works in play and in the preview of the finished board, but leaves the opening zoom alone until
// it is over.
void GameView::onDoubleTap() {
  const bool mayZoom = state_.isPlaying() || state_.is(GameStates::FINISHED_PREVIEW);
  if (mayZoom && !table_->camera().isZoomingToStart()) {
    table_->framing().toggleZoom(getScreenPadding());
  }
}

// Goes one step back from wherever the player is: the end screen handles its own way, a picture
// preview closes, and before play the screen is left. In the remaining states the pause menu opens
// instead of leaving, so a game in progress isn't dropped by one press.
void GameView::handleBackPress() {
  if (state_.is(GameStates::FINISHED) || state_.is(GameStates::FINISHED_PREVIEW)) {
    end_->handleBackPress();
  } else if (state_.is(GameStates::VIEWING_PICTURE_PREVIEW)) {
    menus_->closePicturePreview();
  } else if (state_.isShowingClue() || state_.is(GameStates::INITIALISING)) {
    Sounds::playSound(Sounds::BACK);
    backSignal.dispatch();
  } else {
    Sounds::playSound(Sounds::FORWARD);
    menus_->showPauseScreen();
  }
}

void GameView::handleTitlePress() { menus_->handleTitlePress(); }

void GameView::onKeyDown(engine::KeyEvent& key) {
  if (PlatformConfig::IS_SIMULATOR && key.code == 'S') solvePreview();
}

// Each frame

void GameView::onGameTick() {
  // The camera moves before the pieces advance, so pieces are placed in this frame's view, not the
  // last one's. Scrolling at the edges is asked for just in play; otherwise the speed keeps its
  // initial value.
  PiecesInMotion& pieces = table_->pieces();
  engine::Point scrollSpeed;
  if (state_.isPlaying() && levelShouldAutoScrollAtEdges()) {
    scrollSpeed = pieces.getAutoScrollSpeed(table_->framing().getEffectiveHeaderHeight());
  }
  // The larger of the two counts: with a header of 50 and a padding of 80, the upper 80 are
  // covered.
  table_->camera().setCoveredAbove(std::max(Dimentions::HEADER_HEIGHT, getScreenPadding().top));
  table_->camera().update(state_.cameraMayMove(), scrollSpeed);
  pieces.advance();
  end_->update();
}

// When a piece has landed

void GameView::handlePieceDroppedAndFinishedAnimating(const std::shared_ptr<PieceView>& pieceView) {
  // Kept from before the check, because joining can replace the landed piece's view. The tile
  // remains and leads to the piece it belongs to afterwards.
  const auto firstTile = pieceView->tileViews().front();
  // A changed number of pieces after the check is how this method learns that something was
  // joined. Such a landing makes no drop sound, as the joining has sounds of its own.
  const std::size_t pieces = table_->board().pieceViews().size();
  if (shouldCheckForAnswers()) table_->model().checkForAnswers();

  table_->utils().updateHitAreasForPiece(*firstTile->pieceView());
  if (table_->board().pieceViews().size() != pieces) {
    if (gameInitData_->isJigsaw()) afterJigsawLanding();
  } else if (state_.isPlaying() && pieceView->playSoundOnDrop) {
    Sounds::playSound(Sounds::DROP_PIECE, Sounds::DROP_PIECE_VOL);
  }
  // Switching the sound off holds for one landing.
  pieceView->playSoundOnDrop = true;
  if (challenge_ && challenge_->isFeeding()) return;  // more pieces come, and are saved with it
  if (progress_->isDueAfterLanding()) savePuzzleProgress();
}

// Herrings are passed to the effects but join nothing and don't count as found. Borders are
// redrawn once, after the last join, so that they follow the final pieces. During a restore the
// method stops there: the board gets its joined pieces without effects, tones, saving or camera
// moves.
void GameView::onNewWordFound(const AnswerModels& newFoundWords,
                              const Tiles& allTilesInFoundWords) {
  bool found = false;
  for (const auto& word : newFoundWords) {
    if (word->isHerring()) continue;
    table_->board().joinPieces(word->getPieces());
    // In one puzzle the letters lie askew until then.
    for (const auto& tile : word->tileModels()) TileView::of(*tile)->straightenContentRotation();
    found = true;
  }
  if (found) {
    TileViewUtils::updateTileBorders(
        TileViewUtils::getTileViewsFromTileModels(allTilesInFoundWords));
  }
  if (state_.isRestoring()) return;
  AnswerEffects::answerTo(newFoundWords, allTilesInFoundWords, *table_->scene().effects);
  if (found) {
    AnswerEffects::playRisingTone(table_->model().getCompletion());
    onPiecesJoined();
  }
  adjustZoomAfterMatch();
  updateTutorialAfterWordFind(newFoundWords);
}

// Runs once for each match and just joins. Tone, progress and zoom wait for afterJigsawLanding, so
// that a piece that fits on two sides at once is answered once.
void GameView::onJigsawMatchFound(PieceModel* pieceA, PieceModel* pieceB,
                                  const Tiles& borderTiles) {
  if (challenge_) challenge_->deselectPiece();
  const Pieces pieces = {engine::share(pieceA), engine::share(pieceB)};
  table_->board().joinPieces(pieces, borderTiles)->flashWhite();
}

// A jigsaw is complete when one piece view is left, and it is this method that tells the model so.
// solvePreview comes through here as well, for word puzzles too.
void GameView::afterJigsawLanding() {
  const std::size_t groups = table_->model().tileGroups().size();
  const std::size_t pieces = table_->board().pieceViews().size();
  if (pieces == 1 && state_.isPlaying()) {
    table_->model().setPuzzleComplete(true);
    onPuzzleComplete();
  } else if (pieces > 1 && challenge_) {  // of a solved crossword lone letters are left
    toolTip_->onPiecesMelded();
    onPiecesJoined();
    // The challenge may bring new pieces now. The number of pieces was taken before, so 2 still
    // means the last two of those that lay on the table.
    const bool moreCame = challenge_->onPiecesJoined();
    adjustZoomAfterMatch(pieces == 2, moreCame);
  }
  if (!state_.isSolving()) {
    // The share of joins made: of 10 groups, 7 pieces left give 0.3, and the last join gives 0.9.
    // The subtraction is unsigned and relies on pieces never outnumbering groups.
    AnswerEffects::playRisingTone(static_cast<double>(groups - pieces) / groups);
  }
}

/// Words, or jigsaw pieces: of these once a landing.
void GameView::onPiecesJoined() {
  // A completed puzzle has nothing left to continue, so the progress isn't told of its last join.
  hints_->onWordsFound();
  if (!table_->model().puzzleComplete()) progress_->onPiecesJoined();
}

void GameView::updateTutorialAfterWordFind(const AnswerModels&) { toolTip_->onWordFound(); }

// Saving

void GameView::savePuzzleProgress() {
  // Without groups there is nothing to save, and no signal goes out. Otherwise the listeners of
  // the signal do the storing; this view just puts the board together, with the note whether the
  // clue is revealed.
  auto groups = getTileGroupsArrayForSaving();
  if (!groups) return;
  savePuzzleProgressSignal.dispatch(
      SavedBoard::make(table_->model(), std::move(*groups), clue_->isRevealed()));
}

std::optional<Json> GameView::getTileGroupsArrayForSaving(bool inUnsolvedState) const {
  return SavedBoard::saveGroups(
      table_->model(), gameInitData_->activeGameMode.dripFeeding,
      inUnsolvedState ? TileGroup::SavedCell::Starting : TileGroup::SavedCell::Shown);
}

// The end

void GameView::solvePreview() {
  Dialogs::instance().hidePopup();
  // Landing the held pieces may itself finish the puzzle. Then the end is already under way and
  // solving must not start it again.
  table_->pieces().releaseAndLandAllPieces();
  if (table_->model().puzzleComplete()) return;
  state_.whileSolving([this] {
    if (challenge_) challenge_->feedAll();
    table_->solvePuzzle();
    table_->model().checkForAnswers();
    Sounds::playSound(Sounds::OPEN_HINTS);
    table_->utils().updateAllTileBorders();
  });
  // Called after whileSolving, not inside it, because it ends the puzzle just in the playing state
  // and plays its tone just when nothing is being solved.
  afterJigsawLanding();
}

// Reached from the model's signal, from startGame and from afterJigsawLanding. A timed game has
// its own success sound, with the usual one at half volume beneath.
void GameView::onPuzzleComplete() {
  if (state_.isRestoring()) return;  // the saved board was: play ends as it starts
  Dialogs::instance().hidePopup();   // a held piece may end the puzzle behind a menu
  hintSystem_->onPuzzleComplete();
  const bool timed = gameInitData_->activeGameMode.timed;
  if (timed) Sounds::playSound(Sounds::BLITZ_SUCCESS);
  Sounds::playSound(Sounds::FINISH, timed ? 0.5 : 1);
  setStateFinished();
}

// Held pieces land while the former state still holds, so their landing is handled as in play.
// After that the state changes, and touches, hint word and tool tip go before the results begin.
void GameView::setStateFinished() {
  table_->pieces().releaseAndLandAllPieces();
  state_.enter(GameStates::FINISHED);
  stopTimerMusic();
  touches_->stopListening();
  hints_->removeHintWord();
  toolTip_->leave();
  end_->begin();
}

void GameView::stopTimerMusic() {
  if (gameInitData_->activeGameMode.timed) Music::instance().stopTimerMusic();
}

// The size of the screen, and what lies over the board

ScreenPadding GameView::getScreenPadding() const {
  // A tool tip on show replaces the other paddings instead of adding to them. Without one they add
  // up: 0 from the end screen, a header of 50 and a hint word of 30 keep the upper 80 free.
  if (toolTip_->isShowing()) return {.top = toolTip_->getBottomBounds()};
  ScreenPadding padding = end_->getScreenPadding();
  padding.top += table_->framing().getEffectiveHeaderHeight() + hints_->coveredHeight();
  return padding;
}

// Moves the camera just when there is a reason, so the player's own view is otherwise kept. A
// jigsaw refits when new pieces came, when it could be shown larger, or when one of the last two
// pieces is out of sight. A word board refits when tiles are out of sight, but not once it is
// complete.
void GameView::adjustZoomAfterMatch(bool isLastJigsawPieces, bool forceUpdate) {
  const BoardFraming& framing = table_->framing();
  const ScreenPadding padding = getScreenPadding();
  const bool update = gameInitData_->isJigsaw()
                          ? forceUpdate || framing.wouldZoomIn(padding) ||
                                (isLastJigsawPieces && framing.tilesAreOffScreen())
                          : !table_->model().puzzleComplete() && shouldUseBgGestures() &&
                                framing.tilesAreOffScreen();
  if (update) framing.driftToPieces(padding);
}

void GameView::onResize() {
  hintSystem_->onResize();
  hints_->onResize();
  toolTip_->onResize();
  end_->onResize();
  placeHeader();
  if (CameraManager::MASK_WIDTH == Dimentions::GAME_WIDTH &&
      CameraManager::MASK_HEIGHT == Dimentions::GAME_HEIGHT) {
    return;  // the game is back from the background: the player has his own view of the board
  }
  // The fingers are elsewhere on the turned screen.
  table_->pieces().releaseAndLandAllPieces();
  table_->camera().letFingersRest();
  // Stored before the refit, so that the next call compares with the size the board was fitted to.
  CameraManager::MASK_WIDTH = Dimentions::GAME_WIDTH;
  CameraManager::MASK_HEIGHT = Dimentions::GAME_HEIGHT;
  table_->camera().resetZoomScaleBounds();
  onResizeAdjustZoom();
}

// Tries the cases in order: a running start zoom is broken off, a clue has its own view, and the
// end screen may fit the board itself, which it reports by returning true. What is left is fitted
// between the paddings.
void GameView::onResizeAdjustZoom() {
  CameraManager& camera = table_->camera();
  if (camera.isZoomingToStart()) camera.abortZoomToStart();
  if (state_.isShowingClue()) return camera.zoomAndPanForClue();
  if (state_.isFinished() && end_->fitBoard()) return camera.arriveAtResults();
  // A popup lies over one picture of the board, taken after this.
  const bool isBehindPopup = gameHud_ && !gameHud_->visible();
  // A drift would still be under way when the popup's picture is taken, so behind a popup the
  // board jumps to its place. onShowPopup hides the HUD, which serves as the sign of a popup here.
  const bool instant =
      isBehindPopup || state_.isFinished() || state_.is(GameStates::FINISHED_PREVIEW);
  table_->framing().fitPieces(
      getScreenPadding(), instant ? CameraManager::Move::Instant : CameraManager::Move::SlowDrift);
}

// The popup signals are connected in init, before onAdded makes the HUD and the tool tip, so
// either may still be null.
void GameView::onShowPopup() {
  if (gameHud_) gameHud_->setVisible(false);
  if (toolTip_) toolTip_->setVisible(false);
}

void GameView::onHidePopup() {
  if (gameHud_) gameHud_->setVisible(true);
  if (toolTip_) toolTip_->setVisible(true);
}

// The way out

void GameView::clearDelayedCalls() { engine::AnimationClock::stage().cancelDelays(this); }

// May run before onAdded has built anything, hence the null tests. Delayed calls go first, since
// they would act on the header or the card later. The helpers work on the table and are destroyed
// before it, and the display tree follows them.
void GameView::destroy() {
  stopTimerMusic();
  clearDelayedCalls();
  if (hardwareBackHandler_) hardwareBackHandler_->destroy();
  if (challenge_) challenge_->destroy();
  if (hints_) hints_->destroy();
  if (hintSystem_) hintSystem_->destroy();
  if (end_) end_->destroy();
  if (table_) table_->destroy();
  Sprite::destroy();
  VideoAds::instance().clearCallbacks();
  AppMain::instance().resumeRendering();
  Dialogs::instance().hidePopup();
  LevelModel::instance().resetPendingPresentation();
  removeAllListeners();  // results that are torn down may still send the finish
  // The launch data can outlive this view, as a restart uses it again. Letting go of the pictures
  // here keeps them from staying in memory with it.
  gameInitData_->puzzleImages = nullptr;
}

}  // namespace tarso

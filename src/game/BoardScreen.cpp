/*
 * Runs the board on which pieces are dragged, joined and solved. init fixes the size of the play
 * area, initBoard builds scene, camera, model and board from it, initTileViews fills the board
 * with a builder, and initPlay starts the frame tick; each step uses what earlier ones made.
 * Touches pick up, steer and release pieces, while the tick moves them until they land. A landing
 * writes the piece's cells to the model and may look for answers, and the model reports words and
 * matches back by signals, which join the pieces. The game state decides which of these steps may
 * happen.
 */
#include "game/BoardScreen.h"

#include <cmath>

#include "appconfig/CommonConfig.h"
#include "appconfig/GameConfig.h"
#include "appearance/Dimentions.h"
#include "engine/display/gestures/TapGesture.h"
#include "engine/motion/AnimationClock.h"
#include "game/CameraManager.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/PieceTargetFinder.h"
#include "game/builders/PuzzleBuilderJigsaw.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/models/GameModelJigsaw.h"
#include "game/models/GameModelWord.h"
#include "game/play/AnswerEffects.h"
#include "game/play/BoardFraming.h"
#include "game/play/BoardScene.h"
#include "game/play/GameBoard.h"
#include "game/play/HeldPieces.h"
#include "game/views/TileImages.h"
#include "models/puzzles/PuzzleData.h"
#include "resources/PuzzleImages.h"
#include "sound/Sounds.h"

namespace tarso {
namespace {

constexpr double TILE_PADDING_WHEN_FED = 30;
constexpr int SMALLEST_FLATTENED_JIGSAW = 10;

}  // namespace

BoardScreen::BoardScreen(std::shared_ptr<GameInitData> gameInitData)
    : gameInitData_(std::move(gameInitData)) {}

BoardScreen::~BoardScreen() = default;

// Has to run before initBoard, because the model is created with the rows and columns set here.
// Both get the same number, so the play area is square.
void BoardScreen::init() {
  Sprite::init();
  const int side = GameConfig::instance().getPlayAreaSize(gameInitData_->getPlayAreaNeeds());
  gameInitData_->playAreaRows = gameInitData_->playAreaCols = side;
  CameraManager::MASK_WIDTH = Dimentions::GAME_WIDTH;
  CameraManager::MASK_HEIGHT = Dimentions::GAME_HEIGHT;
}

// The frame listener goes first, so that no tick reaches a board being taken apart. Without
// initBoard there is no board_, and just the sprite's own part is left to do. Held pieces are
// forgotten before the camera manager and the board they refer to are destroyed.
void BoardScreen::destroy() {
  engine::AnimationClock::stage().frame.remove(this);
  if (board_) {
    engine::stopTweens(&camera());
    engine::stopTweens(scene_->effects.get());
    doubleTap_.reset();
    heldPieces_->forgetAll();
    cameraManager_->destroy();
    board_->destroy();
  }
  Sprite::destroy();
}

// This and the two accessors below dereference what initBoard creates, so they can't be called
// before it.
engine::Sprite& BoardScreen::camera() const { return *scene_->camera; }

GameModel& BoardScreen::gameModel() const { return board_->model(); }

TileViewUtils& BoardScreen::tileViewUtils() const { return board_->utils(); }

bool BoardScreen::isJigsaw() const {
  return gameInitData_->puzzleData->gameType == GameTypes::JIGSAW;
}

bool BoardScreen::isTouchingPieces() const { return !heldPieces_->isEmpty(); }

// Covers both ways in which a piece can be away from its cell: held by a finger, or released and
// still sliding to its destination.
bool BoardScreen::isAnyPieceMoving() const {
  return isTouchingPieces() || tileViewUtils().isSnapping();
}

// Building

std::shared_ptr<GameModel> BoardScreen::createGameModel() const {
  const int rows = gameInitData_->playAreaRows, cols = gameInitData_->playAreaCols;
  if (isJigsaw()) return engine::make<GameModelJigsaw>(rows, cols);
  return engine::make<GameModelWord>(rows, cols);
}

// The order follows the dependencies: the camera manager needs the scene's camera and ground, the
// board needs its layers, held pieces and framing need the board and the camera manager, and the
// listeners need the board's model.
void BoardScreen::initBoard() {
  scene_ = std::make_unique<BoardScene>(*gameInitData_);
  addChild(scene_->camera);
  cameraManager_ = engine::make<CameraManager>(scene_->camera, scene_->ground->width(),
                                               scene_->ground->height());
  cameraManager_->resetZoomScaleBounds();
  // Free zooming and panning wait for the opening zoom to finish, so the two don't steer the
  // camera at once.
  cameraManager_->zoomToStartComplete.addOnce(cameraManager_.get(),
                                              &CameraManager::enableFreeTransform);
  board_ = engine::make<GameBoard>(gameInitData_, createGameModel(), scene_->layers,
                                   scene_->draggingLayers);
  heldPieces_ = std::make_unique<HeldPieces>(*board_, *cameraManager_);
  // The active mode may be null, which counts as not fed and gives the default padding.
  const bool areFed = gameInitData_->activeGameMode && gameInitData_->activeGameMode->dripFeeding;
  framing_ = std::make_unique<BoardFraming>(
      *cameraManager_, *board_,
      areFed ? TILE_PADDING_WHEN_FED : CommonConfig::DEFAULT_ZOOM_PADDING);
  listenToModel();
}

void BoardScreen::listenToModel() {
  // Finds are accepted while the board is being set up as well, so that pieces which already fit
  // get joined then. In any other state the signals are ignored. The handlers below copy this
  // lambda because it is local to the method.
  const auto mayJoin = [this] {
    return isIn(GameStates::PLAYING) || isIn(GameStates::INITIALISING);
  };
  gameModel().puzzleCompleteSignal.addOnce(this, &BoardScreen::onPuzzleComplete);
  gameModel().newWordFoundSignal.add(this, [=, this](const auto& words, const auto& allTiles) {
    if (mayJoin()) onNewWordFound(words, allTiles);
  });
  // Matches between two pieces are reported by the jigsaw model alone; for a word model the cast
  // gives null.
  if (auto* jigsaw = dynamic_cast<GameModelJigsaw*>(&gameModel())) {
    jigsaw->matchFoundSignal.add(this, [=, this](auto* pieceA, auto* pieceB, const auto& tiles) {
      if (mayJoin()) onJigsawMatchFound(pieceA, pieceB, tiles);
    });
  }
}

// The picture's size stays empty when there are no images or their texture isn't there, and the
// jigsaw builder is then made without it.
std::shared_ptr<PuzzleBuilder> BoardScreen::initPuzzleBuilder() const {
  const auto model = engine::share(&gameModel());
  if (!isJigsaw()) return engine::make<PuzzleBuilderWord>(model, gameInitData_);
  std::optional<PictureSize> picture;
  if (gameInitData_->puzzleImages) {
    const auto texture = gameInitData_->puzzleImages->getJigsawTexture();
    if (texture) picture = {texture->width(), texture->height()};
  }
  // The static cast holds because createGameModel makes a GameModelJigsaw under the same isJigsaw
  // test.
  return engine::make<PuzzleBuilderJigsaw>(std::static_pointer_cast<GameModelJigsaw>(model),
                                           gameInitData_, gameInitData_->activeGameMode, picture);
}

// The listener is added before the tile views are created, so group changes from then on refresh
// the borders. The last call draws them once for the finished layout, whether or not the signal
// fired.
void BoardScreen::initTileViews() {
  board_->setBuilder(initPuzzleBuilder());
  board_->builder().groupsUpdated.add(this, &BoardScreen::handleGroupsUpdated);
  board_->createTileViews();
  tileViewUtils().updateAllTileBorders();
}

std::unique_ptr<PieceTargetFinder> BoardScreen::initPieceTargetFinder() const {
  return std::make_unique<PieceTargetFinder>(*board_);
}

void BoardScreen::initPlay() {
  pieceTargetFinder_ = initPieceTargetFinder();
  engine::AnimationClock::stage().frame.add(this, &BoardScreen::onGameTick);
}

void BoardScreen::handleGroupsUpdated() { tileViewUtils().updateAllTileBorders(); }

// Moving the tiles leaves the model's map with their old cells, so the map is rebuilt straight
// after.
void BoardScreen::centerTiles() {
  tileViewUtils().moveAllTileGroupsToCenterLayout();
  gameModel().updateModelMapFromTiles();
}

// Fingers

void BoardScreen::setupTouchHandlers() {
  useBigHitAreas();
  scene_->ground->touched.add(this, &BoardScreen::handleBgTouch);
  // Resting and dragged pieces have separate layers with a hit area each, and both lead to one
  // handler. The hit area is captured as a raw pointer, so the listeners may not outlive the
  // scene.
  for (const auto& layers : {scene_->layers, scene_->draggingLayers}) {
    engine::Sprite* hitArea = layers->hitArea();
    hitArea->touched.add(
        this, [this, hitArea](engine::TouchEvent& event) { handleTileTouches(event, *hitArea); });
  }
}

// Without background gestures doubleTap_ stays empty and neither zooming nor panning is set up.
void BoardScreen::setupGestureHandlers() {
  if (!shouldUseBgGestures()) return;
  doubleTap_ = engine::make<engine::TapGesture>(camera(), 2);
  doubleTap_->recognised.add(this, &BoardScreen::onDoubleTap);
  cameraManager_->setupZoomAndPanGestures();
}

// The hit areas are made untouchable too, while the ground merely loses its listener.
void BoardScreen::removeTouchHandlers() {
  scene_->ground->touched.remove(this);
  for (const auto& layers : {scene_->layers, scene_->draggingLayers}) {
    layers->hitArea()->touched.remove(this);
    layers->hitArea()->setTouchable(false);
  }
}

void BoardScreen::useBigHitAreas() { tileViewUtils().setSmallHitAreas(false); }

void BoardScreen::useSmallHitAreas() { tileViewUtils().setSmallHitAreas(true); }

void BoardScreen::handleBgTouch(engine::TouchEvent& event) {
  using engine::TouchPhase;
  const engine::Sprite& ground = *scene_->ground;
  // Cancelling is checked first and ends the gesture outright. A finger that comes or goes changes
  // the set of touches, so the whole set on the ground is passed on, not just the changed one.
  // Moves alone are not passed on here.
  if (event.touch(ground, TouchPhase::Cancelled)) {
    cameraManager_->cancelGesture();
  } else if (event.touch(ground, TouchPhase::Began) || event.touch(ground, TouchPhase::Ended)) {
    cameraManager_->setBgTouches(event.touches(ground));
  }
}

void BoardScreen::handleTileTouches(engine::TouchEvent& event, const engine::Sprite& layer) {
  // One cancelled touch lets go of all held pieces and lands them at once, so none is left hanging
  // on a finger that won't report again.
  if (event.touch(layer, engine::TouchPhase::Cancelled)) return releaseAndLandAllPieces();
  for (const auto& touch : event.touches(layer)) {
    // Asked again for each touch, because handling one can land pieces and end the puzzle, after
    // which the screen may have left the stage.
    if (stage()) handleTileTouch(touch);
  }
}

void BoardScreen::handleTileTouch(const std::shared_ptr<engine::Touch>& touch) {
  // Outside play no tile is looked up, so every touch ends here.
  const auto tileView = isIn(GameStates::PLAYING) ? board_->findTouchedTile(*touch) : nullptr;
  if (!tileView) return;
  switch (touch->phase) {
    case engine::TouchPhase::Began:
      return pickUp(touch, *tileView);
    case engine::TouchPhase::Moved:
      return heldPieces_->follow(touch, *tileView->pieceView());
    case engine::TouchPhase::Ended:
      // A finger may lift from a piece that was never picked up, for instance because the hands
      // were full; there is nothing to release then.
      if (tileView->pieceView()->touching) handleTileRelease(*tileView);
      return;
    default:
      return;
  }
}

void BoardScreen::pickUp(const std::shared_ptr<engine::Touch>& touch, const TileView& tileView) {
  if (heldPieces_->isFull()) return;
  landMovingPieces();  // which may join the touched piece to others, or end the puzzle
  // Fetched after the landing above, since a join may have given the tile another piece view. For
  // the same reason touching and the state are checked here and not at the start.
  PieceView& pieceView = *tileView.pieceView();
  if (pieceView.touching || !isIn(GameStates::PLAYING)) return;
  heldPieces_->pickUp(touch, engine::share(&pieceView));
  Sounds::playSound(Sounds::PICK_UP_PIECE, Sounds::PICK_UP_PIECE_VOL);
}

void BoardScreen::handleTileRelease(TileView& tileView) {
  heldPieces_->release(engine::share(tileView.pieceView()));
}

void BoardScreen::releaseAndLandAllPieces() {
  // Walks a copy, because releasing takes pieces out of the held ones. The released pieces are
  // still on their way, so they are landed right after.
  for (const auto& pieceView : PieceViews(heldPieces_->all())) heldPieces_->release(pieceView);
  landMovingPieces();
}

// Zooming by double tap also works in the preview of a finished puzzle, but not while the opening
// zoom is running.
void BoardScreen::onDoubleTap() {
  if (!isIn(GameStates::PLAYING) && !isIn(GameStates::FINISHED_PREVIEW)) return;
  if (cameraManager_->isZoomingToStart()) return;
  framing_->toggleZoom(getScreenPadding(), getEffectiveHeaderHeight());
}

// Each frame

void BoardScreen::onGameTick() {
  // Order matters within a frame: targets are found first, destinations follow from them, pieces
  // move to those destinations, and the camera moves last. The scroll speed stays zero unless the
  // puzzle is in play and the level scrolls at its edges.
  engine::Point scrollSpeed;
  if (isIn(GameStates::PLAYING)) {
    heldPieces_->findTargets(*pieceTargetFinder_);
    if (levelShouldAutoScrollAtEdges()) {
      scrollSpeed = heldPieces_->getAutoScrollSpeed(getEffectiveHeaderHeight());
    }
  }
  // While the camera scrolls, the place under a resting finger changes, so the held pieces are
  // told about it even without a new touch.
  heldPieces_->updateDestinations(scrollSpeed != engine::Point{});
  movePieces();
  const bool mayMove = isIn(GameStates::PLAYING) || isIn(GameStates::FINISHED_PREVIEW) ||
                       isIn(GameStates::INSTANT_SOLVE_PREVIEW);
  cameraManager_->update(mayMove && !cameraManager_->isZoomingToStart(), scrollSpeed);
}

// Snapping pieces approach their destination step by step and land on arrival. Held pieces jump to
// theirs, to stay under the finger, and ease just their other changes, such as rotation. A piece
// that is neither is left alone.
void BoardScreen::movePieces() {
  for (const auto& pieceView : PieceViews(board_->pieceViews())) {  // a landing changes the list
    if (pieceView->snapping) {
      pieceView->moveTowardsDestination();
      pieceView->modifyTowardsDestination();
      if (pieceView->allDestinationsReached()) landPiece(pieceView);
    } else if (pieceView->touching) {
      pieceView->move(pieceView->destX, pieceView->destY);
      pieceView->modifyTowardsDestination();
    }
  }
  if (isTouchingPieces()) tileViewUtils().updatePiecePositionsFromGameBounds();
}

// When a piece has landed

void BoardScreen::landMovingPieces() {
  // Skips the rest of the animation by setting place, rotation and flip to their final values,
  // then lands the piece as the tick would. It walks a copy, since landing can join pieces.
  for (const auto& pieceView : PieceViews(tileViewUtils().getSnappingPieceViews())) {
    if (!pieceView->snapping) continue;  // one before it ended the puzzle, which lands all
    pieceView->move(pieceView->destX, pieceView->destY);
    pieceView->rotatePieceView(pieceView->destRotation);
    pieceView->flipScalePieceView(pieceView->destFlipScale);
    landPiece(pieceView);
  }
}

void BoardScreen::landPiece(const std::shared_ptr<PieceView>& pieceView) {
  tileViewUtils().handlePieceFinishedSnapping(*pieceView);
  handlePieceDroppedAndFinishedAnimating(pieceView);
}

void BoardScreen::handlePieceDroppedAndFinishedAnimating(
    const std::shared_ptr<PieceView>& pieceView) {
  // Needs targetCoords to be set, as it is dereferenced here. The coordinates go to the piece
  // first, then the map is rebuilt from the tiles, and only then are answers looked for, because a
  // search on the old map would miss the move.
  pieceView->model().destroyDropGuideClone();
  pieceView->model().setPieceCoords(*pieceView->targetCoords);
  // A tile is kept in place of the piece view: a join may put the tile into a new piece, and the
  // tile still leads to the right one afterwards.
  const auto firstTile = pieceView->tileViews().front();
  const std::size_t pieces = board_->pieceViews().size();
  gameModel().updateModelMapFromTiles();
  if (shouldCheckForAnswers()) checkForAnswers();

  tileViewUtils().updateHitAreasForPiece(*firstTile->pieceView());
  // A changed count means that the landing joined something. With 8 pieces before and 7 after, a
  // jigsaw goes on to afterJigsawLanding and the plain drop sound is left out; in a word puzzle
  // onNewWordFound has already done that work.
  if (board_->pieceViews().size() != pieces) {
    if (isJigsaw()) afterJigsawLanding();
  } else if (isIn(GameStates::PLAYING) && pieceView->playSoundOnDrop) {
    Sounds::playSound(Sounds::DROP_PIECE, Sounds::DROP_PIECE_VOL);
  }
  // Silence holds for one drop, so the flag is restored for the next.
  pieceView->playSoundOnDrop = true;
}

void BoardScreen::checkForAnswers() { gameModel().checkForAnswers(); }

void BoardScreen::onNewWordFound(const AnswerModels& newFoundWords,
                                 const Tiles& allTilesInFoundWords) {
  // Real words are joined. A herring stays in its pieces and is marked, and that just while it
  // spans more than one group, so one lying within a single group causes no reaction.
  bool found = false, misled = false;
  for (const auto& word : newFoundWords) {
    if (!word->isHerring()) {
      joinWord(*word, allTilesInFoundWords);
      found = true;
    } else if (word->getTileGroups().size() > 1) {
      AnswerEffects::markHerring(*word);
      misled = true;
    }
  }
  if (found) {
    TileViewUtils::updateTileBorders(
        TileViewUtils::getTileViewsFromTileModels(allTilesInFoundWords));
    onPiecesJoined();
  }
  // Joins made during setup stay silent. When one move gives both a real word and a herring, the
  // rising tone wins over the refusal.
  if (!isIn(GameStates::INITIALISING)) {
    if (found)
      AnswerEffects::playRisingTone(gameModel().getCompletion());
    else if (misled)
      Sounds::playSound(Sounds::REFUSAL);
  }
  if (!newFoundWords.empty()) adjustZoomAfterMatch();
}

void BoardScreen::joinWord(const AnswerModel& word, const Tiles& allTilesInFoundWords) {
  joinPieces(word.getPieces());
  AnswerEffects::shine(word, allTilesInFoundWords);
  // The ring is left out for words joined during setup.
  if (isIn(GameStates::PLAYING)) AnswerEffects::openRing(*scene_->effects, word);
}

std::shared_ptr<PieceView> BoardScreen::joinPieces(const Pieces& pieces, const Tiles& borderTiles) {
  const auto joined = board_->joinPieces(pieces);
  // While solving, borders are skipped for the single joins, as solvePreview redraws them all at
  // the end. Otherwise an empty borderTiles means the joined piece's own tiles.
  if (!solving_) {
    TileViewUtils::updateTileBorders(borderTiles.empty()
                                         ? joined->tileViews()
                                         : TileViewUtils::getTileViewsFromTileModels(borderTiles));
  }
  const auto& mode = gameInitData_->activeGameMode;
  // Pieces are flattened without a mode or from size 10 upwards; a mode of size 5 leaves them as
  // they are. The second argument turns false once a single piece remains.
  if (!mode || mode->size >= SMALLEST_FLATTENED_JIGSAW) {
    joined->flatten(PieceView::PIECE_FLATTEN_DELAY, board_->pieceViews().size() > 1);
  }
  return joined;
}

void BoardScreen::onJigsawMatchFound(PieceModel* pieceA, PieceModel* pieceB,
                                     const Tiles& borderTiles) {
  joinPieces({engine::share(pieceA), engine::share(pieceB)}, borderTiles)->flashWhite();
}

void BoardScreen::afterJigsawLanding() {
  // Pieces are counted after the joins. One piece left in play means the puzzle is done, and with
  // two left the camera is told that these are the last.
  const std::size_t groups = gameModel().tileGroups().size(), pieces = board_->pieceViews().size();
  if (pieces == 1 && isIn(GameStates::PLAYING)) {
    gameModel().setPuzzleComplete(true);
    onPuzzleComplete();
  } else if (pieces > 1) {
    onPiecesJoined();
    adjustZoomAfterMatch(pieces == 2);
  }
  if (!isIn(GameStates::INITIALISING) && !solving_) {
    // The tone rises with the share of groups already joined: 20 groups in 5 pieces give 0.75. The
    // subtraction is unsigned, so there may not be more pieces than groups.
    AnswerEffects::playRisingTone(static_cast<double>(groups - pieces) / groups);
  }
}

// Solving

void BoardScreen::solvePuzzle(bool updateModel) {
  tileViewUtils().moveAndModifyAllPiecesToAnswerLayout();
  // centerTiles rebuilds the map after its own move in any case; updateModel adds a rebuild for
  // the answer layout before the tiles are centred.
  if (updateModel) gameModel().updateModelMapFromTiles();
  centerTiles();
}

void BoardScreen::solvePreview() {
  // Pieces in the hand or on their way land first, which may already complete the puzzle and leave
  // nothing to solve.
  releaseAndLandAllPieces();
  if (gameModel().puzzleComplete()) return;
  // Keeps joinPieces from redrawing borders at every join. It is cleared again before
  // afterJigsawLanding, which plays no tone while it is set. That call is made by hand because the
  // joins here come from checkForAnswers and not from a landing.
  solving_ = true;
  solvePuzzle();
  checkForAnswers();
  Sounds::playSound(Sounds::OPEN_HINTS);
  tileViewUtils().updateAllTileBorders();
  solving_ = false;
  afterJigsawLanding();
}

// The camera

void BoardScreen::updateCameraMask() const {
  // The mask is set from the current game size before the zoom bounds are reset, so that the
  // bounds can follow it.
  CameraManager::MASK_WIDTH = Dimentions::GAME_WIDTH;
  CameraManager::MASK_HEIGHT = Dimentions::GAME_HEIGHT;
  cameraManager_->resetZoomScaleBounds();
}

void BoardScreen::zoomAndPanForResults(const engine::Rect& boundsToFitWithin, bool instant) {
  const engine::Point centre = tileViewUtils().getCenterOfAllTileViews();
  // Cuts a coordinate to a whole number of cells, so the moved ground still lines up with the
  // grid. With a cell of 30, 100 becomes 90 and -100 becomes -90, since fmod keeps the sign.
  const auto onGrid = [](double place) { return place - std::fmod(place, CELL_SIDE); };
  engine::Sprite& ground = *scene_->ground;
  ground.setPosition(onGrid(centre.x - ground.width() / 2), onGrid(centre.y - ground.height() / 2));
  if (isJigsaw()) {
    // A jigsaw is framed by the size of its answer, columns and rows times the cell, while a word
    // puzzle is framed by the outline of its tiles.
    cameraManager_->tweenForJigsawResults(gameModel().answerPuzzleCols() * CELL_SIDE,
                                          gameModel().answerPuzzleRows() * CELL_SIDE,
                                          boundsToFitWithin, centre);
  } else {
    cameraManager_->tweenForWordResults(boundsToFitWithin, centre,
                                        tileViewUtils().getTilesBoundingPollygon(), instant);
  }
}

double BoardScreen::getEffectiveHeaderHeight() const {
  const auto& mode = gameInitData_->activeGameMode;
  // A time limit calls for the header even where the configuration does without one. The mode may
  // be null, so it is tested first.
  const bool hasHeader = GameConfig::instance().usesHeader() || (mode && mode->hasTimeLimit());
  return hasHeader ? Dimentions::HEADER_HEIGHT : 0;
}

ScreenPadding BoardScreen::getScreenPadding() const { return {.top = getEffectiveHeaderHeight()}; }

void BoardScreen::adjustZoomAfterMatch(bool isLastJigsawPieces, bool forceUpdate) {
  const ScreenPadding padding = getScreenPadding();
  const auto isOff = [this] { return framing_->tilesAreOffScreen(getEffectiveHeaderHeight()); };
  // A jigsaw moves the camera when forced, when it would zoom in, or when the last two pieces are
  // off screen. A word puzzle does so while it is unfinished, background gestures are in use and
  // tiles are off screen; forceUpdate has no effect there. isOff stands last in both, so it is
  // worked out just when the other conditions leave it to decide.
  const bool update =
      isJigsaw() ? forceUpdate || framing_->wouldZoomIn(padding) || (isLastJigsawPieces && isOff())
                 : !gameModel().puzzleComplete() && shouldUseBgGestures() && isOff();
  if (update) framing_->driftToPieces(padding);
}

}  // namespace tarso

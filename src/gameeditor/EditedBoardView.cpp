/*
 * Runs the game view as an editor's board. The toolbar chosen in createEditorUI() decides whether
 * touches select tiles or move pieces, and whether answers count. admin_ exists only with the
 * admin toolbar, so the handlers test it before passing on what happened; its signals come back
 * here to save the puzzle, fit the board or offer hints. While other work runs, showUGCBusy() and
 * hideUGCBusy() hide or cover the board and share ugcBusy_.
 */
#include "gameeditor/EditedBoardView.h"

#include "appconfig/DevBuild.h"
#include "appearance/Dimentions.h"
#include "engine/base/Json.h"
#include "engine/motion/AnimationClock.h"
#include "game/GameInitData.h"
#include "game/builders/PuzzleBuilderJigsaw.h"
#include "game/models/LayoutSnapShot.h"
#include "game/play/PlayTable.h"
#include "game/play/TableTouches.h"
#include "gameeditor/AdminEditing.h"
#include "gameeditor/EditorUIAdmin.h"
#include "gameeditor/EditorUIUser.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "ports/BusyOverlay.h"
#include "screens/transit/BusyIndicatorDisplay.h"

namespace tarso {

using engine::make;

EditedBoardView::EditedBoardView(std::shared_ptr<GameInitData> gameInitData)
    : GameView(std::move(gameInitData)) {}

EditedBoardView::~EditedBoardView() = default;

PuzzleData_Classic& EditedBoardView::puzzle() const {
  // The cast is unchecked, so this is only for puzzles that are PuzzleData_Classic;
  // createEditorUI() tests for that before it makes the admin tools.
  return static_cast<PuzzleData_Classic&>(*gameInitData().puzzleData);
}

/// There are no tools for photos.
void EditedBoardView::createEditorUI() {
  const std::string& gameType = gameInitData().puzzleData->gameType;
  const bool isAdmin = DevBuild::instance().adminMode() &&
                       dynamic_cast<const PuzzleData_Classic*>(gameInitData().puzzleData.get());
  if (isAdmin)
    editorUI_ = make<EditorUIAdmin>(gameType);
  else
    editorUI_ = make<EditorUIUser>(gameType);
  addEditorUIListeners();
  gameHud().addChild(editorUI_);
  // Hidden until showBoard() brings board and toolbar up together.
  editorUI_->setVisible(false);
  if (!isAdmin) return;
  admin_ = make<AdminEditing>(table(), state(), *editorUI_);
  admin_->puzzleChanged.add(this, &EditedBoardView::savePuzzle);
  admin_->boardNeedsFitting.add(this, &EditedBoardView::fitEditedBoard);
  admin_->playing.add(this, &EditedBoardView::offerHints);
}

/// Without coins: there is nothing to pay for.
void EditedBoardView::initHeaderView(bool) { GameView::initHeaderView(false); }

/// Fingers on the ground move the camera. No player moves the pieces of his own solution.
void EditedBoardView::setupTouchHandlers() {
  if (admin_) {
    GameView::setupTouchHandlers();
    return table().utils().setSmallHitAreas(!editorUI_->shouldUseBigHitAreas());
  }
  touches().listenToGround();
  table().scene().layers->hitArea()->setTouchable(false);
  table().scene().draggingLayers->hitArea()->setTouchable(false);
}

void EditedBoardView::handleTileTouch(const std::shared_ptr<engine::Touch>& touch) {
  if (isBusy() || !state().isPlaying()) return;
  if (editorUI_->shouldSelectTiles()) return handleTouchAsSelect(*touch);
  // A tile is looked up only when a touch can pick one up. admin_ hears of it before GameView
  // handles the touch, so the tile is already known when its release is reported.
  const bool picksUp = touch->phase == engine::TouchPhase::Began && !table().pieces().isHandFull();
  const auto tileView = picksUp ? table().board().findTouchedTile(*touch) : nullptr;
  if (tileView && admin_) admin_->onTouched(*tileView);
  GameView::handleTileTouch(touch);
}

void EditedBoardView::handleTouchAsSelect(const engine::Touch& touch) {
  touches().forgetTaps();
  if (admin_) admin_->select(touch);
}

void EditedBoardView::handleTileRelease(TileView& tileView) {
  GameView::handleTileRelease(tileView);
  if (admin_) admin_->onReleased();
}

void EditedBoardView::handlePieceDroppedAndFinishedAnimating(
    const std::shared_ptr<PieceView>& pieceView) {
  GameView::handlePieceDroppedAndFinishedAnimating(pieceView);
  // Asked after GameView's part, which may have finished the puzzle.
  if (admin_ && !state().isFinished()) admin_->onLanded();
}

bool EditedBoardView::shouldCheckForAnswers() const { return editorUI_->shouldCheckForAnswers(); }

void EditedBoardView::onNewWordFound(const AnswerModels& newFoundWords,
                                     const Tiles& allTilesInFoundWords) {
  // Editing keeps the board solved for much of the time, which must not count as words found or,
  // below, as a puzzle completed.
  if (shouldCheckForAnswers()) GameView::onNewWordFound(newFoundWords, allTilesInFoundWords);
}

void EditedBoardView::onPuzzleComplete() {
  if (shouldCheckForAnswers() && state().isPlaying()) GameView::onPuzzleComplete();
}

void EditedBoardView::setStateFinished() {
  GameView::setStateFinished();
  editorUI_->setVisible(false);
}

void EditedBoardView::onResize() {
  GameView::onResize();
  editorUI_->onResize();
  placeBusyDisplay();
}

void EditedBoardView::onResizeAdjustZoom() {
  if (!state().is(GameStates::EDITOR_WIZARD)) return GameView::onResizeAdjustZoom();
  if (isBusy()) return fitBoard();       // it is seen while it is sent
  table().camera().zoomAndPanForClue();  // the ground alone, behind a question
}

ScreenPadding EditedBoardView::getScreenPadding() const {
  ScreenPadding padding = GameView::getScreenPadding();
  const ScreenPadding toolbar = editorUI_->getScreenPadding();
  // The toolbar's height is added only if the padding doesn't cover it yet. If the header were 50
  // high and the toolbar 30, a top padding of 50 would become 80, but one of 80 would stay.
  if (padding.top < Dimentions::HEADER_HEIGHT + toolbar.top) padding.top += toolbar.top;
  padding.right += toolbar.right;
  padding.bottom += toolbar.bottom;
  padding.left += toolbar.left;
  return padding;
}

void EditedBoardView::clearDelayedCalls() {
  GameView::clearDelayedCalls();
  // These delays are held under the table's utils, not under this view, so they are cancelled
  // separately.
  engine::AnimationClock::stage().cancelDelays(&table().utils());  // pieces that are yet to appear
}

// The board

void EditedBoardView::showBoard(bool isShown) {
  const BoardScene& scene = table().scene();
  isShown ? scene.layers->show() : scene.layers->hide();
  editorUI_->setVisible(isShown);
  // Hints are for trying the puzzle out, so a board that is hidden or being edited has none.
  if (admin_) offerHints(isShown && editorUI_->shouldCheckForAnswers());
}

void EditedBoardView::fitBoard() {
  table().framing().fitPieces(getScreenPadding(), CameraManager::Move::Instant);
}

void EditedBoardView::fitEditedBoard() {
  // An instant fit would cut the opening zoom short.
  if (state().isPlaying() && !table().camera().isZoomingToStart()) fitBoard();
}

void EditedBoardView::handleJigsawLayoutPress() {
  // Casting to a reference throws std::bad_cast if the builder is not for jigsaws.
  auto& builder = dynamic_cast<PuzzleBuilderJigsaw&>(table().board().builder());
  builder.generateJigsaw(gameInitData().activeGameMode.size);
  showSolution();
}

void EditedBoardView::showSolution() {
  table().unsolvePuzzle();  // which brings all pieces that come later in play
  table().solvePuzzle();
  // The camera is fitted to the solved pieces, so this comes after solving and before they are
  // shown one by one.
  table().utils().flattenAllPieceViews();
  fitBoard();
  staggerShowPiecesForGameStart(0);
}

// The puzzle that is saved

std::shared_ptr<PuzzleData_Classic> EditedBoardView::createPuzzleDataForSaving() {
  table().model().clearFoundAnswers();
  const auto copy = std::static_pointer_cast<PuzzleData_Classic>(puzzle().clone());
  // If no groups come back, the copy is left with none instead of the old ones.
  copy->tileGroups.clear();
  if (const auto groups = getTileGroupsArrayForSaving(true)) {
    copy->tileGroups.assign(groups->begin(), groups->end());
  }
  // This updates puzzle(), not the copy made above, so the flag is carried over afterwards.
  table().board().builder().updatePuzzleDataIsLarge();
  copy->isLarge = puzzle().isLarge;
  puzzle().tileGroups = copy->tileGroups;  // all that the next launch of this puzzle has
  return copy;
}

std::optional<engine::Json> EditedBoardView::getTileGroupsArrayForSaving(
    bool inUnsolvedState) const {
  GameModel& model = table().model();
  // Normalising changes coordinates for the saved form only. The snapshot brings back the layout
  // on screen, and the map is rebuilt to match it.
  const LayoutSnapShot asShown(model.tileGroups());
  model.normaliseCoords();
  model.normalisePuzzleAnswerCoords();
  model.normaliseStartingCoords();
  auto groups = GameView::getTileGroupsArrayForSaving(inUnsolvedState);
  table().utils().restoreLayout(asShown);
  model.updateModelMapFromTiles();
  return groups;
}

void EditedBoardView::savePuzzle() {
  // Made for UGC puzzles too, though not dispatched, because it also brings the groups in puzzle()
  // up to date.
  const auto copy = createPuzzleDataForSaving();
  if (!gameInitData().isUGCPuzzle) savePuzzleSignal.dispatch(copy);
}

// While something takes its time

void EditedBoardView::showUGCBusy(Busy work) {
  // Otherwise pieces still waiting to appear would turn up on a board that is hidden below.
  clearDelayedCalls();
  ugcBusy_ = work;
  if (work == Busy::Uploading) {
    table().utils().showAllPieces();  // some were yet to appear
    return BusyOverlay::instance().show({.showBlackScreen = true});
  }
  table().utils().hideAllPieces();
  // Made on first use and kept; later calls only show it again.
  if (!ugcSpinny_) {
    ugcSpinny_ = gameHud().addChild(make<BusyIndicatorDisplay>(
        BusyIndicatorDisplay::Options{.showBackground = false, .center = false}));
    ugcSpinny_->setTouchable(false);
  }
  ugcSpinny_->setVisible(true);
  placeBusyDisplay();
  editorUI_->showUGCBusy();
}

void EditedBoardView::placeBusyDisplay() {
  if (!ugcSpinny_) return;
  const ScreenPadding padding = getScreenPadding();
  // The middle of what the padding leaves free: with a width of 400 and 100 taken on the right, x
  // is (0 + 400 - 100) / 2 = 150.
  ugcSpinny_->setPosition((padding.left + Dimentions::GAME_WIDTH - padding.right) / 2,
                          (padding.top + Dimentions::GAME_HEIGHT - padding.bottom) / 2);
}

void EditedBoardView::hideUGCBusy() {
  // The state is reset at once, so a second call finds Busy::No and does nothing.
  const Busy work = std::exchange(ugcBusy_, Busy::No);
  if (work == Busy::Uploading) return BusyOverlay::instance().hide();
  if (work == Busy::No) return;
  ugcSpinny_->setVisible(false);
  editorUI_->hideUGCBusy();
  // Hidden once more, so that pieces made or shown during the work also wait for the staggered
  // return.
  table().utils().hideAllPieces();
  engine::delay(SECONDS_UNTIL_PIECES_RETURN, this, [this] { staggerShowPiecesForGameStart(0); });
}

void EditedBoardView::destroy() {
  // The overlay is no child of this view and would otherwise stay up after it is gone.
  if (ugcBusy_ == Busy::Uploading) BusyOverlay::instance().hide();
  GameView::destroy();
}

}  // namespace tarso

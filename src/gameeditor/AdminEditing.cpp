/*
 * Turns the toolbar's signals and the fingers' touches into changes of the edited board. init()
 * connects everything; from then on a change of mode runs leave() for the old one and enter() for
 * the new one, while the tools hand the selected tiles or the last touched one to BoardEditing.
 * What BoardEditing achieves comes back as puzzleChanged, or as a dialog when it finds no layout.
 * Several tools first land the pieces in motion, because BoardEditing needs a board with none.
 */
#include "gameeditor/AdminEditing.h"

#include <cmath>

#include "engine/display/Touch.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/play/PlayState.h"
#include "game/play/PlayTable.h"
#include "game/views/TileView.h"
#include "gameeditor/EditModes.h"
#include "gameeditor/EditorUIBase.h"
#include "gameeditor/HerringFinder.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

namespace {

/// Of the screen: new tiles appear there, clear of the toolbar.
constexpr engine::Point TYPING_PLACE = {100, 130};

void tell(const std::string& title, const std::string& body, const char* button) {
  PopupManager::instance().showDialog(title, body, ButtonData::listFromLabels({button}));
}

}  // namespace

AdminEditing::AdminEditing(PlayTable& table, const PlayState& state, EditorUIBase& toolbar)
    : table_(table),
      state_(state),
      toolbar_(toolbar),
      board_(engine::make<BoardEditing>(table)),
      selection_(engine::make<TileSelection>(table.model())) {}

void AdminEditing::init() {
  Object::init();
  // A new layout is what makes the puzzle worth saving, so the tools below needn't ask for it
  // themselves.
  board_->layoutMade.add(this, [this] { puzzleChanged.dispatch(); });
  board_->noRoomForLayout.add(this, &AdminEditing::refuseLayout);
  selection_->changed.add(&toolbar_, &EditorUIBase::onSelectedTilesChanged);
  // The highlight belongs to the groups as they were when the herring was found.
  table_.board().builder().groupsUpdated.add(this, &AdminEditing::hideHerring);

  toolbar_.editModeEndingSignal.add(this, [this] { table_.pieces().releaseAndLandAllPieces(); });
  toolbar_.editModeChangedSignal.add(this, &AdminEditing::changeMode);
  toolbar_.groupSelectedSignal.add(this, &AdminEditing::group);
  toolbar_.mergeSelectedSignal.add(this, &AdminEditing::merge);
  toolbar_.trashLastTileGroup.add(this, &AdminEditing::trash);
  toolbar_.breakLastTileGroup.add(this, &AdminEditing::separate);
  // BoardEditing::groupStrays() takes the board as it lies for the solution, so what is still in
  // motion has to land first.
  toolbar_.groupStraysPressed.add(this, [this] {
    table_.pieces().releaseAndLandAllPieces();
    board_->groupStrays();
  });
  toolbar_.quickSliceSignal.add(this, &AdminEditing::slice);
  toolbar_.mixPressed.add(this, &AdminEditing::scatter);
  toolbar_.findHerringsWithIPS.add(this, &AdminEditing::findHerrings);
  toolbar_.keyboardAddSignal.add(
      this, [this](const std::shared_ptr<TileModel>& tile, bool downwards, double, double) {
        table_.pieces().releaseAndLandAllPieces();
        board_->add(tile, TYPING_PLACE, downwards);
      });
}

// Modes

void AdminEditing::changeMode(const std::string& old, const std::string& mode) {
  if (old == mode || state_.isFinished()) return;
  // The order matters: leaving EDIT_ADV can turn the board as it lies into the solution. If
  // enter() had already moved the pieces to their starts, those would become the solution instead.
  leave(old);
  enter(mode);
  // Only the preview goes without small hit areas. Areas and borders are renewed last, when
  // leave() and enter() have settled groups and places.
  table_.utils().setSmallHitAreas(mode != EditModes::PREVIEWING);
  table_.utils().updateAllHitAreas();
  table_.utils().updateAllTileBorders(true, true);
  boardNeedsFitting.dispatch();
}

void AdminEditing::leave(const std::string& mode) {
  selection_->clear();
  hideHerring();
  if (mode == EditModes::PREVIEWING) {
    playing.dispatch(false);
    // Trial play may have joined groups into larger pieces, while BoardEditing needs every group
    // alone in its piece.
    table_.model().tileGroupManager().separateAllPieces();
  } else if (mode == EditModes::EDIT_ADV && !table_.model().getStrayTiles().empty()) {
    board_->groupStrays();
  }
}

void AdminEditing::enter(const std::string& mode) {
  // Both modes show the pieces at their starts, but only the preview is play: EDIT_LAYOUT
  // dispatches false here. All other modes work on the solved board.
  if (mode == EditModes::PREVIEWING || mode == EditModes::EDIT_LAYOUT) {
    table_.unsolvePuzzle();
    playing.dispatch(mode == EditModes::PREVIEWING);
    return;
  }
  table_.solvePuzzle();
  // The cast gives null for any other kind of builder. On an empty board the answers are left as
  // they are.
  auto* words = dynamic_cast<PuzzleBuilderWord*>(&table_.board().builder());
  if (words && !table_.model().tiles().empty()) words->updatePuzzleDataAnswersFromGameModel();
}

bool AdminEditing::tidyUp() {
  table_.pieces().releaseAndLandAllPieces();
  // Asked only now, since the landing above can change the answer.
  if (state_.isFinished()) return false;
  if (toolbar_.shouldCheckForAnswers()) table_.unsolvePuzzle();
  return true;
}

// Fingers and pieces

void AdminEditing::select(const engine::Touch& touch) {
  // A stroke starts with Began and goes on with Moved; the other phases leave selection and
  // highlight alone. The selection is told which of the two it gets.
  const bool hasJustBegun = touch.phase == engine::TouchPhase::Began;
  if (!hasJustBegun && touch.phase != engine::TouchPhase::Moved) return;
  hideHerring();
  const engine::Point point = touch.positionIn(*table_.scene().layers->hitArea());
  selection_->touch(table_.utils().getCoordsFromPos(point.x, point.y, true), hasJustBegun);
}

void AdminEditing::onTouched(const TileView& tileView) {
  // Shared ownership keeps the tile valid for trash() and separate(), which may run much later.
  lastTouched_ = engine::share(&tileView.tileModel());
}

void AdminEditing::onReleased() {
  // The selection grows from the one touched tile to its whole piece, so that a tool works on all
  // of it.
  if (!toolbar_.shouldSelectGroupOnRelease() || !lastTouched_ || !lastTouched_->piece()) return;
  selection_->select(lastTouched_->piece()->getTileModels());
}

/// Pieces that are still in motion have no cell. The last to land settles it for all.
void AdminEditing::onLanded() {
  // During a trial, moving pieces is play and must change neither the solution nor the starts.
  if (table_.pieces().isAny() || toolbar_.shouldCheckForAnswers()) return;
  // Where whole groups are selected on release, the moved pieces form a new solution. Otherwise,
  // unless single tiles are picked, their resting places become the new starts.
  if (toolbar_.shouldSelectGroupOnRelease())
    board_->adoptBoard();
  else if (!toolbar_.shouldSelectTiles())
    board_->startFromHere();
}

// Drops whatever refers to the present tiles or groups. slice() needs this as well, because it
// cuts the groups anew.
void AdminEditing::letGo() {
  selection_->clear();
  lastTouched_ = nullptr;
  hideHerring();
}

// Tools

void AdminEditing::group() {
  // A copy, because the selection is cleared before the tiles are used.
  const Tiles tiles = selection_->tiles();
  selection_->clear();
  board_->group(tiles);
}

void AdminEditing::merge() {
  const Tiles tiles = selection_->tiles();
  selection_->clear();
  board_->merge(tiles);
}

void AdminEditing::trash() {
  table_.pieces().releaseAndLandAllPieces();
  selection_->clear();
  // Without a tile or group nothing is removed, so there is no sound; the call below then still
  // renews solution and layout.
  if (lastTouched_ && lastTouched_->tileGroup()) Sounds::playSound(Sounds::FORWARD);
  board_->trashGroupOf(lastTouched_.get());
  boardNeedsFitting.dispatch();
}

void AdminEditing::separate() {
  table_.pieces().releaseAndLandAllPieces();
  selection_->clear();
  // The tile is forgotten as it is used: a second press without a new touch in between separates
  // nothing.
  if (const auto tile = std::exchange(lastTouched_, nullptr)) board_->separateGroupOf(*tile);
}

void AdminEditing::slice(int groupSize) {
  letGo();
  table_.board().builder().reslicePuzzleFast(groupSize);
  finishSlicing();
}

void AdminEditing::scatter() {
  table_.pieces().releaseAndLandAllPieces();
  // If no layout is found, BoardEditing puts the pieces back and refuseLayout() says so; the
  // puzzle is shown unsolved in either case.
  board_->makeStartingLayout(true);
  table_.unsolvePuzzle();
  boardNeedsFitting.dispatch();
}

void AdminEditing::finishSlicing() {
  // The starts are sought first and leave the pieces in place; solvePuzzle() then shows the new
  // cut as the solution.
  board_->makeStartingLayout();
  table_.solvePuzzle();
  table_.utils().updateAllTileBorders(true, true);
  boardNeedsFitting.dispatch();
}

void AdminEditing::refuseLayout() const {
  PopupManager::instance().showDialog(
      "ERROR", "Unable to Find Valid Valid Layout.. This Puzzle needs more space",
      ButtonData::OK());
}

// False solutions

void AdminEditing::findHerrings() {
  selection_->clear();
  hideHerring();
  const auto herrings = HerringFinder::getHerrings(table_.model().tileGroups(), true);
  if (herrings.empty()) {
    Sounds::playSound(Sounds::SHOW_HINT_2);
    return tell("NO HERRINGS FOUND", " ", "Nice");
  }
  const Herring& worst = herrings.front();
  // Both lists run in parallel. If the herring has tiles A, B where the solution has A, C, then A
  // is lit as common to both, B as misplaced, and C as well, since it belongs where B is.
  for (std::size_t i = 0; i < worst.getTiles().size(); ++i) {
    const auto& tile = worst.getTiles()[i];
    const auto& solution = worst.getSolutionTiles()[i];
    TileView::of(*tile)->hiLightAsHerring(tile == solution);
    if (tile != solution) TileView::of(*solution)->hiLightAsHerring();
  }
  isHerringShown_ = true;
  const std::size_t count = herrings.size();
  // Only the first herring is lit and named, but all are counted: three give "3 HERRINGS FOUND".
  tell(count == 1 ? "HERRING FOUND" : std::to_string(count) + " HERRINGS FOUND", worst.getName(),
       "Ok");
}

void AdminEditing::hideHerring() {
  // Testing and clearing the flag in one step makes needless calls cheap; select() calls this for
  // each movement of a finger. The lit tiles aren't remembered, so all are reset.
  if (!std::exchange(isHerringShown_, false)) return;
  for (const auto& tileView : table_.board().tileViews()) tileView->unHiLightAsHint();
}

}  // namespace tarso

#include "game/play/PieceModifyer.h"

#include "game/views/PieceView.h"
#include "game/views/SelectionTypes.h"

namespace tarso {
namespace {

/// With the copy that looks for a place while the piece is held.
template <class Change>
void changeWithGuide(const PieceView& pieceView, Change change) {
  change(pieceView.model());
  if (PieceModel* guide = pieceView.model().dropGuideClone()) change(*guide);
}

}  // namespace

std::string_view PieceModifyer::getSelectionType() const {
  if (gameMode_.rotation && gameMode_.mirroring) return SelectionTypes::MIXED;
  return gameMode_.mirroring ? SelectionTypes::MIRROR : SelectionTypes::ROTATION;
}

void PieceModifyer::selectPieceView(const std::shared_ptr<PieceView>& pieceView) {
  deselect();
  selectedPieceView_ = pieceView;
  pieceView->selectTiles(true, getSelectionType());
}

void PieceModifyer::deselect() {
  if (selectedPieceView_) std::exchange(selectedPieceView_, nullptr)->selectTiles(false);
}

void PieceModifyer::rotateSelected() const {
  if (!selectedPieceView_) return;
  changeWithGuide(*selectedPieceView_, [](PieceModel& piece) { piece.rotate(); });
}

void PieceModifyer::flipSelected() const {
  if (!selectedPieceView_) return;
  changeWithGuide(*selectedPieceView_, [](PieceModel& piece) { piece.flip(); });
}

void PieceModifyer::applyAForcedModification(PieceModel& piece, const GameMode& gameMode) {
  if (gameMode.rotation) piece.modification().rotationIndex = 3;
  if (gameMode.mirroring) piece.modification().flipped = true;
}

}  // namespace tarso

#pragma once

#include <memory>
#include <string_view>

#include "gamemodes/GameMode.h"

namespace tarso {

class PieceModel;
class PieceView;

/// The one selected piece of a jigsaw whose pieces can be turned or mirrored. It changes what the
/// piece is to be like; the piece's view turns to that while it settles, or in the hand.
class PieceModifyer {
 public:
  explicit PieceModifyer(GameMode gameMode) : gameMode_(std::move(gameMode)) {}

  bool shouldSelect() const { return gameMode_.usesSelection; }
  /// One of SelectionTypes, by what the mode allows.
  std::string_view getSelectionType() const;

  /// In place of the piece that was selected.
  void selectPieceView(const std::shared_ptr<PieceView>& pieceView);
  /// Before the piece is joined to others, which takes its tiles.
  void deselect();
  /// Null for none.
  const std::shared_ptr<PieceView>& selectedPieceView() const { return selectedPieceView_; }

  // Nothing without a selected piece.
  void rotateSelected() const;  ///< a quarter turn clockwise
  void flipSelected() const;

  /// So that the first piece of a game shows what is to be done.
  static void applyAForcedModification(PieceModel& piece, const GameMode& gameMode);

 private:
  const GameMode gameMode_;
  std::shared_ptr<PieceView> selectedPieceView_;
};

}  // namespace tarso

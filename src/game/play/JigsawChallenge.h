#pragma once

#include "game/play/PieceModifyer.h"
#include "game/play/PuzzleInPlay.h"
#include "game/views/PieceView.h"

namespace tarso {

class HintSystemJigsaw;
class PuzzleBuilderJigsaw;

/// What makes a jigsaw a challenge: pieces that come into play a few at a time, that have to be
/// turned or mirrored, and a countdown.
class JigsawChallenge : public engine::Object {
 public:
  JigsawChallenge(PuzzleInPlay puzzle, std::shared_ptr<HintSystemJigsaw> hintSystem);

  /// The first pieces, where some wait off the board. Needs the board as it was left.
  void startDripFeedingIfNeeded();
  void onGameStart();

  /// Before pieces are joined.
  void deselectPiece() { pieceModifier_.deselect(); }
  /// Once for each landing that joined pieces, unless it was the last. True when more pieces came
  /// into play.
  bool onPiecesJoined();

  /// Pieces come into play one by one, each with a landing of its own.
  bool isFeeding() const { return feeding_; }
  /// All that still wait.
  void feedAll();

  /// Popups and the countdown go on without it.
  void destroy() { markDestroyed(); }

 protected:
  void init() override;

 private:
  PuzzleBuilderJigsaw& builder() const;

  std::shared_ptr<PieceView> dripFeedNextPiece();
  PieceViews feed(int count);
  bool isPortionDue() const;
  /// Shows what it feeds; false when nothing came.
  bool finishPortion();
  void updateEdgeHintEligibility() const;
  void showWaitingHint();

  void onPickedUp(const std::shared_ptr<PieceView>& pieceView);
  void modifySelectedPiece(void (PieceModifyer::*change)() const);

  void runCountdown() const;
  void handleCountdownTimerFinished();
  void showOutOfTimeDialog();

  const PuzzleInPlay puzzle_;
  const std::shared_ptr<HintSystemJigsaw> hintSystem_;
  PieceModifyer pieceModifier_;
  std::shared_ptr<PieceModel> firstPiece_;  // that was fed; empty once it was joined
  bool feeding_ = false;
  bool hintWaits_;  // until there are borders to show
};

}  // namespace tarso

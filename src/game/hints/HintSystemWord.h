#pragma once

#include "engine/geometry/Point.h"
#include "game/hints/HintStatus.h"
#include "game/hints/HintSystem.h"

namespace tarso {

/// The hints of word puzzles: the next answer, piece by piece or whole, and a mystery clue. While
/// an answer is half told, a single button for its next piece stands in the column.
class HintSystemWord : public HintSystem {
 public:
  using HintSystem::HintSystem;

  engine::Signal<> askAFriendSignal;
  engine::Signal<engine::Point> revealMysteryClueSignal;  ///< where the finger was, on the stage
  // Pieces of the hint word: those that are known, and how many are to be.
  engine::Signal<int> revealWholeAnswerSignal;
  engine::Signal<int, int> revealPartialAnswerSignal;

  const HintStatus& hintStatus() const override { return status_; }

  void setMysteryClueRevealed() { status_.mysteryClueRevealed = true; }

  bool isCurrentHintWordFound() const;
  /// To be called then, before the model's hint word is cleared.
  void onSolveWordAnswer();

  void onResize() override;

 protected:
  void initButtons() override;
  void enterButtonsNormal(double delay = 0) override;
  void handleHintPress() override;
  std::shared_ptr<HintMenu> createHintMenu() override;
  bool canShowHintButtonNow() const override { return !status_.showingPartialAnswer; }

 private:
  void initAnotherHintButton();
  void enterButtonsAnother();
  void revealWholeAnswer();
  void revealAnotherPiece();

  HintStatusWord status_;
  std::shared_ptr<HintButton> anotherHintButton_;  // or none
};

}  // namespace tarso

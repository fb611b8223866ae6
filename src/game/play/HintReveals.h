#pragma once

#include "engine/base/Signal.h"
#include "engine/geometry/Point.h"
#include "game/play/PuzzleInPlay.h"

namespace engine {
class Sprite;
}

namespace tarso {

class HintSystem;
class HintSystemJigsaw;
class HintSystemWord;
class HintWordView;

/// Shows what the player's hints tell: the clue in the header, an answer in a strip below it and on
/// the board, the edges of a jigsaw.
class HintReveals : public engine::Object {
 public:
  /// `hud` takes the strip; it must live as long.
  HintReveals(PuzzleInPlay puzzle, std::shared_ptr<HintSystem> hintSystem, engine::Sprite& hud);
  ~HintReveals() override;

  engine::Signal<> askAFriendSignal;
  engine::Signal<> boardNeedsFitting;  ///< there is less room for it now
  engine::Signal<> saveNeeded;         ///< what was paid for must not be paid for again

  /// How much of the board the strip covers, below the header.
  double coveredHeight() const;
  void onResize();

  /// Words were joined: perhaps that of the hint.
  void onWordsFound();
  /// The puzzle is over, or a hint word is found.
  void removeHintWord();
  void destroy();

 protected:
  void init() override;

 private:
  void listenToWords();
  void listenToJigsaw();
  void handleHintPress();
  void revealMysteryClue(engine::Point from);
  void revealWholeAnswer(int alreadyRevealed);
  void revealAnswer(int alreadyRevealed, int toReveal);
  void enterHintWord(bool isFirst);
  void revealEdges();
  static void countHint();

  const PuzzleInPlay puzzle_;
  const std::shared_ptr<HintSystem> hintSystem_;
  // The same, or null.
  const std::shared_ptr<HintSystemWord> words_;
  const std::shared_ptr<HintSystemJigsaw> jigsaw_;
  engine::Sprite& hud_;
  std::shared_ptr<HintWordView> hintWord_;  // while a word is told
};

}  // namespace tarso

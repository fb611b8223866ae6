#pragma once

#include "game/models/AnswerModel.h"

namespace engine {
class Sprite;
}

namespace tarso {

/// How the board answers to what was laid on it.
struct AnswerEffects {
  /// Right words turn to white light, which runs on into neighbouring tiles of `tilesInFoundWords`,
  /// in the middle of a ring. False solutions are marked with the answer that they imitate, and
  /// heard when no right word was found. `layer` lies in board points.
  static void answerTo(const AnswerModels& newFoundWords, const Tiles& tilesInFoundWords,
                       engine::Sprite& layer);

  /// The higher, the more of the puzzle is done (0 to 1).
  static void playRisingTone(double done);
};

}  // namespace tarso

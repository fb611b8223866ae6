#pragma once

#include "game/models/AnswerModel.h"

namespace engine {
class Sprite;
}

namespace tarso {

/// How the board answers to what was laid on it.
struct AnswerEffects {
  /// The word turns to white light, which runs on into neighbouring tiles of `tilesInFoundWords`.
  static void shine(const AnswerModel& word, const Tiles& tilesInFoundWords);
  /// Around the middle of the word; `layer` lies in board points.
  static void openRing(engine::Sprite& layer, const AnswerModel& word);
  /// The false solution, and the answer that it imitates.
  static void markHerring(const AnswerModel& herring);

  /// The higher, the more of the puzzle is done (0 to 1).
  static void playRisingTone(double done);
};

}  // namespace tarso

#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "game/play/PuzzleInPlay.h"

namespace tarso {

/// Lets the player rate a puzzle that another player made.
class PuzzleRating : public engine::Object {
 public:
  /// What follows the popup, when it has gone. Without a connection the player is told so and
  /// nothing follows.
  struct Then {
    engine::Callback<> rated = {};
    engine::Callback<> cancelled = {};
    engine::Callback<> skipped = {};  ///< with one, the popup offers not to rate
  };

  explicit PuzzleRating(std::shared_ptr<GameInitData> launch) : launch_(std::move(launch)) {}

  void showRatingsDialog(const Then& then);

 private:
  void showRater(const Then& then);
  void ratePuzzle(int enjoyment, int weighting, const std::string& privacy) const;
  static void close(const char* sound, const engine::Callback<>& then);

  const std::shared_ptr<GameInitData> launch_;
};

}  // namespace tarso

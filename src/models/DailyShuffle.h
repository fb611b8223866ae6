#pragma once

#include <string>

#include "engine/base/Object.h"

namespace tarso {

/// The puzzles of other players that were drawn for this one.
class DailyShuffle : public engine::Object {
 public:
  static DailyShuffle& instance();

  virtual void startDailyShufflePuzzle(const std::string& /*code*/, const std::string& /*clue*/,
                                       const std::string& /*gameModeCode*/,
                                       const std::string& /*referer*/) {}
  /// The latest one can't be played.
  virtual void abandonLatestPuzzle() {}
};

}  // namespace tarso

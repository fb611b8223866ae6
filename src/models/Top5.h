#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"

namespace tarso {

class PuzzleData;

/// The best puzzles of players, which the news announce.
class Top5 : public engine::Object {
 public:
  static Top5& instance();

  /// Empty until the news were read.
  std::vector<std::shared_ptr<PuzzleData>> puzzles;

  /// Puts the puzzles of such a list of objects in the place of the earlier ones.
  void parseTop5PuzzleData(const engine::Json& list);

  /// Here, or as a puzzle of DailyShuffle.
  bool hasCompletedPuzzle(const std::string& code) const;
  bool hasCompletedAnyPuzzles() const;
  void completePuzzleWithCode(const std::string& code);
};

}  // namespace tarso

#pragma once

#include "models/puzzles/PuzzleDataParser.h"

namespace tarso {

/// The jigsaw edition's form of puzzles: with region, game modes and captions.
class PuzzleDataParser_MQ : public PuzzleDataParser {
 public:
  /// The mode that stands behind the seven characters of a puzzle's code, as a list of one mode
  /// object; empty when nothing stands there.
  static std::vector<engine::Json> generateGameModesFromPuzzleCode(std::string_view fullCode);

 protected:
  void read(const engine::Json& object, PuzzleData& puzzle) const override;
  void write(const PuzzleData& puzzle, engine::Json& object) const override;
};

}  // namespace tarso

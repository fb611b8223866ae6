#pragma once

#include "models/puzzles/PuzzleDataParser.h"

namespace tarso {

/// The word editions' form of puzzles: with clue, answers and the grid of jigsaws.
class PuzzleDataParser_Classic : public PuzzleDataParser {
 public:
  /// The word editions' puzzles have one mode, and no code for it.
  std::string getGameModeCode(std::string_view type, int size) const override;

  /// The puzzle in the form that designers copy from the game, with its labels. Also moves the
  /// puzzle's own tile groups, so that start and answer together begin at row and column 0.
  engine::Json serialiseForPocko(PuzzleData& puzzle, const std::vector<std::string>& tags) const;

 protected:
  void read(const engine::Json& object, PuzzleData& puzzle) const override;
  void write(const PuzzleData& puzzle, engine::Json& object) const override;
  engine::Json getSerialisedCreator(const PuzzleData& puzzle) const override;
};

}  // namespace tarso

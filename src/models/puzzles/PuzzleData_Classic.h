#pragma once

#include <array>

#include "models/puzzles/PuzzleData.h"

namespace tarso {

/// A puzzle of the word editions: a word puzzle, or a jigsaw cut into a grid.
class PuzzleData_Classic : public PuzzleData {
 public:
  static constexpr char KTQ_HASHTAG[] = "trelva";  ///< the editor adds it beside a theme's tag
  static constexpr std::array KTQ_THEME_HASHTAGS = {"animals", "travel", "planetearth", "humanity",
                                                    "science"};

  PuzzleData_Classic();

  std::string clue;             ///< a mystery clue is held as MysteryClueUtils encodes it
  std::string clueTextureName;  ///< picture clue, in lower case
  std::string creatorFrom;      ///< the maker's place
  double difficulty = 0;
  std::vector<std::string> answers;
  int puzzleCols = -1;  ///< grid of a jigsaw; -1 for none
  int puzzleRows = -1;

 protected:
  std::shared_ptr<PuzzleData> copy() const override;
};

}  // namespace tarso

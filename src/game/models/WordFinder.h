#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "game/models/AnswerModel.h"
#include "game/models/ModelMap.h"

namespace tarso {

/// Reads the lines of tiles on a map and finds words in them.
///
/// A word is given tile by tile, since a tile of a damaged file may spell nothing or several
/// letters. What is returned stays valid until the next search: the buffers are kept, so that
/// judging a drop costs no allocations.
class WordFinder {
 public:
  using Letters = std::vector<std::string>;  ///< what each tile spells

  struct Line {
    Orientation orientation;
    std::span<TileModel* const> tiles;
  };
  struct Word {
    Orientation orientation;
    std::span<TileModel* const> tiles;
    bool isRight = false;  ///< as the caller judges it
  };
  using Judge = std::function<bool(const Word&)>;

  /// Every straight line of two or more touching tiles: by its first cell row by row, the one
  /// across before the one down.
  const std::vector<Line>& findLines(const ModelMap& map);

  /// Where the words stand in the lines. A right one always counts; any other only if its line does
  /// not go on in one of its own groups, and if it is longer than the words that it overlaps.
  const std::vector<Word>& findWords(const ModelMap& map, const std::vector<Letters>& words,
                                     const Judge& isRight);

 private:
  void addLine(const ModelMap& map, const Coords& start, Orientation orientation);
  void addWordsIn(const Line& line, const std::vector<Letters>& words, const Judge& isRight);
  void dropOverlappingWords();

  std::vector<TileModel*> lineTiles_;  // line after line
  std::vector<Line> lines_;
  std::vector<Word> words_;
};

}  // namespace tarso

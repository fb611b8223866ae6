/*
 * Scans a map for runs of touching tiles and searches them for given words. The lines are copied
 * into one tile buffer, matches become spans of that buffer, and clashing matches are then weeded
 * out. A tile that lies in both an across and a down line is stored twice, so comparing addresses
 * tells real overlaps from mere crossings.
 */
#include "game/models/WordFinder.h"

#include <algorithm>

namespace tarso {
namespace {

bool hasGroupOf(std::span<TileModel* const> tiles, const TileModel* tile) {
  return std::any_of(tiles.begin(), tiles.end(), [tile](const TileModel* own) {
    return own->tileGroup() == tile->tileGroup();
  });
}

/// Both lie in the buffer of all lines, so two words share a tile of one line where they overlap.
bool overlap(std::span<TileModel* const> one, std::span<TileModel* const> other) {
  // Spans are half open: tiles 0 to 2 and tiles 3 to 5 touch but do not overlap.
  return one.data() < other.data() + other.size() && other.data() < one.data() + one.size();
}

/// A false word that holds more than a right one is worth telling, though both use some tiles.
bool bothCount(const WordFinder::Word& one, const WordFinder::Word& other) {
  if (!overlap(one.tiles, other.tiles)) return true;
  // Two overlapping words of the same kind cannot both stay. A right word of three tiles and a
  // false one of five can, but a false one of three gives way.
  if (one.isRight == other.isRight) return false;
  return one.isRight ? one.tiles.size() < other.tiles.size()
                     : one.tiles.size() > other.tiles.size();
}

bool outranks(const WordFinder::Word& one, const WordFinder::Word& other) {
  return one.isRight == other.isRight ? one.tiles.size() > other.tiles.size() : one.isRight;
}

}  // namespace

const std::vector<WordFinder::Line>& WordFinder::findLines(const ModelMap& map) {
  lines_.clear();
  lineTiles_.clear();
  // A tile lies in two lines at most. The buffer must not move: the lines point into it.
  lineTiles_.reserve(2 * static_cast<std::size_t>(map.rows()) * map.cols());
  const CellRect bounds = map.getOccupiedBounds();
  for (int row = bounds.y; row <= bounds.y + bounds.height; ++row) {
    for (int col = bounds.x; col <= bounds.x + bounds.width; ++col) {
      const Coords cell(row, col);
      if (!map.hasTileAt(cell)) continue;
      // A line starts where the cell before it is blank, so its later tiles do not start it again.
      // A tile with nothing after it makes no line.
      if (map.isBlankAt(cell.left()) && map.hasTileAt(cell.right())) {
        addLine(map, cell, Orientation::Horizontal);
      }
      if (map.isBlankAt(cell.above()) && map.hasTileAt(cell.below())) {
        addLine(map, cell, Orientation::Vertical);
      }
    }
  }
  return lines_;
}

void WordFinder::addLine(const ModelMap& map, const Coords& start, Orientation orientation) {
  const std::size_t first = lineTiles_.size();
  Coords cell = start;
  while (TileModel* tile = map.getTileAt(cell)) {
    lineTiles_.push_back(tile);
    cell = orientation == Orientation::Horizontal ? cell.right() : cell.below();
  }
  lines_.push_back({orientation, std::span(lineTiles_).subspan(first)});
}

const std::vector<WordFinder::Word>& WordFinder::findWords(const ModelMap& map,
                                                           const std::vector<Letters>& words,
                                                           const Judge& isRight) {
  words_.clear();
  for (const Line& line : findLines(map)) addWordsIn(line, words, isRight);
  dropOverlappingWords();
  return words_;
}

void WordFinder::addWordsIn(const Line& line, const std::vector<Letters>& words,
                            const Judge& isRight) {
  const auto spells = [](const TileModel* tile, const std::string& letter) {
    return tile->letter() == letter;
  };
  for (const Letters& letters : words) {
    if (letters.empty()) continue;
    const auto length = static_cast<std::ptrdiff_t>(letters.size());
    // Moves on by one tile after a hit, not by the word's length, so ANA is found in ANANA at both
    // 0 and 2.
    for (auto start = line.tiles.begin();; ++start) {
      start = std::search(start, line.tiles.end(), letters.begin(), letters.end(), spells);
      if (start == line.tiles.end()) break;
      const auto end = start + length;
      Word word{line.orientation, {start, end}};
      word.isRight = isRight(word);
      // CAT in the line CATS is left out when S shares a group with one of its tiles, unless the
      // judge calls it right.
      const bool ownGroupGoesOn =
          (start != line.tiles.begin() && hasGroupOf(word.tiles, *(start - 1))) ||
          (end != line.tiles.end() && hasGroupOf(word.tiles, *end));
      if (word.isRight || !ownGroupGoesOn) words_.push_back(word);
    }
  }
}

// Compares each word with those after it. When the earlier one is removed, the next slides into
// its index, so that index is not advanced. Of two overlapping words equal in kind and length the
// later stays, as neither outranks the other.
void WordFinder::dropOverlappingWords() {
  for (std::size_t one = 0; one < words_.size();) {
    bool stays = true;
    for (std::size_t other = one + 1; stays && other < words_.size();) {
      if (bothCount(words_[one], words_[other])) {
        ++other;
      } else if (outranks(words_[one], words_[other])) {
        words_.erase(words_.begin() + static_cast<std::ptrdiff_t>(other));
      } else {
        words_.erase(words_.begin() + static_cast<std::ptrdiff_t>(one));
        stays = false;
      }
    }
    if (stays) ++one;
  }
}

}  // namespace tarso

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
  return one.data() < other.data() + other.size() && other.data() < one.data() + one.size();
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
                                                           const std::vector<Letters>& words) {
  words_.clear();
  for (const Line& line : findLines(map)) addWordsIn(line, words);
  dropOverlappingWords();
  return words_;
}

void WordFinder::addWordsIn(const Line& line, const std::vector<Letters>& words) {
  for (std::size_t index = 0; index < words.size(); ++index) {
    const Letters& letters = words[index];
    if (letters.empty()) continue;
    const auto start = std::search(
        line.tiles.begin(), line.tiles.end(), letters.begin(), letters.end(),
        [](const TileModel* tile, const std::string& letter) { return tile->letter() == letter; });
    if (start == line.tiles.end()) continue;
    const auto end = start + static_cast<std::ptrdiff_t>(letters.size());
    const std::span<TileModel* const> tiles(start, end);
    const bool ownGroupGoesOn = (start != line.tiles.begin() && hasGroupOf(tiles, *(start - 1))) ||
                                (end != line.tiles.end() && hasGroupOf(tiles, *end));
    if (!ownGroupGoesOn) words_.push_back({line.orientation, tiles, index});
  }
}

/// Of two overlapping words the shorter one goes, and of equally long ones the earlier.
void WordFinder::dropOverlappingWords() {
  for (std::size_t one = 0; one < words_.size();) {
    bool stays = true;
    for (std::size_t other = one + 1; stays && other < words_.size();) {
      if (!overlap(words_[one].tiles, words_[other].tiles)) {
        ++other;
      } else if (words_[other].tiles.size() < words_[one].tiles.size()) {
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

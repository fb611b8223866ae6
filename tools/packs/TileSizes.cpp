/*
 * Measures how large the tiles of an edition's word puzzles are at the start and sums it up in one
 * line. Each pack file is parsed, the cells that a puzzle's tiles cover at first become a
 * rectangle, and StartingView turns that into a cell side, upright and in landscape.
 */
#include "tools/packs/TileSizes.h"

#include <algorithm>
#include <climits>
#include <cstdio>
#include <fstream>
#include <vector>

#include "engine/base/Json.h"
#include "game/builders/StartingView.h"

namespace packs {
namespace {

using engine::Json;
using engine::member;
using tarso::CellRect;
using tarso::StartingView;

// right and bottom lie one past the last tile: tiles in columns 1 to 4 and rows 2 to 3 give {1, 2,
// 4, 2}. Without a tile the starting values would stay and the size would be negative.
CellRect startingBounds(const Json& puzzle) {
  int top = INT_MAX, left = INT_MAX, bottom = 0, right = 0;
  for (const Json& group : member(puzzle, "tileGroups")) {
    for (const Json& tile : group["tiles"]) {
      const int row = group["startingRow"].get<int>() + tile["localRow"].get<int>();
      const int col = group["startingCol"].get<int>() + tile["localCol"].get<int>();
      top = std::min(top, row);
      left = std::min(left, col);
      bottom = std::max(bottom, row + 1);
      right = std::max(right, col + 1);
    }
  }
  return {left, top, right - left, bottom - top};
}

// Needs at least one size. Of an even number it takes the upper one of the middle two: 20, 24, 26
// and 30 give 26.
std::string medianAndLeast(std::vector<double> sizes) {
  std::sort(sizes.begin(), sizes.end());
  char text[60];
  std::snprintf(text, sizeof text, "%.1f in the median and %.1f at the least",
                sizes[sizes.size() / 2], sizes.front());
  return text;
}

}  // namespace

std::string describeTileSizes(const std::string& edition, const std::filesystem::path& packFiles) {
  std::vector<double> upright, landscape;
  // directory_iterator would throw for a folder that doesn't exist.
  if (!std::filesystem::exists(packFiles)) return {};
  for (const auto& file : std::filesystem::directory_iterator(packFiles)) {
    std::ifstream stream(file.path());
    const Json pack = Json::parse(stream);
    for (const Json& puzzle : member(pack, "puzzles")) {
      if (member(puzzle, "gameType") == "jigsaw" || member(puzzle, "tileGroups").empty()) continue;
      const CellRect bounds = startingBounds(puzzle);
      upright.push_back(StartingView::UPRIGHT.cellSide(bounds));
      landscape.push_back(StartingView::LANDSCAPE.cellSide(bounds));
    }
  }
  // Both lists grow together, so one check guards both calls of medianAndLeast.
  if (upright.empty()) return {};
  return edition + ": tiles of " + std::to_string(upright.size()) + " word puzzles begin " +
         medianAndLeast(upright) + " points wide, in landscape " + medianAndLeast(landscape) + "\n";
}

}  // namespace packs

/*
 * Places groups one by one, in random order, each along its own spiral from the centre of the play
 * area. A map collects the tiles placed so far and keeps later groups away from them.
 */
#include "game/builders/StartingLayoutGenerator.h"

#include <algorithm>

#include "game/models/PieceModel.h"
#include "utils/ArrayUtils.h"

namespace tarso {
namespace {

constexpr int MOST_CELLS_TRIED = 2000;

/// Few groups are spread out further: each passes over some places that would do.
constexpr int GROUPS_TO_SPREAD = 8;

}  // namespace

StartingLayoutGenerator::StartingLayoutGenerator(TileGroups tileGroups, int rows, int cols)
    : tileGroups_(std::move(tileGroups)), rows_(rows), cols_(cols) {}

bool StartingLayoutGenerator::applyRandomStartingLayout() {
  const TileGroups randomisedTileGroups = ArrayUtils::shuffle(tileGroups_);
  // Comes before the search, so that places are sought for the pieces as they will start.
  applyStartingModifiers(randomisedTileGroups);
  ModelMap map(rows_, cols_);
  return std::all_of(randomisedTileGroups.begin(), randomisedTileGroups.end(),
                     [&](const auto& group) { return place(*group, map); });
}

bool StartingLayoutGenerator::place(TileGroup& group, ModelMap& map) const {
  // With three groups, each passes over five fitting places and takes the sixth; from eight groups
  // on, each takes the first.
  int placesToPassOver = std::max(0, GROUPS_TO_SPREAD - static_cast<int>(tileGroups_.size()));
  Spiraliser spiraliser({rows_ / 2, cols_ / 2});
  for (int tried = 0; tried < MOST_CELLS_TRIED; ++tried) {
    group.setTileGroupCoords(spiraliser.getNextCoords());
    if (fits(group, map) && placesToPassOver-- == 0) {
      settle(group, map);
      return true;
    }
  }
  return false;
}

/// Each tile needs its cell and the eight round it.
bool StartingLayoutGenerator::fits(const TileGroup& group, const ModelMap& map) {
  for (const auto& tile : group.tileModels()) {
    // The group itself is not on the map yet, so its own tiles are not in its way. As the border
    // counts as taken, no tile lies in the outermost rows and columns.
    const Coords cell = tile->getStageRelativeCoords();
    for (int row = cell.row - 1; row <= cell.row + 1; ++row) {
      for (int col = cell.col - 1; col <= cell.col + 1; ++col) {
        const Coords near(row, col);
        if (map.isCoordsOutOfBounds(near) || map.hasTileAt(near) ||
            map.willBeObscuredByHintButtons(near)) {
          return false;
        }
      }
    }
  }
  return true;
}

void StartingLayoutGenerator::settle(TileGroup& group, ModelMap& map) {
  group.setStartingCoords(group.coords().clone());
  group.setStartingModification(group.piece()->modification().clone());
  for (const auto& tile : group.tileModels()) {
    const Coords cell = tile->getStageRelativeCoords();
    map.setValue(cell.row, cell.col, tile);
  }
}

}  // namespace tarso

/*
 * Cuts groups anew, then brings solution and starting layout back in line. group() and merge() get
 * there through groupStrays(), trashing through adoptBoard() directly, which updates the solution
 * before new starts are sought. separateGroupOf() and add() stop short of this and leave stray
 * tiles for a later groupStrays().
 */
#include "gameeditor/BoardEditing.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "game/models/LayoutSnapShot.h"
#include "game/play/PlayTable.h"

namespace tarso {

void BoardEditing::group(const Tiles& tiles) {
  if (tiles.empty()) return;
  std::vector<Coords> cells;
  for (const auto& tile : tiles) cells.push_back(tile->getStageRelativeCoords());
  table_.model().groupTilesAtCoordsSets({cells});
  finishGrouping();
}

void BoardEditing::merge(const Tiles& tiles) {
  if (tiles.empty()) return;
  TileGroups groups;
  for (const auto& tile : tiles) {
    const auto group = engine::share(tile->tileGroup());
    // Tiles of groups A, A and B give the list A, B, so no group is taken apart twice.
    if (!engine::contains(groups, group)) groups.push_back(group);
  }
  // Merging means making strays of the groups, which finishGrouping() then groups afresh.
  for (const auto& group : groups) table_.board().builder().seperateTilesInGroup(*group);
  finishGrouping();
}

void BoardEditing::finishGrouping() {
  groupStrays();
  table_.solvePuzzle();
  table_.utils().updateAllTileBorders(true, true);
}

void BoardEditing::trashGroupOf(const TileModel* tile) {
  if (tile && tile->tileGroup()) table_.board().builder().trashGroup(*tile->tileGroup());
  table_.model().updateModelMapFromTiles();
  adoptBoard();
  table_.solvePuzzle();
}

void BoardEditing::separateGroupOf(const TileModel& tile) {
  if (!tile.tileGroup()) return;
  table_.board().builder().seperateTilesInGroup(*tile.tileGroup());
  table_.utils().updateAllTileBorders(true, true);
}

void BoardEditing::groupStrays() {
  table_.board().builder().groupStrays();
  adoptBoard();
}

void BoardEditing::add(const std::shared_ptr<TileModel>& tile, engine::Point from, bool downwards) {
  const GameBoard& board = table_.board();
  const engine::Point point = table_.camera().stageToCamera(from);
  Coords cell = board.utils().getCoordsFromPos(point.x, point.y, false, true);
  // On a board of 10 rows, a point in row 12 counts as row 9.
  cell = {std::min(cell.row, board.rows() - 1), std::min(cell.col, board.cols() - 1)};
  cell = board.model().getNextBlankCoord(cell, downwards);
  board.builder().handleAddTile(tile, cell.row, cell.col, true);
  tile->setStray(true);
  board.utils().updateAllTileBorders();
  board.utils().updateAllHitAreas();
}

void BoardEditing::adoptBoard() {
  table_.board().builder().updateSolution();
  makeStartingLayout();
}

void BoardEditing::makeStartingLayout(bool movePieces) {
  // generateLayout() moves the pieces, also when it fails, so their places are kept to go back to.
  // The map is rebuilt afterwards to match where they ended up.
  const LayoutSnapShot asShown(table_.model().tileGroups());
  const bool isComplete = table_.board().builder().generateLayout();
  if (!movePieces || !isComplete) table_.utils().restoreLayout(asShown);
  table_.model().updateModelMapFromTiles();
  isComplete ? layoutMade.dispatch() : noRoomForLayout.dispatch();
}

void BoardEditing::startFromHere() {
  table_.model().tileGroupManager().updateTileGroupStaringCoordsFromCurrentCoords();
  layoutMade.dispatch();
}

}  // namespace tarso

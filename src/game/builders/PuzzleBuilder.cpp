/*
 * Keeps tiles, groups and the answer in step while a board is edited or cut. Both ways of cutting
 * end in regroup(), which replaces the groups, tells the listeners and then takes the board as the
 * new solution. Subclasses supply the slicing, and can replace the tile looks, the solution step
 * and the layout generator.
 */
#include "game/builders/PuzzleBuilder.h"

#include "engine/base/SearchInJob.h"
#include "engine/data/Jobs.h"
#include "game/builders/SlicerWord.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {
namespace {

constexpr int MOST_TILES_OF_A_STRAY_GROUP = 200;

}  // namespace

PuzzleBuilder::PuzzleBuilder(std::shared_ptr<GameModel> gameModel,
                             std::shared_ptr<GameInitData> gameInitData)
    : gameModel_(std::move(gameModel)), gameInitData_(std::move(gameInitData)) {}

TileLook PuzzleBuilder::getTileLook(const TileModel&) const {
  return {.isEditMode = gameInitData_->isEditMode};
}

TileLook PuzzleBuilder::getTileLookAtCoords(const TileModel& tile, const Coords&) const {
  return getTileLook(tile);
}

void PuzzleBuilder::handleAddTile(const std::shared_ptr<TileModel>& tile, int row, int col,
                                  bool individualTile) {
  tile->setStageCoordsWithoutModifiers({row, col});
  // False for tiles made in bulk, as for a whole jigsaw, where a single puzzleGenerated follows
  // instead.
  if (individualTile) individualTileCreated.dispatch(tile.get());
  gameModel_->addTile(tile);
  gameModel_->tileGroupManager().groupIndividualTile(tile);
}

void PuzzleBuilder::trashTile(const std::shared_ptr<TileModel>& tile) {
  gameModel_->trashTile(*tile);
  // Sent after the model has let go of the tile; the caller's pointer keeps it alive for the
  // listeners.
  tileRemoved.dispatch(tile.get());
}

void PuzzleBuilder::trashGroup(TileGroup& group) {
  // Walks a copy, so that the loop holds even if trashing changes the group's own list.
  for (const auto& tile : Tiles(group.tileModels())) trashTile(tile);
  gameModel_->tileGroupManager().removeTileGroup(group);
}

void PuzzleBuilder::seperateTilesInGroup(TileGroup& group) {
  gameModel_->tileGroupManager().separateTileGroup(group);
}

void PuzzleBuilder::breakAllTileGroups() { gameModel_->tileGroupManager().breakAllGroups(); }

// Groups go first and take their tiles along; the second loop gets those without a group. It
// copies the pointer because the list it comes from shrinks meanwhile.
void PuzzleBuilder::trashAll() {
  while (!gameModel_->tileGroups().empty()) trashGroup(*gameModel_->tileGroups().back());
  while (!gameModel_->tiles().empty()) trashTile(std::shared_ptr(gameModel_->tiles().back()));
  gameModel_->resetGameModelMap();
}

void PuzzleBuilder::groupStrays() {
  // Without strays nothing changes, so no signal is sent either.
  if (gameModel_->getStrayTiles().empty()) return;
  groupLooseTiles();
  gameModel_->updateModelMapFromTiles();
  groupsUpdated.dispatch();
}

/// No tile may be left without a group: the board can't place it.
void PuzzleBuilder::groupLooseTiles() {
  gameModel_->groupTilesAtCoordsSets(
      SlicerWord::getFastSlicing(MOST_TILES_OF_A_STRAY_GROUP, gameModel_->getStrayTiles()));
  // What lies under another tile is not on the map.
  for (const auto& tile : gameModel_->tiles()) {
    if (!tile->tileGroup()) gameModel_->tileGroupManager().groupIndividualTile(tile);
  }
}

// The old groups must go first, so that every tile is free for the new cell sets. Listeners to
// groupsUpdated run before the solution is renewed and still find the old answer.
void PuzzleBuilder::regroup(const CellSets& cellSets) {
  breakAllTileGroups();
  gameModel_->groupTilesAtCoordsSets(cellSets);
  groupLooseTiles();
  groupsUpdated.dispatch();
  updateSolution();
}

void PuzzleBuilder::reslicePuzzleFast(int groupSize) { regroup(getSlicingFast(groupSize)); }

void PuzzleBuilder::reslicePuzzleSlowThen(int groupSize, bool useIPS,
                                          const engine::Callback<>& callback) {
  // getSlicingSlow() is called here, before the job starts, so the job works only with what the
  // search carries. The board changes in the second function, and the callback then finds the new
  // solution in place.
  engine::Jobs::instance().run(
      [chanceAndTime = engine::SearchInJob(), search = getSlicingSlow(groupSize, useIPS)] {
        return chanceAndTime.run(search);
      },
      this,
      [this, callback](const CellSets& cellSets) {
        regroup(cellSets);
        callback();
      });
}

void PuzzleBuilder::updateSolution() {
  gameModel_->setAnswerMapFromCurrentMap();
  for (const auto& group : gameModel_->tileGroups()) {
    group->setAnswerCoords();
    if (!group->startingCoords()) group->setStartingCoords(group->answerCoords());
  }
  // Measured once all groups have their new answer cells; the size flag below is asked of that
  // same answer.
  gameModel_->updateAnswerBounds();
  gameModel_->updateModelMapFromTiles();
  updatePuzzleDataIsLarge();
}

void PuzzleBuilder::updatePuzzleDataIsLarge() {
  gameInitData_->puzzleData->isLarge = gameModel_->answerIsLarge();
}

bool PuzzleBuilder::generateLayout() {
  // The generator is made for this one call, from the groups as they are now, and a subclass may
  // choose another kind.
  return getStatingLayoutGenerator()->applyRandomStartingLayout();
}

std::unique_ptr<StartingLayoutGenerator> PuzzleBuilder::getStatingLayoutGenerator() const {
  return std::make_unique<StartingLayoutGenerator>(
      gameModel_->tileGroups(), gameInitData_->playAreaRows, gameInitData_->playAreaCols);
}

}  // namespace tarso

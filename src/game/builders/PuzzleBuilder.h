#pragma once

#include <functional>
#include <memory>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "game/GameInitData.h"
#include "game/builders/Slicer.h"
#include "game/builders/StartingLayoutGenerator.h"
#include "game/builders/TileLook.h"
#include "game/models/GameModel.h"

namespace tarso {

/// Turns tiles into groups and pieces, and the board into the puzzle's solution: for the editor,
/// and for jigsaws that are cut when they are opened. It makes no views; it tells what tiles look
/// like, and through its signals what there is to show.
class PuzzleBuilder : public engine::Object {
 public:
  engine::Signal<> groupsUpdated;
  /// The puzzle's list of answers was replaced.
  engine::Signal<> answersUpdated;
  /// A tile that needs a view of its own; it has its cell but is not on the board yet.
  engine::Signal<TileModel*> individualTileCreated;
  /// All pieces are new and need the views of their tiles.
  engine::Signal<> puzzleGenerated;
  /// The tile has left the board.
  engine::Signal<TileModel*> tileRemoved;

  virtual TileLook getTileLook(const TileModel& tile) const;
  /// As if the tile belonged on that cell; only jigsaws make a difference.
  virtual TileLook getTileLookAtCoords(const TileModel& tile, const Coords& coords) const;

  /// Puts a new tile on the board, in a group and a piece of its own.
  void handleAddTile(const std::shared_ptr<TileModel>& tile, int row, int col, bool individualTile);

  // The current map of the board is left as it is by these three.
  void trashGroup(TileGroup& group);
  void seperateTilesInGroup(TileGroup& group);
  void breakAllTileGroups();
  void trashAll();

  /// Stray tiles that touch become one group.
  void groupStrays();

  /// Cut the board anew and make it the solution. The slow way looks for a cut without false
  /// solutions, for up to three seconds in a job; until it has answered the board stays as it is,
  /// and must be left so.
  void reslicePuzzleFast(int groupSize);
  void reslicePuzzleSlowThen(int groupSize, bool useIPS, const engine::Callback<>& callback = {});

  /// The board as it lies becomes the solution. Groups that have no starting cell start there too.
  virtual void updateSolution();
  void updatePuzzleDataIsLarge();

  /// Looks for a new place to start for every group and leaves the groups there; the current map is
  /// old afterwards. False when some group found none.
  bool generateLayout();

  /// Makes the puzzle if it comes without its pieces; whether it did.
  virtual bool generatePuzzleIfNeeded() { return false; }

 protected:
  /// To be run in a job, so it holds a copy of whatever it needs of the board.
  using SlicingSearch = std::function<CellSets()>;

  PuzzleBuilder(std::shared_ptr<GameModel> gameModel, std::shared_ptr<GameInitData> gameInitData);

  virtual CellSets getSlicingFast(int groupSize) const = 0;
  virtual SlicingSearch getSlicingSlow(int groupSize, bool useIPS) const = 0;
  /// Makes groups of the tiles on the board, which becomes the solution.
  void regroup(const CellSets& cellSets);
  virtual std::unique_ptr<StartingLayoutGenerator> getStatingLayoutGenerator() const;

  GameModel& gameModel() const { return *gameModel_; }
  GameInitData& gameInitData() const { return *gameInitData_; }

 private:
  void trashTile(const std::shared_ptr<TileModel>& tile);
  void groupLooseTiles();

  std::shared_ptr<GameModel> gameModel_;
  std::shared_ptr<GameInitData> gameInitData_;
};

}  // namespace tarso

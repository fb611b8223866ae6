#pragma once

#include <string>
#include <vector>

#include "algorithms/CrosswordGenerator.h"
#include "game/builders/PuzzleBuilder.h"

namespace tarso {

class PuzzleData_Classic;

/// For the editor it lays out a player's answers as crosswords and cuts them, and keeps the
/// puzzle's list of answers equal to what the board spells.
class PuzzleBuilderWord : public PuzzleBuilder {
 public:
  PuzzleBuilderWord(std::shared_ptr<GameModel> gameModel,
                    std::shared_ptr<GameInitData> gameInitData)
      : PuzzleBuilder(std::move(gameModel), std::move(gameInitData)) {}

  TileLook getTileLook(const TileModel& tile) const override;

  // The editor's choice between several crosswords of the same answers. The searches run in jobs;
  // the puzzle must be left alone until they have answered.

  void genertePuzzleOptions(const engine::Callback<>& then = {});
  bool hasPuzzleOptions() const { return !crosswordLayouts_.empty(); }
  /// Puts the next option in the place of the board, cut and with a starting layout; after the last
  /// comes the first again. One that is too large for the play area is passed over. `then` is told
  /// whether there was any; else the board is as it was. A quick slice leaves the letters together.
  void generateNextPuzzleOption(bool doAQuickSlice = false,
                                const engine::Callback<bool>& then = {});

  /// Options for the former answers are dropped.
  void updatePuzzleAnswers(const std::vector<std::string>& answers);

  void updateSolution() override;
  /// The puzzle's answers become the words of the solution.
  void updatePuzzleDataAnswersFromGameModel();

 protected:
  CellSets getSlicingFast(int groupSize) const override;
  SlicingSearch getSlicingSlow(int groupSize, bool useIPS) const override;
  std::unique_ptr<StartingLayoutGenerator> getStatingLayoutGenerator() const override;

 private:
  void tryNextOption(bool doAQuickSlice, std::size_t untried, const engine::Callback<bool>& then);
  bool fitsPlayArea(const Layout& letters) const;
  void layOption(const Layout& letters, const CellSets& pieces, const std::vector<Coords>& starts);
  void layTiles(const Layout& letters);
  PuzzleData_Classic* puzzleData() const;

  std::vector<CrosswordGenerator::Field> crosswordLayouts_;
  int crosswordLayoutIndex_ = -1;
};

}  // namespace tarso

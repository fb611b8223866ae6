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

  void genertePuzzleOptions() override;
  bool hasPuzzleOptions() const override { return !crosswordLayouts_.empty(); }
  /// Puts the next option on the empty board, cut and with a starting layout; after the last comes
  /// the first again. A quick slice leaves each cluster of letters whole.
  void generateNextPuzzleOption(bool doAQuickSlice = false);

  /// Options for the former answers are dropped.
  void updatePuzzleAnswers(const std::vector<std::string>& answers);

  void updateSolution() override;

 protected:
  CellSets getSlicingFast(int groupSize) const override;
  CellSets getSlicingSlow(int groupSize, bool useIPS) const override;
  std::unique_ptr<StartingLayoutGenerator> getStatingLayoutGenerator() const override;

 private:
  void layTiles(const CrosswordGenerator::Field& layout);
  void updatePuzzleDataAnswersFromGameModel();
  PuzzleData_Classic* puzzleData() const;

  std::vector<CrosswordGenerator::Field> crosswordLayouts_;
  int crosswordLayoutIndex_ = -1;
};

}  // namespace tarso

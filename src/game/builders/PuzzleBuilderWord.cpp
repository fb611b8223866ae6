#include "game/builders/PuzzleBuilderWord.h"

#include <algorithm>

#include "game/builders/SlicerWord.h"
#include "game/builders/UprightLayoutGenerator.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {
namespace {

constexpr int SMALL_PIECES = 2;
constexpr int WHOLE_CLUSTERS = 200;

/// An April fool's puzzle, made by a player.
constexpr char PUZZLE_WITH_TILTED_LETTERS[] = "K5CQLB";

std::vector<std::string> sorted(std::vector<std::string> words) {
  std::sort(words.begin(), words.end());
  return words;
}

}  // namespace

PuzzleData_Classic* PuzzleBuilderWord::puzzleData() const {
  return dynamic_cast<PuzzleData_Classic*>(gameInitData().puzzleData.get());
}

TileLook PuzzleBuilderWord::getTileLook(const TileModel& tile) const {
  TileLook look = PuzzleBuilder::getTileLook(tile);
  look.isLetterTilted =
      gameInitData().isUGCPuzzle && gameInitData().puzzleData->code == PUZZLE_WITH_TILTED_LETTERS;
  return look;
}

void PuzzleBuilderWord::genertePuzzleOptions() {
  crosswordLayoutIndex_ = -1;
  crosswordLayouts_ = CrosswordGenerator::getLayoutsFromWordList(puzzleData()->answers);
}

void PuzzleBuilderWord::generateNextPuzzleOption(bool doAQuickSlice) {
  crosswordLayoutIndex_ = (crosswordLayoutIndex_ + 1) % static_cast<int>(crosswordLayouts_.size());
  layTiles(crosswordLayouts_[crosswordLayoutIndex_]);
  if (doAQuickSlice) {
    reslicePuzzleFast(WHOLE_CLUSTERS);
  } else {
    reslicePuzzleSlowThen(SMALL_PIECES, true);
  }
  generateLayout();
  puzzleGenerated.dispatch();
}

/// None at all when they don't fit.
void PuzzleBuilderWord::layTiles(const CrosswordGenerator::Field& layout) {
  if (layout.rows() > gameInitData().playAreaRows || layout.cols() > gameInitData().playAreaCols) {
    return;
  }
  for (int row = 0; row < layout.rows(); ++row) {
    for (int col = 0; col < layout.cols(); ++col) {
      if (layout.at(row, col) == CrosswordGenerator::BLANK) continue;
      const auto tile = engine::make<TileModel>();
      tile->setLetter(layout.at(row, col));
      handleAddTile(tile, row, col, false);
    }
  }
}

void PuzzleBuilderWord::updateSolution() {
  PuzzleBuilder::updateSolution();
  updatePuzzleDataAnswersFromGameModel();
}

void PuzzleBuilderWord::updatePuzzleDataAnswersFromGameModel() {
  const std::vector<std::string> words = sorted(gameModel().answerWords());
  if (puzzleData() && sorted(puzzleData()->answers) != words) updatePuzzleAnswers(words);
}

void PuzzleBuilderWord::updatePuzzleAnswers(const std::vector<std::string>& answers) {
  puzzleData()->answers = answers;
  answersUpdated.dispatch();
  crosswordLayouts_.clear();
  crosswordLayoutIndex_ = -1;
}

CellSets PuzzleBuilderWord::getSlicingFast(int groupSize) const {
  return SlicerWord::getFastSlicing(groupSize, gameModel().tiles());
}

CellSets PuzzleBuilderWord::getSlicingSlow(int groupSize, bool useIPS) const {
  return SlicerWord::getRandomSlicing(groupSize, gameModel().tiles(), useIPS);
}

std::unique_ptr<StartingLayoutGenerator> PuzzleBuilderWord::getStatingLayoutGenerator() const {
  return std::make_unique<UprightLayoutGenerator>(
      gameModel().tileGroups(), gameInitData().playAreaRows, gameInitData().playAreaCols);
}

}  // namespace tarso

/*
 * Offers the editor crosswords made from a classic puzzle's answers, one after another. A first
 * job finds the layouts, which `crosswordLayouts_` keeps; each later request steps
 * `crosswordLayoutIndex_` on, and another job cuts that layout and tries out starting places on a
 * model of its own. Only a cut whose pieces all found a place reaches the board. In the other
 * direction, a solution with other words replaces the puzzle's answers, and that drops the layouts
 * made from the former ones.
 */
#include "game/builders/PuzzleBuilderWord.h"

#include <algorithm>

#include "engine/base/SearchInJob.h"
#include "engine/data/Jobs.h"
#include "game/builders/SlicerWord.h"
#include "game/builders/UprightLayoutGenerator.h"
#include "game/models/GameModelWord.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {
namespace {

// The largest size that `SlicerWord::getRandomSlicing` still cuts into small pieces.
constexpr int SMALL_PIECES = 2;
// A limit that is seldom reached: a piece stops growing when no free cell adjoins it, so letters
// that hang together stay one piece up to 200 cells.
constexpr int WHOLE_CLUSTERS = 200;

/// An April fool's puzzle, made by a player.
constexpr char PUZZLE_WITH_TILTED_LETTERS[] = "K5CQLB";

std::vector<Coords> cellsOf(const Layout& letters) {
  const auto [rows, cols] = letters.getDimensions();
  std::vector<Coords> cells;
  for (int row = 0; row < rows; ++row) {
    for (int col = 0; col < cols; ++col) {
      if (!letters.getTileLetter(row, col).empty()) cells.emplace_back(row, col);
    }
  }
  return cells;
}

/// Where each of these pieces starts, tried out beside the board. Empty when one finds no place.
std::vector<Coords> scatter(const CellSets& pieces, int rows, int cols) {
  // The trial tiles get no letters, since only their cells matter for finding places.
  const auto trial = engine::make<GameModelWord>(rows, cols);
  for (const auto& piece : pieces) {
    for (const Coords& cell : piece) {
      const auto tile = engine::make<TileModel>();
      tile->setStageCoordsWithoutModifiers(cell);
      trial->addTile(tile);
    }
  }
  trial->groupTilesAtCoordsSets(pieces);
  std::vector<Coords> starts;
  if (UprightLayoutGenerator(trial->tileGroups(), rows, cols).applyRandomStartingLayout()) {
    // Kept in the order of the trial's groups, because `layOption` matches starts to the board's
    // groups by index.
    for (const auto& group : trial->tileGroups()) starts.push_back(*group->startingCoords());
  }
  // Without pieces the list is empty too, so the caller treats that case like a failed search.
  return starts;
}

std::vector<std::string> sorted(std::vector<std::string> words) {
  std::sort(words.begin(), words.end());
  return words;
}

}  // namespace

// Null when the puzzle's data is missing or of another kind. Making options and replacing answers
// use it unchecked, so they are for classic puzzles only.
PuzzleData_Classic* PuzzleBuilderWord::puzzleData() const {
  return dynamic_cast<PuzzleData_Classic*>(gameInitData().puzzleData.get());
}

TileLook PuzzleBuilderWord::getTileLook(const TileModel& tile) const {
  TileLook look = PuzzleBuilder::getTileLook(tile);
  // The code counts only for players' puzzles, and the puzzle's data is not read for others.
  look.isLetterTilted =
      gameInitData().isUGCPuzzle && gameInitData().puzzleData->code == PUZZLE_WITH_TILTED_LETTERS;
  return look;
}

void PuzzleBuilderWord::genertePuzzleOptions(const engine::Callback<>& then) {
  using Layouts = std::vector<CrosswordGenerator::Field>;
  engine::Jobs::instance().run(
      [chanceAndTime = engine::SearchInJob(), answers = puzzleData()->answers] {
        return chanceAndTime.run([&] {
          using Search = CrosswordGenerator::Search;
          return CrosswordGenerator::getLayoutsFromWordList(answers, Search::Patient);
        });
      },
      this,
      [this, then](Layouts layouts) {
        // One before the first, so that the next request begins with layout 0.
        crosswordLayoutIndex_ = -1;
        crosswordLayouts_ = std::move(layouts);
        then();
      });
}

void PuzzleBuilderWord::generateNextPuzzleOption(bool doAQuickSlice,
                                                 const engine::Callback<bool>& then) {
  tryNextOption(doAQuickSlice, crosswordLayouts_.size(), then);
}

// `untried` falls with each option passed over, so one request looks at each option at most once:
// with three options and index 1 it tries 2, 0 and 1, then reports false. The options must not be
// dropped while a job runs, since `untried` would still count them and the modulo would divide by
// zero.
void PuzzleBuilderWord::tryNextOption(bool doAQuickSlice, std::size_t untried,
                                      const engine::Callback<bool>& then) {
  if (untried == 0) return then(false);
  crosswordLayoutIndex_ = (crosswordLayoutIndex_ + 1) % static_cast<int>(crosswordLayouts_.size());
  const Layout letters = CrosswordGenerator::toLayout(crosswordLayouts_[crosswordLayoutIndex_]);
  if (!fitsPlayArea(letters)) return tryNextOption(doAQuickSlice, untried - 1, then);
  using Option = std::pair<CellSets, std::vector<Coords>>;  // pieces, and where they start
  // The job gets copies of the letters and the play area's size, so its search reads nothing from
  // the builder.
  engine::Jobs::instance().run(
      [chanceAndTime = engine::SearchInJob(), letters, doAQuickSlice,
       rows = gameInitData().playAreaRows, cols = gameInitData().playAreaCols] {
        return chanceAndTime.run([&] {
          const CellSets pieces =
              doAQuickSlice ? Slicer::getRandomGeneratedSlicing(WHOLE_CLUSTERS, cellsOf(letters))
                            : SlicerWord::getRandomSlicing(SMALL_PIECES, letters, true);
          return Option(pieces, scatter(pieces, rows, cols));
        });
      },
      this,
      [this, letters, doAQuickSlice, untried, then](const Option& option) {
        const auto& [pieces, starts] = option;
        if (starts.empty()) return tryNextOption(doAQuickSlice, untried - 1, then);
        layOption(letters, pieces, starts);
        then(true);
      });
}

bool PuzzleBuilderWord::fitsPlayArea(const Layout& letters) const {
  const auto [rows, cols] = letters.getDimensions();
  return rows <= gameInitData().playAreaRows && cols <= gameInitData().playAreaCols;
}

// The order matters: the old board goes first, the groups exist only after `regroup`, and
// listeners hear of the puzzle once every group has its place. `starts[i]` must belong to the i-th
// group, so `regroup` has to keep the order of `pieces` just as the trial model did.
void PuzzleBuilderWord::layOption(const Layout& letters, const CellSets& pieces,
                                  const std::vector<Coords>& starts) {
  trashAll();
  layTiles(letters);
  regroup(pieces);
  for (std::size_t i = 0; i < starts.size(); ++i) {
    gameModel().tileGroups()[i]->setTileGroupCoords(starts[i]);
    gameModel().tileGroups()[i]->setStartingCoords(starts[i]);
  }
  puzzleGenerated.dispatch();
}

void PuzzleBuilderWord::layTiles(const Layout& letters) {
  for (const Coords& cell : cellsOf(letters)) {
    const auto tile = engine::make<TileModel>();
    tile->setLetter(letters.getTileLetter(cell.row, cell.col));
    handleAddTile(tile, cell.row, cell.col, false);
  }
}

void PuzzleBuilderWord::updateSolution() {
  PuzzleBuilder::updateSolution();
  updatePuzzleDataAnswersFromGameModel();
}

void PuzzleBuilderWord::updatePuzzleDataAnswersFromGameModel() {
  const std::vector<std::string> words = sorted(gameModel().answerWords());
  // Both lists are compared sorted, so the same words in another order change nothing. Otherwise
  // an update without a new word would drop the crossword options.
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

PuzzleBuilder::SlicingSearch PuzzleBuilderWord::getSlicingSlow(int groupSize, bool useIPS) const {
  // The letters are read now and kept by value, so the search can run later without the model.
  return [groupSize, useIPS, letters = SlicerWord::lettersOf(gameModel().tiles())] {
    return SlicerWord::getRandomSlicing(groupSize, letters, useIPS);
  };
}

std::unique_ptr<StartingLayoutGenerator> PuzzleBuilderWord::getStatingLayoutGenerator() const {
  return std::make_unique<UprightLayoutGenerator>(
      gameModel().tileGroups(), gameInitData().playAreaRows, gameInitData().playAreaCols);
}

}  // namespace tarso

/*
 * Makes crosswords of random words until one has the wanted number of pieces and is narrow enough,
 * then lays its pieces out and stores them in the puzzle that is returned. Board, builder and
 * puzzle are shared by all attempts, and the fixed seed makes the attempts repeat from run to run.
 */
#include "bench/board-view/LargePuzzle.h"

#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/data/Jobs.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/models/GameModelWord.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace bench {
namespace {

using namespace tarso;

constexpr int PLAY_AREA = 56;
constexpr std::size_t PIECES = 60;
constexpr int LARGEST_PIECE = 4;
constexpr int WIDEST = 22;  // that fits the screen when the whole board is shown

const std::vector<std::string> WORDS = {
    "PLANET",  "ORANGE",  "TRAIN",  "GARDEN",  "RIVERS",  "STONE",   "ISLAND",  "CASTLE",
    "LANTERN", "WINTER",  "SILVER", "MARKET",  "TEMPLE",  "FOREST",  "CANDLE",  "DESERT",
    "ANCHOR",  "RIBBON",  "SADDLE", "VIOLIN",  "BASKET",  "HARBOUR", "MEADOW",  "PENCIL",
    "TRUMPET", "SPARROW", "BRIDGE", "CURTAIN", "DOLPHIN", "ENGINE",  "FEATHER", "GLACIER",
    "HAMMER",  "JACKET",  "KETTLE", "MIRROR",  "NEEDLE",  "OYSTER",  "PARROT",  "QUARTER"};

}  // namespace

std::shared_ptr<PuzzleData> makeLargePuzzle() {
  engine::Random::instance().seed(1);
  const auto launch = GameInitData::instantiate();
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  launch->puzzleData = puzzle;
  launch->playAreaRows = launch->playAreaCols = PLAY_AREA;
  const auto board = engine::make<GameModelWord>(PLAY_AREA, PLAY_AREA);
  const auto builder = engine::make<PuzzleBuilderWord>(board, launch);
  // Both conditions must hold for the same attempt. There is no limit to the attempts, so other
  // words or limits can make this search much longer.
  while (board->tileGroups().size() != PIECES || board->answerPuzzleCols() > WIDEST) {
    puzzle->answers = WORDS;
    engine::shuffle(puzzle->answers);
    // Between 30 and 35 of the 40 words, newly shuffled for each attempt.
    puzzle->answers.resize(30 + engine::Random::instance().index(6));
    builder->genertePuzzleOptions();
    // The builder leaves work to jobs, which must be done before its options are asked for.
    engine::Jobs::instance().finishAll();
    if (!builder->hasPuzzleOptions()) continue;
    builder->generateNextPuzzleOption(true);
    engine::Jobs::instance().finishAll();
    // Each group goes to its place in the solution and the map is brought up to date, so that the
    // cut that follows starts from the solved crossword.
    for (const auto& group : board->tileGroups()) group->setTileGroupCoords(*group->answerCoords());
    board->updateModelMapFromTiles();
    builder->reslicePuzzleFast(LARGEST_PIECE);
  }
  // Only the accepted cut is laid out, and the groups are saved after that, with their starting
  // cells.
  builder->generateLayout();
  for (const auto& group : board->tileGroups()) {
    puzzle->tileGroups.push_back(
        group->getTileGroupSerialisableObject(TileGroup::SavedCell::Starting));
  }
  puzzle->clue = "A LOT OF WORDS";
  puzzle->isLarge = true;
  return puzzle;
}

}  // namespace bench

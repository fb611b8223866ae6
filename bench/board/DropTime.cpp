/*
 * Times the drop that completes a crossword. Puzzles of equal size are made once as saved groups,
 * and each is played many times on a fresh board, in another order each time. A listener joins the
 * words found, as part of judging the drop, and only the time of the last drop of a game is kept.
 */
#include "bench/board/DropTime.h"

#include <stdexcept>

#include "bench/Measure.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/models/GameModelWord.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace bench {
namespace {

using namespace tarso;

constexpr int PLAY_AREA = 56;
constexpr std::size_t LETTERS = 100;
constexpr int PUZZLES = 20;
constexpr int GAMES = 50;

const std::vector<std::string> ANSWERS = {"PLANET", "ORANGE", "TRAIN",  "GARDEN",  "RIVERS",
                                          "STONE",  "ISLAND", "CASTLE", "LANTERN", "WINTER",
                                          "SILVER", "MARKET", "TEMPLE", "FOREST",  "CANDLE",
                                          "DESERT", "ANCHOR", "RIBBON", "SADDLE",  "VIOLIN"};

/// The groups of a crossword of exactly so many letters: those with an extra crossing have fewer.
std::vector<engine::Json> makePuzzle() {
  const auto launch = std::make_shared<GameInitData_Classic>();
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  launch->puzzleData = puzzle;
  launch->playAreaRows = launch->playAreaCols = PLAY_AREA;
  const auto board = engine::make<GameModelWord>(PLAY_AREA, PLAY_AREA);
  const auto builder = engine::make<PuzzleBuilderWord>(board, launch);
  puzzle->answers = ANSWERS;
  // Goes from option to option until one has exactly 100 tiles; new options are made only when the
  // builder has none left.
  while (board->tiles().size() != LETTERS) {
    if (!builder->hasPuzzleOptions()) builder->genertePuzzleOptions();
    engine::Jobs::instance().finishAll();
    builder->generateNextPuzzleOption();
    engine::Jobs::instance().finishAll();
  }
  std::vector<engine::Json> groups;
  for (const auto& group : board->tileGroups()) {
    groups.push_back(group->getTileGroupSerialisableObject());
  }
  return groups;
}

// Herrings are not joined, nor are words that already lie within a single piece.
void joinFoundWords(GameModel& board, const AnswerModels& words) {
  for (const auto& word : words) {
    if (word->isHerring()) continue;
    const Pieces pieces = word->getPieces();
    if (pieces.size() > 1) board.tileGroupManager().joinPieces(pieces);
  }
}

/// Plays the puzzle in a random order; how long its last drop takes, in milliseconds.
double playToTheLastDrop(const std::vector<engine::Json>& groups) {
  const auto board = engine::make<GameModelWord>(PLAY_AREA, PLAY_AREA);
  board->initialiseTileGroups(groups);
  // The board is captured by reference: a shared pointer held by its own signal would keep the
  // board alive forever.
  board->newWordFoundSignal.add([&](const AnswerModels& words) { joinFoundWords(*board, words); });
  // A copy, so that shuffling leaves the board's own list alone and joining pieces cannot disturb
  // the loop below.
  TileGroups order = board->tileGroups();
  engine::shuffle(order);
  double time = 0;
  for (const auto& group : order) {
    group->setTileGroupCoords(*group->answerCoords());
    // Each drop overwrites the time of the one before. What is left at the end belongs to the drop
    // that finds all other pieces in place.
    time = milliseconds([&board] {
      board->updateModelMapFromTiles();
      board->checkForAnswers();
    });
  }
  // In an unsolved game the last drop would have had less to judge and join, and its time would
  // mean nothing.
  if (!board->puzzleComplete()) throw std::runtime_error("The crossword was not solved");
  return time;
}

}  // namespace

double dropTimeP95() {
  engine::Random::instance().seed(1);
  engine::Time::instance().set(0);  // searches count candidates instead of seconds
  std::vector<double> times;
  for (int puzzle = 0; puzzle < PUZZLES; ++puzzle) {
    const std::vector<engine::Json> groups = makePuzzle();
    // 20 puzzles with 50 games each give 1000 times, of which percentile() takes the one at index
    // 950 after sorting.
    for (int game = 0; game < GAMES; ++game) times.push_back(playToTheLastDrop(groups));
  }
  return percentile(times, 95);
}

}  // namespace bench

// Plays the puzzles that the editions are delivered with.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "game/GameTypes.h"
#include "game/builders/PuzzleBuilderJigsaw.h"
#include "game/models/GameModelJigsaw.h"
#include "game/models/GameModelWord.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

// Rows and columns of the square boards, also used as the play area when a jigsaw is cut.
constexpr int BOARD = 56;

// An edition's name, and the folder below PACKAGES that its files are read from.
struct DeliveredEdition {
  const char* name;
  const char* package;
};
// GoogleTest finds this by the type of its argument and prints the name instead of the bytes of
// the struct.
void PrintTo(const DeliveredEdition& edition, std::ostream* out) { *out << edition.name; }

constexpr DeliveredEdition PARTNER = {"KT", "/package"};
constexpr DeliveredEdition WORDS = {"LQX", "/package-LQX"};

// Opens the files of an edition and plays its puzzles on real game models, without any screen.
// Tests call open() first, which fills the packs, and then hand a function to forEachPuzzle(). The
// boards come from makeBoard() or, for jigsaws without pieces, from cutForMode().
class PackagedPuzzles : public testing::Test {
 protected:
  void open(const DeliveredEdition& edition) {
    // The order matters: old services go first, then the edition and the folders are set, and only
    // then is anything read.
    engine::Services::dropAll();
    AppConfig::setEdition(edition.name);
    engine::Files::setRoots(
        {.packaged = std::string(PACKAGES) + edition.package, .stored = stored.path().string()});
    const auto text = engine::Files::packaged().readText("puzzles/packList.json");
    // A package without a list counts as one with no packs.
    const auto list = engine::parseJson(text.value_or(R"({"packs": []})"));
    for (const engine::Json& entry : list->at("packs")) {
      // The second argument is the place in the list, counted from 0, so it is taken before the
      // pack is added.
      packs.push_back(PackData::parse(entry, static_cast<int>(packs.size())));
    }
    // The same seed each time, so that a puzzle which fails in one order of drops fails again in
    // the next run.
    engine::Random::instance().seed(1);
  }
  void TearDown() override {
    engine::Services::dropAll();
    AppConfig::setEdition(PARTNER.name);
  }

  // What the game stores goes here, so nothing kept from an earlier run can stand in for a
  // packaged file.
  const TemporaryFolder stored;

  /// Of the packs, and those that come online.
  template <class Play>
  void forEachPuzzle(Play play) {
    for (const auto& pack : packs) {
      // Some packs are listed without puzzles of their own, and there is nothing to load for them.
      if (pack->totalPuzzles == 0) continue;
      for (const auto& puzzle : PackDataManager::loadPuzzlesFromPack(*pack)) {
        // Names the pack and the puzzle in each failure, as the checks themselves know neither.
        SCOPED_TRACE(pack->id + " " + std::to_string(puzzle->index));
        play(*puzzle);
      }
    }
    for (const std::string& file : engine::Files::packaged().list("online")) {
      const auto text = engine::Files::packaged().readText("online/" + file);
      // A file without puzzles gives an empty list and is passed over.
      for (const auto& entry : engine::parseJson(*text)->value("puzzles", engine::Json::array())) {
        const auto puzzle = PuzzleDataParser::instance().parse(entry);
        SCOPED_TRACE(file + " " + std::to_string(puzzle->index));
        play(*puzzle);
      }
    }
  }

  /// All pieces join into one picture, whatever the order.
  static void expectToEndAsOnePicture(GameModelJigsaw& board) {
    // The board only tells that two pieces match. Joining them is left to the listener, and
    // without it the count below would never come down to one.
    board.matchFoundSignal.add([&board](PieceModel* one, PieceModel* other, const Tiles&) {
      board.tileGroupManager().joinPieces({engine::share(one), engine::share(other)});
    });
    playInRandomOrder(board, [](bool) {});
    EXPECT_EQ(1U, board.tileGroupManager().pieces().size());
  }

  // The puzzle's type chooses the model, and whatever is no jigsaw is played as words. The board
  // is initialised with the puzzle before its pieces are laid out.
  static std::shared_ptr<GameModel> makeBoard(const PuzzleData& puzzle) {
    std::shared_ptr<GameModel> board;
    if (puzzle.gameType == GameTypes::JIGSAW) {
      board = engine::make<GameModelJigsaw>(BOARD, BOARD);
    } else {
      board = engine::make<GameModelWord>(BOARD, BOARD);
    }
    board->initialise(&puzzle);
    board->initialiseTileGroups(puzzle.tileGroups);
    return board;
  }

  /// Takes all pieces off the board and drops them one by one where they belong.
  template <class AfterDrop>
  static void playInRandomOrder(GameModel& board, AfterDrop afterDrop) {
    // A copy, so that the shuffle leaves the board's own list alone.
    TileGroups order = board.tileGroups();
    // All pieces leave the board before the first drop, or one still lying at its start could be
    // in the way or match too early.
    for (const auto& group : order) group->piece()->setTilesOutOfPlay();
    engine::shuffle(order);
    for (const auto& group : order) {
      // Each piece must know its place in the answer, which is read here without asking.
      drop(board, *group, *group->answerCoords());
      // Tells the caller whether this was the last piece, so it can expect the end of the puzzle
      // then and not before.
      afterDrop(group == order.back());
    }
  }

  /// As the game cuts a jigsaw that comes without its pieces.
  static std::shared_ptr<GameModelJigsaw> cutForMode(const GameMode& mode) {
    const auto launch = GameInitData::instantiate();
    launch->puzzleData = PuzzleData::instantiate();
    // Play area and board are equally large, so the pieces have the whole board to lie on.
    launch->playAreaRows = launch->playAreaCols = BOARD;
    launch->activeGameMode = mode;
    auto board = engine::make<GameModelJigsaw>(BOARD, BOARD);
    const auto builder =
        engine::make<PuzzleBuilderJigsaw>(board, launch, GameMode(), PictureSize{576, 576});
    builder->generateJigsaw(mode.size);
    // A mode of size 5 has to give 25 tiles.
    EXPECT_EQ(mode.size * mode.size, static_cast<int>(board->tiles().size()));
    // As if the player had turned them all.
    for (const auto& group : board->tileGroups()) group->piece()->modification() = {};
    return board;
  }

  std::vector<std::shared_ptr<PackData>> packs;
};

// Runs each test once for every edition listed below, with its files opened anew.
class PackagedPuzzlesTest : public PackagedPuzzles,
                            public testing::WithParamInterface<DeliveredEdition> {
 protected:
  void SetUp() override { open(GetParam()); }
};

TEST_P(PackagedPuzzlesTest, AreThereWithTheirFolders) {
  for (const auto& pack : packs) {
    if (pack->totalPuzzles == 0) continue;
    EXPECT_TRUE(PackDataManager::isPackagedPack(*pack)) << pack->id;
    // The list and the file are written separately, so their counts could drift apart.
    EXPECT_EQ(pack->totalPuzzles, PackDataManager::loadPuzzlesFromPack(*pack).size()) << pack->id;
    EXPECT_EQ(pack->modified, pack->localModified) << pack->id;  // else a download is offered
  }
}

TEST_P(PackagedPuzzlesTest, BeginWithTheirPiecesApart) {
  forEachPuzzle([](const PuzzleData& puzzle) {
    const auto board = makeBoard(puzzle);
    int matches = 0;
    // Only jigsaws tell of matches by signal; for words the two results below have to be empty.
    // The listener is added before those calls so that it misses nothing.
    if (auto* jigsaw = dynamic_cast<GameModelJigsaw*>(board.get())) {
      jigsaw->matchFoundSignal.add([&matches](auto&&...) { ++matches; });
    }
    EXPECT_TRUE(board->updateModelMapFromTiles().empty());
    EXPECT_TRUE(board->checkForAnswers().empty());
    EXPECT_EQ(0, matches);
  });
}

TEST_P(PackagedPuzzlesTest, AreSolvedWithTheLastPieceAndNotBefore) {
  forEachPuzzle([](const PuzzleData& puzzle) {
    // Jigsaws have no answers to find and are played in the next test.
    if (puzzle.gameType == GameTypes::JIGSAW) return;
    const auto board = makeBoard(puzzle);
    board->newWordFoundSignal.add([&](const AnswerModels& words, const Tiles&) {
      // A herring is a word that is no answer, so none may appear while the pieces go where they
      // belong.
      for (const auto& word : words) EXPECT_FALSE(word->isHerring()) << word->answerWord();
      joinFoundWords(*board, words);
    });
    int completions = 0;
    board->puzzleCompleteSignal.add([&completions] { ++completions; });

    // Checked after each drop: no completion until the last piece, and then exactly one, so a
    // signal sent twice fails as well.
    playInRandomOrder(*board, [&](bool isLast) { EXPECT_EQ(isLast ? 1 : 0, completions); });
    // Every puzzle that gets here is taken to hold classic data. A new type with other data would
    // need a case of its own before this cast.
    const auto& answers = static_cast<const PuzzleData_Classic&>(puzzle).answers;
    EXPECT_EQ(answers.size(), board->completedWords().size());
    EXPECT_TRUE(board->hasSameAnswerData({{"answers", answers}}));
  });
}

TEST_P(PackagedPuzzlesTest, EndAsOnePictureWhenTheyAreJigsaws) {
  forEachPuzzle([](const PuzzleData& puzzle) {
    if (puzzle.gameType != GameTypes::JIGSAW) return;
    // Puzzles of this type come with modes instead of pieces. The others were cut beforehand and
    // are played as they are.
    const auto* uncut = dynamic_cast<const PuzzleData_MQ*>(&puzzle);
    if (!uncut) return expectToEndAsOnePicture(static_cast<GameModelJigsaw&>(*makeBoard(puzzle)));
    EXPECT_FALSE(uncut->gameModes.empty());
    for (const engine::Json& mode : uncut->gameModes) {
      // Each mode is cut and played by itself, since its size gives other pieces. The board lives
      // until the call returns.
      expectToEndAsOnePicture(*cutForMode(GameMode::parse(mode, 0)));
    }
  });
}

// The edition's name becomes part of the test's name, so it may hold only letters and digits, and
// no two may be alike.
INSTANTIATE_TEST_SUITE_P(Editions, PackagedPuzzlesTest,
                         testing::Values(PARTNER, WORDS, DeliveredEdition{"MQ", "/package-MQ"}),
                         [](const auto& info) { return info.param.name; });

// A type of its own, so that its test runs for the word editions only.
class PackagedTutorialTest : public PackagedPuzzlesTest {};

/// The films of the tutorial show these drags, each of which completes an answer.
TEST_P(PackagedTutorialTest, IsSolvedByThreeDrags) {
  const std::string starter = PackIds::instance().starterPackId();
  const auto pack = std::find_if(packs.begin(), packs.end(),
                                 [&](const auto& each) { return each->id == starter; });
  // Stops here if the edition has no starter pack, as the next line reads through the iterator.
  ASSERT_NE(pack, packs.end());
  const auto board = makeBoard(*PackDataManager::loadPuzzlesFromPack(**pack)[0]);
  board->newWordFoundSignal.add(
      [&board](const AnswerModels& words, const Tiles&) { joinFoundWords(*board, words); });
  // Moves a piece by an offset from where it lies now, and returns how many answers are complete
  // after the drop.
  const auto drag = [&board](int group, const Coords& by) {
    const TileGroup& dragged = *board->tileGroups()[group];
    drop(*board, dragged, dragged.getStageRelativeCoords().plus(by));
    return board->completedWords().size();
  };
  // The drags build on each other, so their order counts as much as their offsets. If the starter
  // puzzle is laid out differently, these numbers have to change with it.
  EXPECT_EQ(1U, drag(2, {2, -3}));
  EXPECT_EQ(2U, drag(1, {2, 2}));
  EXPECT_EQ(3U, drag(0, {-2, -4}));
  EXPECT_TRUE(board->puzzleComplete());
}

INSTANTIATE_TEST_SUITE_P(WordEditions, PackagedTutorialTest, testing::Values(PARTNER, WORDS),
                         [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace tarso

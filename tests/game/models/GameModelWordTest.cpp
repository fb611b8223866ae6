/*
 * Plays crosswords on the word board and checks which words it reports, as right or false, and
 * when the puzzle counts as solved. The fixture loads a drawing and drops groups; each drop
 * refreshes the map and runs a check, whose signal adds the new words to a list, with "not "
 * before false ones, and joins the right ones if wanted. Later tests focus on pieces that look
 * alike, first in single cases and then in each order and arrangement for a set of small puzzles.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>

#include "engine/base/Json.h"
#include "game/models/GameModelWord.h"
#include "game/models/IdenticalTileGroupSet.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

class GameModelWordTest : public testing::Test {
 protected:
  void load(const std::vector<std::string>& letters, const std::vector<std::string>& groups) {
    board = engine::make<GameModelWord>(56, 56);
    board->initialiseTileGroups(drawPuzzle(letters, groups));
    // The records start afresh with the board, but joins keeps its value, so a test may set it
    // before or after loading.
    newWords.clear();
    completions = 0;
    board->newWordFoundSignal.add([this](const AnswerModels& words) {
      for (const auto& word : words) {
        newWords.push_back((word->isHerring() ? "not " : "") + word->answerWord());
      }
      // Joining happens within the check that found the words, so the next drop already meets the
      // joined pieces.
      if (joins) joinFoundWords(*board, words);
    });
    board->puzzleCompleteSignal.add([this] { ++completions; });
  }

  void dropInPlace(std::size_t group) {
    drop(*board, *board->tileGroups()[group], *board->tileGroups()[group]->answerCoords());
  }

  std::shared_ptr<GameModelWord> board;
  std::vector<std::string> newWords;
  int completions = 0;
  bool joins = true;
};

TEST_F(GameModelWordTest, EveryLineOfTheSolutionIsAnAnswer) {
  load({"SO", "ON"}, {"00", "11"});
  // Two rows and two columns spell SO and ON once each, and equal words are listed separately.
  EXPECT_THAT(board->answerWords(), ElementsAre("SO", "SO", "ON", "ON"));
}

TEST_F(GameModelWordTest, CountsEachAnswerOnceAndEndsWithTheLast) {
  load({"CAT", "  O", "  P"}, {"001", "  1", "  1"});
  // Group 1 is the whole of TOP, so a single drop finds it. CAT still lacks its C and A and
  // becomes the hint.
  dropInPlace(1);
  EXPECT_THAT(newWords, ElementsAre("TOP"));
  EXPECT_EQ(0, completions);
  EXPECT_EQ("CAT", board->getHintWord()->answerWord());
  dropInPlace(0);
  EXPECT_THAT(newWords, ElementsAre("TOP", "CAT"));
  EXPECT_TRUE(board->puzzleComplete());
  EXPECT_EQ(1, completions);
}

TEST_F(GameModelWordTest, AnAnswerInItsOwnTilesButAcrossIsFalse) {
  load({"I ", "T "}, {"0 ", "1 "});
  drop(*board, *board->tileGroups()[0], {2, 2});
  drop(*board, *board->tileGroups()[1], {2, 3});
  // The answer runs downwards. Laid across, the same two tiles spell IT but do not count.
  EXPECT_THAT(newWords, ElementsAre("not IT"));
  drop(*board, *board->tileGroups()[1], {3, 2});
  EXPECT_THAT(newWords, ElementsAre("not IT", "IT"));
}

TEST_F(GameModelWordTest, AWordEndsWhereItsPiecesEnd) {
  load({"ATE", "   ", "CAT"}, {"000", "   ", "122"});
  drop(*board, *board->tileGroups()[0], {40, 10});
  drop(*board, *board->tileGroups()[1], {40, 9});  // CATE
  // CAT would end inside the piece ATE, and so it is not reported although its letters lie in a
  // row.
  EXPECT_THAT(newWords, ElementsAre("ATE"));
}

TEST_F(GameModelWordTest, ARightWordCountsBesidePiecesThatMakeAFalseOneOfItsLetters) {
  load({"CAT TEN"}, {"001 233"});
  drop(*board, *board->tileGroups()[3], {40, 13});
  drop(*board, *board->tileGroups()[0], {40, 10});
  drop(*board, *board->tileGroups()[1], {40, 12});  // CATEN
  // The row also reads TEN, but with the T of CAT instead of its own. CAT is right and claims that
  // T, and the false TEN is not told.
  EXPECT_THAT(newWords, ElementsAre("CAT"));
}

TEST_F(GameModelWordTest, ARightWordCountsBehindAFalseOneOfTheSameText) {
  load({"TO TOE", "   X  "}, {"01 223", "   2  "});
  drop(*board, *board->tileGroups()[2], {40, 10});
  drop(*board, *board->tileGroups()[0], {40, 12});
  drop(*board, *board->tileGroups()[1], {40, 13});  // TOTO
  // The first piece has an X under its T, so it spells TX at once, along with a TO that is only
  // the start of TOE. The answer TO is then found further along the same row.
  EXPECT_THAT(newWords, ElementsAre("not TO", "TX", "TO"));
}

TEST_F(GameModelWordTest, ALongerFalseWordAroundARightOneIsToldToo) {
  load({"EAT SEAT"}, {"001 2334"});
  drop(*board, *board->tileGroups()[2], {40, 10});
  // The EA and T come from the answer EAT, with the S of SEAT in front, so the shorter word is
  // right and the longer one is false.
  drop(*board, *board->tileGroups()[0], {40, 11});
  drop(*board, *board->tileGroups()[1], {40, 13});
  EXPECT_THAT(newWords, UnorderedElementsAre("EAT", "not SEAT"));
}

TEST_F(GameModelWordTest, AnswersOfTheSameTextAreBothFound) {
  load({"SUN SUN"}, {"011 233"});
  // The loop walks a copy of the list, so joins made within a drop cannot disturb it.
  for (const auto& group : TileGroups(board->tileGroups())) {
    drop(*board, *group, *group->answerCoords());
  }
  EXPECT_THAT(newWords, ElementsAre("SUN", "SUN"));
  EXPECT_EQ(1, completions);
}

TEST_F(GameModelWordTest, APieceMayStandInForAnotherThatLooksTheSame) {
  load({"SUN SKY", "  E    ", "  T    "}, {"011 344", "  2    ", "  2    "});
  const std::vector<Coords> places = {
      {2, 6}, {2, 3}, {3, 4}, {2, 2}, {2, 7}};  // each S for the other
  // Group 1 comes last and completes SUN across and NET down in the same check. SKY has to wait,
  // since its S is still missing.
  for (const int group : {3, 2, 4, 1}) drop(*board, *board->tileGroups()[group], places[group]);
  EXPECT_THAT(newWords, ElementsAre("SUN", "NET"));
  drop(*board, *board->tileGroups()[0], places[0]);
  EXPECT_THAT(newWords, ElementsAre("SUN", "NET", "SKY"));
}

TEST_F(GameModelWordTest, ButNotForOneThatARightWordNeeds) {
  load({"A  IT", "TO   "}, {"0  34", "12   "});
  joins = false;
  drop(*board, *board->tileGroups()[1], {10, 10});
  drop(*board, *board->tileGroups()[2], {10, 11});
  drop(*board, *board->tileGroups()[4], {20, 50});
  drop(*board, *board->tileGroups()[0], {19, 50});
  // The T of IT looks like the T that AT needs, but that one is already used in the right word TO,
  // so the two cannot trade places. Joining is off, which shows that the refusal does not depend
  // on joined pieces.
  EXPECT_THAT(newWords, ElementsAre("TO", "not AT"));
}

TEST_F(GameModelWordTest, LookingChangesNothing) {
  load({"IT"}, {"01"});
  joins = false;
  const TileGroups& groups = board->tileGroups();
  // The groups are moved directly because drop() would run a full check and record the word at
  // once.
  groups[0]->setTileGroupCoords({9, 9});
  groups[1]->setTileGroupCoords({9, 10});
  board->updateModelMapFromTiles();
  // The word is returned, yet neither signalled nor recorded, so the ordinary check below still
  // reports it as new.
  ASSERT_EQ(1u, board->checkForAnswers(false).size());
  EXPECT_TRUE(newWords.empty());
  EXPECT_TRUE(board->completedWords().empty());
  board->checkForAnswers();
  EXPECT_THAT(newWords, ElementsAre("IT"));
}

TEST_F(GameModelWordTest, ATileMaySpellSeveralLettersOrNone) {
  std::vector<engine::Json> groups = drawPuzzle({"ABC"}, {"012"});
  groups[0]["tiles"][0]["char"] = "\xC3\x89T";  // two characters in three bytes
  // With one tile of two characters and one of none, the number of tiles in a word says nothing
  // about the number of its letters.
  groups[2]["tiles"][0]["char"] = "";
  board = engine::make<GameModelWord>(56, 56);
  board->initialiseTileGroups(groups);
  for (const auto& group : board->tileGroups()) drop(*board, *group, *group->answerCoords());
  EXPECT_TRUE(board->puzzleComplete());
}

TEST_F(GameModelWordTest, KnowsSavedProgressOfItsOwnAnswers) {
  load({"IT", "  ", "SO"}, {"01", "  ", "23"});
  // The order of saved answers does not matter. A missing answer, a different one or no data at
  // all does.
  EXPECT_TRUE(board->hasSameAnswerData({{"answers", {"SO", "IT"}}}));
  EXPECT_FALSE(board->hasSameAnswerData({{"answers", {"SO"}}}));
  EXPECT_FALSE(board->hasSameAnswerData({{"answers", {"SO", "AT"}}}));
  EXPECT_FALSE(board->hasSameAnswerData(nullptr));
}

/// Crosswords with pieces that can stand in for one another. Whoever lays the right letters has
/// solved them, whichever piece lies where.
struct AlikePieces {
  const char* name;
  std::vector<std::string> letters;
  std::vector<std::string> groups;
};
// GoogleTest finds this function by the argument's type and prints the name instead of the raw
// bytes of the struct.
void PrintTo(const AlikePieces& puzzle, std::ostream* out) { *out << puzzle.name; }

class AlikePiecesTest : public GameModelWordTest, public testing::WithParamInterface<AlikePieces> {
 protected:
  void load() { GameModelWordTest::load(GetParam().letters, GetParam().groups); }

  /// Drops the groups one by one in the given order, each where `places` says.
  void solve(const std::vector<std::size_t>& order, const std::vector<Coords>& places) {
    load();
    for (const std::size_t group : order) drop(*board, *board->tileGroups()[group], places[group]);
    ASSERT_TRUE(board->puzzleComplete()) << "found " << testing::PrintToString(newWords);
    for (const auto& answer : board->completedWords()) {
      // With joining on, each completed word must have ended up as one piece.
      ASSERT_TRUE(!joins || answer->getPieces().size() == 1) << answer->answerWord() << " is apart";
    }
  }

  /// Every way to share out the groups' places among those that look the same.
  std::vector<std::vector<Coords>> arrangements() {
    load();
    const TileGroups& groups = board->tileGroups();
    std::vector<std::vector<Coords>> result;
    // holder[i] is the group whose place group i takes. A permutation is kept only if every group
    // looks like the one it replaces; otherwise places stays shorter than groups. For NON with an
    // O below, the two N and the two O can be swapped, so 4 of 24 permutations remain.
    std::vector<std::size_t> holder = upTo(groups.size());
    do {
      std::vector<Coords> places;
      for (std::size_t i = 0; i < groups.size(); ++i) {
        if (IdenticalTileGroupSet::tileGroupsAreCongruent(*groups[i], *groups[holder[i]])) {
          places.push_back(*groups[holder[i]]->answerCoords());
        }
      }
      if (places.size() == groups.size()) result.push_back(places);
    } while (std::next_permutation(holder.begin(), holder.end()));
    return result;
  }

  static std::vector<std::size_t> upTo(std::size_t count) {
    std::vector<std::size_t> numbers(count);
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
  }
};

TEST_P(AlikePiecesTest, SolveThePuzzleInEachOthersPlacesAndInAnyOrder) {
  const std::vector<std::vector<Coords>> allPlaces = arrangements();
  // Guards the test itself: with one arrangement, no piece would ever stand in for another.
  EXPECT_GT(allPlaces.size(), 1u);
  for (const std::vector<Coords>& places : allPlaces) {
    std::vector<std::size_t> order = upTo(places.size());
    // Four groups have 24 orders, each played joined and apart on a new board, so four
    // arrangements make 192 games.
    do {
      for (const bool joining : {true, false}) {
        SCOPED_TRACE(testing::PrintToString(order) + (joining ? " joined" : " apart"));
        joins = joining;
        solve(order, places);
        // A failed ASSERT in solve() leaves only that method, so the loops have to be ended here,
        // or one fault would be repeated for the remaining games.
        if (HasFatalFailure()) return;
      }
    } while (std::next_permutation(order.begin(), order.end()));
  }
}

// In the last puzzle both IT pieces are whole words by themselves, but the lower one also has to
// complete HI downwards. The names become part of the test names, so they must be unique and
// without spaces.
INSTANTIATE_TEST_SUITE_P(Crosswords, AlikePiecesTest,
                         testing::Values(AlikePieces{"BesideARightWord",
                                                     {"SUN SKY", "  E    ", "  T    "},
                                                     {"011 344", "  2    ", "  2    "}},
                                         AlikePieces{
                                             "InCrossingWords", {"NON", "O  "}, {"012", "3  "}},
                                         AlikePieces{"InAWordWithinAnother",
                                                     {" TONE", "     ", "STONE"},
                                                     {" 0011", "     ", "23344"}},
                                         AlikePieces{"ThatAreWholeWords",
                                                     {"IT   ", "     ", "   H ", "   IT"},
                                                     {"00   ", "     ", "   1 ", "   22"}}),
                         [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace tarso

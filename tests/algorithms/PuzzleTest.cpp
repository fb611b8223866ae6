/*
 * Exercises the changes a Puzzle makes to its own cut, namely cutting, merging and mutating
 * pieces, and its lookup of pieces by word. Puzzles come from drawings, and the results are read
 * back as piece texts or counts. Where a cut depends on chance, the draws are fed to the shared
 * Random beforehand, in the order in which they are used.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/Puzzle.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "tests/algorithms/Drawing.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

class PuzzleTest : public testing::Test {
 protected:
  // Random is shared, so draws left over from one test must not reach the next.
  void SetUp() override { engine::Services::dropAll(); }

  static std::vector<std::string> textsOf(const Puzzle& puzzle) {
    std::vector<std::string> texts;
    for (const auto& piece : puzzle.getPieces()) texts.push_back(piece->getText());
    return texts;
  }
};

TEST_F(PuzzleTest, CutsAPieceFromTwoTilesOutwards) {
  Puzzle puzzle(drawSlicing({"ABCDEFG"}, {"0011111"}), true);
  // Of CDEFG, D begins the first part and G the second; the first takes its neighbours first.
  engine::Random::instance().feed({0.2, 0.8, 0, 0, 0});
  puzzle.cutPiece(1);
  // D takes C and E, which leaves F to G. The new pieces stand where CDEFG was, and the word's
  // list of piece indices has grown to match.
  EXPECT_THAT(textsOf(puzzle), ElementsAre("AB", "CDE", "FG"));
  EXPECT_THAT(puzzle.getPiecesWords(), ElementsAre(ElementsAre(0, 1, 2)));
}

TEST_F(PuzzleTest, CutsEvenWhatDoesNotHangTogether) {
  Puzzle puzzle(drawSlicing({"A.BC"}, {"0.00"}), true);
  puzzle.cutPiece(0);
  // A has no neighbour in its piece, so growing from tile to tile cannot reach everything. The
  // average of 1.5 shows that all three letters are still there.
  EXPECT_EQ(2, puzzle.getSlicing().size());
  EXPECT_DOUBLE_EQ(1.5, puzzle.getSlicing().getAveragePieceSize());

  Puzzle single(drawSlicing({"AB"}, {"01"}), true);
  // A piece of one tile cannot be cut and stays as it is.
  single.cutPiece(0);
  EXPECT_THAT(textsOf(single), ElementsAre("A", "B"));
}

TEST_F(PuzzleTest, MergesIntoThePlaceOfTheFirstPiece) {
  const Slicing slicing = drawSlicing({"ABCDE"}, {"01234"});
  Puzzle highFirst(slicing, true);
  highFirst.mergePieces(3, 1);
  // The first argument names the place that survives: D stood after C, so BD does too. The letters
  // still read in column order, and the two pieces need not touch.
  EXPECT_THAT(textsOf(highFirst), ElementsAre("A", "C", "BD", "E"));
  Puzzle lowFirst(slicing, true);
  lowFirst.mergePieces(1, 3);
  EXPECT_THAT(textsOf(lowFirst), ElementsAre("A", "BD", "C", "E"));
}

TEST_F(PuzzleTest, MutatesTowardsTheWantedSize) {
  Puzzle whole(drawSlicing({"ABCDE"}, {"00000"}), true);
  whole.mutate(3);
  EXPECT_EQ(2, whole.getSlicing().size());

  Puzzle singles(drawSlicing({"ABC", "D.."}, {"012", "3.."}), true);
  singles.mutate(3);
  EXPECT_EQ(3, singles.getSlicing().size());

  Puzzle more(drawSlicing({"ABCDEFGH"}, {"00001234"}), true);
  more.mutate(3);
  EXPECT_EQ(0, more.getSlicing().getSingleCount());
}

TEST_F(PuzzleTest, MutatesAPuzzleWithALooseLetterWithoutEnd) {
  Puzzle puzzle(drawSlicing({"AB.C.D.E.F"}, {"00.1.2.3.4"}), true);
  puzzle.mutate(3);
  // None of the four single letters has a neighbour to merge with, so mutate has to return with
  // the pieces unchanged.
  EXPECT_EQ(5, puzzle.getSlicing().size());
}

TEST_F(PuzzleTest, FindsThePiecesOfTheFirstWordWithAText) {
  const Puzzle puzzle(drawSlicing({"CAT", "...", "CAT"}, {"001", "...", "233"}), true);
  const Word elsewhere("CAT", true, {7, 7});
  // The word's own position lies outside the puzzle; the text CAT alone leads to the pieces, and
  // the upper CAT is found first.
  EXPECT_THAT(puzzle.getPiecesForWord(elsewhere),
              ElementsAre(puzzle.getPieces()[0], puzzle.getPieces()[1]));
  // A tile is looked for in all words with the text.
  EXPECT_EQ(puzzle.getPieces()[3], puzzle.getPiecesForWordContainsTile(elsewhere, {"A", 2, 1}));
  EXPECT_EQ(nullptr, puzzle.getPiecesForWordContainsTile(elsewhere, {"A", 2, 2}));
  EXPECT_THAT(puzzle.getDuplicateSubstrings(true), UnorderedElementsAre("CAT"));
}

}  // namespace
}  // namespace tarso

/*
 * Tests how the straight runs of pieces, the bits, are put together to spell a word in other ways
 * than the true one. Drawn puzzles supply the bits, the matcher joins them into complete matches,
 * and filters drop those that do not count as false solutions. A SearchSteps object goes along
 * with a search and tells afterwards whether it was cut short.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/Puzzle.h"
#include "algorithms/WordBitMatcher.h"
#include "tests/algorithms/Drawing.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

std::vector<std::string> textsOf(const Bit::List& bits) {
  std::vector<std::string> texts;
  for (const auto& bit : bits) texts.push_back(bit->getText());
  return texts;
}

/// The horizontal matches of the first word.
WordBitMatcher::Matches matchesOf(const Puzzle& puzzle, const WordBitMatcher::Filters& filters) {
  // A fresh count for each search, so that one search cannot use up the steps of the next.
  SearchSteps steps;
  return WordBitMatcher::getCompleteWordBitMatches(puzzle, *puzzle.getWords()[0],
                                                   Bit::horizontalBits(puzzle), filters, steps);
}

TEST(Bit, IsEveryStraightRunOfAPiece) {
  const Puzzle puzzle(drawSlicing({"AB.Q", "C..."}, {"00.1", "0..."}), true);
  EXPECT_THAT(textsOf(Bit::horizontalBits(puzzle)), ElementsAre("AB", "C", "Q"));
  EXPECT_THAT(textsOf(Bit::verticalBits(puzzle)), ElementsAre("AC", "B", "Q"));
  // The letters are named by their places in the piece, which lists A, C, B.
  EXPECT_THAT(Bit::horizontalBits(puzzle)[0]->getLetters(), ElementsAre(0, 2));

  const Puzzle withHole(drawSlicing({"A.B"}, {"0.0"}), true);
  // Both letters belong to one piece, but the gap between them ends the run.
  EXPECT_THAT(textsOf(Bit::horizontalBits(withHole)), ElementsAre("A", "B"));
}

TEST(WordBitMatcher, FindsIdenticalPiecesInEachOthersPlaces) {
  const Puzzle puzzle(drawSlicing({"ABAB"}, {"0011"}), true);
  // With the true solution kept there are two matches, the word as it is and the one with its
  // halves exchanged. By default the true one is dropped.
  EXPECT_THAT(matchesOf(puzzle, {.removeReal = false}), SizeIs(2));
  const auto swapped = matchesOf(puzzle, {});
  ASSERT_THAT(swapped, SizeIs(1));
  EXPECT_EQ(puzzle.getPieces()[1], swapped[0][0]->getPiece());
  EXPECT_THAT(matchesOf(puzzle, {.removeIPS = true}), IsEmpty());
}

TEST(WordBitMatcher, CountsASwapWhenAnotherWordHangsOnThePiece) {
  const Puzzle puzzle(drawSlicing({"ABAB", "X..."}, {"0011", "2..."}), true);
  // X below the first A makes a second word, AX, through the first piece. The halves are then no
  // longer interchangeable, and their swap stays despite the filter.
  EXPECT_THAT(matchesOf(puzzle, {.removeIPS = true}), SizeIs(1));
}

TEST(WordBitMatcher, LetsACopyFromAnotherWordStandIn) {
  const Puzzle puzzle(drawSlicing({"CAT", "...", "CAR"}, {"001", "...", "223"}), true);
  EXPECT_THAT(matchesOf(puzzle, {}), SizeIs(1));
  EXPECT_THAT(matchesOf(puzzle, {.removeIPS = true}), IsEmpty());
}

TEST(WordBitMatcher, UsesNoPieceTwice) {
  const Puzzle puzzle(drawSlicing({"ABAB"}, {"0012"}), true);
  const auto matches = matchesOf(puzzle, {});
  ASSERT_THAT(matches, SizeIs(1));
  // AB twice would need the first piece in both places, and A, B, A, B the single letters twice.
  // What remains beside the true order is the two letters followed by AB.
  EXPECT_THAT(textsOf(matches[0]), ElementsAre("A", "B", "AB"));
}

TEST(WordBitMatcher, LeavesOutPiecesThatCannotLieSideBySide) {
  struct Pair {
    std::vector<std::string> letters, marks;
    bool fits;
  };
  // The first bit of the first piece, followed by the first bit of the second.
  for (const Pair& pair : {Pair{{"A.B", "X.Y"}, {"0.1", "0.1"}, false},      // a square of four
                           Pair{{"A..B", "XW.Y"}, {"0..1", "00.1"}, false},  // Y on W
                           Pair{{"A.BC", "X..."}, {"0.11", "0..."}, true}}) {
    const Bit::List bits = Bit::horizontalBits(Puzzle(drawSlicing(pair.letters, pair.marks), true));
    // Every drawing has two pieces, so a bit of the other one is found and can be dereferenced
    // below.
    const auto second = std::find_if(bits.begin(), bits.end(), [&bits](const auto& bit) {
      return bit->getPiece() != bits[0]->getPiece();
    });
    EXPECT_EQ(pair.fits, WordBitMatcher::piecesFit(*bits[0], **second)) << pair.letters[1];
  }
}

TEST(WordBitMatcher, LeavesOutZigzags) {
  const Puzzle puzzle(drawSlicing({"AB.", "...", "A..", "X..", "...", "..Y", "..B"},
                                  {"00.", "...", "1..", "1..", "...", "..2", "..2"}),
                      true);
  // The A with X below it and the B with Y above it can spell AB, but one then sticks out
  // downwards and the other upwards. That is the single match the filter removes.
  EXPECT_THAT(matchesOf(puzzle, {.removeZigZag = false}), SizeIs(1));
  EXPECT_THAT(matchesOf(puzzle, {}), IsEmpty());
}

TEST(WordBitMatcher, GivesUpOnEndlessRepetitions) {
  const std::string word(30, 'A');
  std::string marks;
  for (int i = 0; i < 30; ++i) marks += static_cast<char>('0' + i);
  // Thirty pieces of one letter each can be laid in 30! orders, so the search has to stop at its
  // limit of steps.
  const Puzzle puzzle(drawSlicing({word}, {marks}), true);
  SearchSteps steps;
  WordBitMatcher::getCompleteWordBitMatches(puzzle, *puzzle.getWords()[0],
                                            Bit::horizontalBits(puzzle), {}, steps);
  EXPECT_TRUE(steps.areExhausted());
}

}  // namespace
}  // namespace tarso

/*
 * Checks which false solutions the detector finds in a drawn puzzle, how heavily it weighs them
 * and in what order it lists them. A drawing of letters and one of marks become a Slicing and then
 * a Puzzle, whose herrings are compared as text, weights or tile columns. The second argument of
 * getAllHerrings decides whether an exchange of identical pieces is left out.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/HerringDetector.h"
#include "algorithms/Puzzle.h"
#include "tests/algorithms/Drawing.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// The false solutions of the first word.
std::vector<std::string> describe(const Puzzle& puzzle) {
  std::vector<std::string> texts;
  for (const HerringNew& herring : HerringDetector::getAllHerrings(puzzle, false)) {
    if (herring.getAffectedWord() != puzzle.getWords()[0]) continue;
    texts.push_back(std::to_string(herring.getWeight()) + " " + herring.getSummaryString());
  }
  return texts;
}

TEST(HerringDetector, WeighsHowLikelyAPlayerIsMisled) {
  struct Example {
    std::string fault;
    // A herring is written as its weight, then the letters that each piece contributes, in the
    // order of the word.
    std::vector<std::string> letters, marks, herrings;
  };
  // In the example with two pieces for one, CATS is cut into CA and TS. The C of the piece CY and
  // the single A can together replace CA, which gives [C] [A] [TS] and the low weight 1.
  for (const Example& example : {
           Example{"two of its own pieces exchanged", {"ABAB"}, {"0011"}, {"100 [AB] [AB]"}},
           Example{"an identical piece from elsewhere",
                   {"CAT", "...", "CAR"},
                   {"001", "...", "223"},
                   {"100 [CA] [T]"}},
           Example{"a larger piece with the same letters in a row",
                   {"CAT", "...", "CAR", "O.."},
                   {"001", "...", "223", "2.."},
                   {"10 [CA] [T]"}},
           Example{"two pieces for one",
                   {"CATS", "....", "C.AX", "Y..."},
                   {"0011", "....", "2.34", "2..."},
                   {"1 [C] [A] [TS]"}},
           Example{"three pieces for one",
                   {"CABST", ".....", "C.AX.", "Y.B.."},
                   {"00011", ".....", "2.34.", "2.5.."},
                   {}},
           Example{"read downwards",
                   {"ABC", "...", "A..", "B.."},
                   {"000", "...", "1..", "1.."},
                   {"10 [AB] [C]"}},
           Example{"none", {"CAT"}, {"001"}, {}},
       }) {
    const Puzzle puzzle(drawSlicing(example.letters, example.marks), true);
    EXPECT_EQ(example.herrings, describe(puzzle)) << example.fault;
  }
}

TEST(HerringDetector, ListsTheHeaviestFirst) {
  const Puzzle puzzle(drawSlicing({"CAT", "...", "CAR", "O..", "...", "ABAB"},
                                  {"001", "...", "223", "2..", "...", "4455"}),
                      true);
  std::vector<int> weights;
  for (const HerringNew& herring : HerringDetector::getAllHerrings(puzzle, false)) {
    weights.push_back(herring.getWeight());
  }
  // ABAB is the last row of the drawing, yet the exchange of its halves weighs 100 and has to come
  // first.
  EXPECT_THAT(weights, ElementsAre(100, 10, 10));
}

TEST(HerringDetector, TellsWhereTheLettersLieInTheSolution) {
  const Puzzle puzzle(drawSlicing({"ABAB"}, {"0011"}), true);
  const auto herrings = HerringDetector::getAllHerrings(puzzle, false);
  std::vector<int> replacement, solution;
  for (const auto& tile : herrings.at(0).getReplacementTiles())
    replacement.push_back(tile->getCol());
  for (const auto& tile : herrings.at(0).getSolutionTiles()) solution.push_back(tile->getCol());
  // Position by position, the first letter of the word is filled by the tile that belongs in
  // column 2, so the halves have changed places.
  EXPECT_THAT(replacement, ElementsAre(2, 3, 0, 1));
  EXPECT_THAT(solution, ElementsAre(0, 1, 2, 3));
  EXPECT_THAT(HerringDetector::getAllHerrings(puzzle, true), IsEmpty());
}

}  // namespace
}  // namespace tarso

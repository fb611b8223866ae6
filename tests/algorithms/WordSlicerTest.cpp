/*
 * Tests cutting a crossword into pieces, at random and in search of a cut that misleads the player
 * least. A WordSlicer is built from a drawn layout; fed draws fix the places of the cuts where the
 * exact pieces matter, and a seed makes the longer searches repeatable. The results are judged by
 * piece texts and sizes, or by the herrings that HerringDetector finds in them.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/HerringDetector.h"
#include "algorithms/WordSlicer.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "tests/algorithms/Drawing.h"

namespace tarso {
namespace {

using testing::ElementsAre;

class WordSlicerTest : public testing::Test {
 protected:
  // Draws and clock are shared between tests, so each test starts anew with the time at 0.
  void SetUp() override {
    engine::Services::dropAll();
    engine::Time::instance().set(0);
  }

  static std::vector<std::string> textsOf(const Slicing& slicing) {
    std::vector<std::string> texts;
    for (const auto& piece : slicing.getPieces()) texts.push_back(piece->getText());
    return texts;
  }
};

TEST_F(WordSlicerTest, GivesLettersBetweenTwoCrossingsToTheFirst) {
  const WordSlicer slicer(drawLayout({"V...",  //
                                      "AB..",  //
                                      "W...",  //
                                      "CD..",  //
                                      "X..."}));
  // The horizontal words, of two letters, are cut without a draw. VAWCX is cut after V A W.
  engine::Random::instance().feed({0, 0.9, 0});
  EXPECT_THAT(textsOf(slicer.getRandomSlicing(false)), ElementsAre("VAW", "B", "CX", "D"));
  // And after V A: now W has only the second crossing beside it.
  engine::Random::instance().feed({0, 0, 0});
  // V and X touch one crossing each and stay with A and C under both cuts; W alone changes sides.
  // B and D are cut off from the column and stand alone.
  EXPECT_THAT(textsOf(slicer.getRandomSlicing(false)), ElementsAre("VA", "B", "WCX", "D"));
}

TEST_F(WordSlicerTest, MakesAPieceOfWhatCrossesNothing) {
  const WordSlicer slicer(drawLayout({"CAT", ".B.", ".C.", ".D."}));
  // CAT into C AT, ABCD into AB CD.
  engine::Random::instance().feed({0, 0, 0, 0, 0, 0});
  // The parts AT and AB share the crossing A and become one piece, read by columns as ABT. C and
  // CD contain no crossing and stay pieces of their own.
  EXPECT_THAT(textsOf(slicer.getRandomSlicing(false)), ElementsAre("C", "ABT", "CD"));
}

TEST_F(WordSlicerTest, CutsWordsOfUpTo42Letters) {
  for (int length = 2; length <= 43; ++length) {
    const WordSlicer slicer(drawLayout({std::string(length, 'A')}));
    for (const bool bigPieces : {false, true}) {
      // One letter past the longest word that can be cut, the slicer throws instead of returning a
      // cut.
      if (length == 43) {
        EXPECT_THROW(slicer.getRandomSlicing(bigPieces), engine::Error);
        continue;
      }
      const Slicing slicing = slicer.getRandomSlicing(bigPieces);
      EXPECT_GE(slicing.size(), 2) << length;
      EXPECT_EQ(-1, slicing.getTooBigPiece(5)) << length;
      // Average size times number of pieces gives back the word's length, so no letter is lost or
      // used twice.
      EXPECT_DOUBLE_EQ(length, slicing.getAveragePieceSize() * slicing.size());
    }
  }
}

TEST_F(WordSlicerTest, LimitsPiecesByTheSizeOfTheCrossword) {
  const WordSlicer slicer(drawLayout({"AB"}));
  // The number of letters is passed in, so the drawn AB does not matter. 19 and 20 lie on either
  // side of a step, as do 89 and 90, and beyond that the limit stays at 8.
  for (const auto& [letters, limit] :
       {std::pair{19, 4}, {20, 5}, {45, 6}, {89, 7}, {90, 8}, {500, 8}}) {
    EXPECT_EQ(limit, slicer.maxAllowedSize(letters, false)) << letters;
  }
}

TEST_F(WordSlicerTest, FindsACutWithoutFalseSolutions) {
  const WordSlicer slicer(drawLayout({".......B.",  //
                                      ".......U.",  //
                                      "S......T.",  //
                                      "A...C..T.",  //
                                      "L...HONEY",  //
                                      "M...E..R.",  //
                                      "OLIVES...",  //
                                      "N...S....",  //
                                      "..BREAD.."}));
  engine::Random::instance().seed(1);
  for (const bool useIPS : {false, true}) {
    const Slicing slicing = slicer.getHerringFreeSlicing(false, useIPS, 1500, 0);
    EXPECT_EQ(-1, slicing.getTooBigPiece(5));
    // Judged with the same setting as the search, since a cut found while exchanges of identical
    // pieces were ignored may still contain some.
    EXPECT_THAT(HerringDetector::getAllHerrings(Puzzle(slicing, true), useIPS), testing::IsEmpty());
  }
}

TEST_F(WordSlicerTest, SettlesForTheLeastMisleadingCut) {
  // Each of the two words can always be read in the other's place.
  const WordSlicer slicer(drawLayout({"ABC", "...", "ABC"}));
  engine::Random::instance().seed(1);
  const auto weightOf = [](const Slicing& slicing) {
    int weight = 0;
    for (const auto& herring : HerringDetector::getAllHerrings(Puzzle(slicing, true), false)) {
      weight += herring.getWeight();
    }
    return weight;
  };
  int lightest = 1000;
  for (int i = 0; i < 50; ++i) {
    // Fifty random cuts give the yardstick, the smallest total weight among them.
    lightest = std::min(lightest, weightOf(slicer.getRandomSlicing(false)));
  }
  // No cut tried was free of herrings, so the search cannot end on a perfect one and has to keep
  // the best it has seen.
  EXPECT_GT(lightest, 0);
  EXPECT_EQ(lightest, weightOf(slicer.getHerringFreeSlicing(false, false, 100, 1500)));
}

TEST_F(WordSlicerTest, CutsAtRandomWithoutTimeToSearch) {
  const WordSlicer slicer(drawLayout({"ABAB"}));
  // With both limits at 0 there is still a proper cut, not an empty slicing.
  EXPECT_EQ(2, slicer.getHerringFreeSlicing(false, true, 0, 0).size());
}

TEST_F(WordSlicerTest, DoesNotFreezeOnRepetitions) {
  const WordSlicer slicer(drawLayout({"HAHAHAHAHAHAHAHAHAHAHAHAHAHAHAHAHAHA"}));
  engine::Random::instance().seed(1);
  // Almost any piece of this word fits in many places, so the search must give up in time and
  // still return a word that has been cut.
  EXPECT_GT(slicer.getHerringFreeSlicing(false, true, 50, 50).size(), 1);
}

}  // namespace
}  // namespace tarso

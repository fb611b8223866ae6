/*
 * Checks that the codes of dealt puzzles read back to the set, place and round they were written
 * from, and that random codes for players' puzzles are not mistaken for dealt ones.
 */
#include <gtest/gtest.h>

#include <random>
#include <set>

#include "server/PuzzleCodes.h"

namespace tarso {

TEST(PuzzleCodes, SayWhichPuzzleWasDealt) {
  std::set<std::string> codes;
  for (unsigned set = 0; set < 4; ++set) {
    // Steps of 5 from 0 to 255 give 52 places, so 4 * 52 * 3 = 624 different codes must come
    // together; fewer mean that two deals share a code.
    for (unsigned place = 0; place < 256; place += 5) {
      for (unsigned round : {0u, 224u, 4095u}) {
        const std::string code = PuzzleCodes::write({set, place, round});
        codes.insert(code);
        const auto read = PuzzleCodes::readDealt(code);
        ASSERT_TRUE(read) << code;
        EXPECT_TRUE(read->set == set && read->place == place && read->round == round) << code;
      }
    }
  }
  EXPECT_EQ(4u * 52 * 3, codes.size());
  EXPECT_FALSE(PuzzleCodes::readDealt("222"));
  EXPECT_FALSE(PuzzleCodes::readDealt("2ab&%1"));
}

TEST(PuzzleCodes, OfPlayersAreNoWordsAndNeverThoseOfDealtPuzzles) {
  // The fixed seed repeats the same draws in each run, so a failure can be reproduced.
  std::mt19937 chance(1);
  const auto draw = [&](unsigned count) { return static_cast<unsigned>(chance() % count); };
  for (int i = 0; i < 1000; ++i) {
    const std::string word = PuzzleCodes::make(PuzzleCodes::Kind::Word, draw);
    const std::string photo = PuzzleCodes::make(PuzzleCodes::Kind::PhotoJigsaw, draw);
    for (const std::string& code : {word, photo}) {
      EXPECT_NE(std::string::npos, code.find_first_of("23456789")) << code;
      EXPECT_FALSE(PuzzleCodes::readDealt(code)) << code;
    }
    EXPECT_EQ(6u, word.size());
    // Text that follows a photo's code has to be cut off again.
    EXPECT_EQ(photo, PuzzleCodes::nameOf(photo + "DR8"));
  }
}

}  // namespace tarso

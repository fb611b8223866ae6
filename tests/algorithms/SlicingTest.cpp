/*
 * Queries a cut by piece size, prints it, and reads one from the JSON of a puzzle. Pieces are
 * named by their index, which in drawings follows the marks.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/Slicing.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "tests/algorithms/Drawing.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

TEST(Slicing, FindsPiecesBySize) {
  const Slicing slicing = drawSlicing({"ABCDEF"}, {"011222"});
  // The pieces have 1, 2 and 3 tiles. Both limits are exclusive: neither below 3 nor above 3
  // includes DEF.
  EXPECT_THAT(slicing.getSmallPieces(3), ElementsAre(0, 1));
  EXPECT_THAT(slicing.getBigPieces(2), ElementsAre(2));
  EXPECT_THAT(slicing.getBigPieces(3), IsEmpty());
  EXPECT_EQ(1, slicing.getTooBigPiece(1));
  EXPECT_EQ(-1, slicing.getTooBigPiece(3));
  EXPECT_EQ(0, slicing.getSingle());
  EXPECT_DOUBLE_EQ(2, slicing.getAveragePieceSize());
}

TEST(Slicing, DrawsEachPieceBetweenItsOwnMarks) {
  const Slicing slicing = drawSlicing({"...", ".AB", ".C."}, {"...", ".01", ".0."});
  // The empty first row and column are left out of the text.
  EXPECT_EQ("{A}[B]\n{C} . \n", slicing.toString());
}

TEST(Slicing, ReadsTheSolutionOfAPuzzleObject) {
  const Slicing slicing = Slicing::parse(
      {{"tileGroups",
        {{{"answerRow", 2},
          {"answerCol", 1},
          {"tiles", {{{"char", "A"}}, {{"char", "B"}, {"localRow", -1}, {"localCol", 1}}}}}}}});
  // Offsets that are absent count as 0, so A lies at row 2, column 1, and B one up and one right
  // of it.
  EXPECT_TRUE(slicing.getPiece(0).equals(*Piece::arraysToPiece({2, 1}, {1, 2}, "AB")));
}

TEST(Slicing, RefusesCellsThatWouldNeedAHugeGrid) {
  for (const char* row : {"1e9", "-1"}) {
    EXPECT_THROW(
        Slicing::parse({{"tileGroups", {{{"answerRow", row}, {"tiles", {{{"char", "A"}}}}}}}}),
        engine::Error);
  }
}

}  // namespace
}  // namespace tarso

/*
 * Tests the number grids used to place pieces: sums over blocks, overlaps of shifted pieces,
 * arithmetic, and the way back from numbers to a Slicing. Pieces are built from lists of rows,
 * columns and letters, and a ReplacementPiece adds a shift to one.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/MyMatrix.h"
#include "algorithms/ReplacementPiece.h"
#include "engine/base/Error.h"

namespace tarso {
namespace {

using testing::ElementsAre;

TEST(MyMatrix, FindsBlocksThatAddUpToFour) {
  EXPECT_TRUE(MyMatrix({{1, 1}, {1, 1}}).containsBlockOfOnes());
  EXPECT_TRUE(MyMatrix({{2, 2}, {0, 0}}).containsBlockOfOnes());
  // Both two by two blocks here add up to 3. The next matrix has large numbers but a single row,
  // so it holds no block.
  EXPECT_FALSE(MyMatrix({{1, 1, 0}, {0, 1, 1}}).containsBlockOfOnes());
  EXPECT_FALSE(MyMatrix({{4, 4, 4, 4}}).containsBlockOfOnes());
}

TEST(MyMatrix, FindsOverlapsOfMovedPieces) {
  const auto piece = Piece::arraysToPiece({0, 0}, {0, 1}, "AB");
  // Shifted by two columns, the second AB lies on columns 2 and 3; shifted by one, it meets the
  // first on column 1.
  EXPECT_FALSE(
      MyMatrix::replacementPiecesOverlap({{piece, 0, 0, 0}, {piece, 0, 2, 1}}, 0, 0, 1, 4));
  EXPECT_TRUE(MyMatrix::replacementPiecesOverlap({{piece, 0, 0, 0}, {piece, 0, 1, 1}}, 0, 0, 1, 4));
}

TEST(MyMatrix, RefusesWhatLiesOutside) {
  const auto piece = Piece::arraysToPiece({0, 0}, {0, 1}, "AB");
  EXPECT_THROW(MyMatrix::pieceToBinaryLayout(*piece, 0, 1, 1, 2), engine::Error);
  EXPECT_THROW(MyMatrix::pieceToBinaryLayout(*piece, -1, 0, 1, 2), engine::Error);
}

TEST(MyMatrix, AddsOnlyMatricesOfOneSize) {
  const MyMatrix one({{1, 0}, {0, 3}});
  EXPECT_EQ(MyMatrix({{2, 0}, {0, 6}}).getTiles(), one.plus(one).getTiles());
  EXPECT_EQ(0, one.minus(one).sum());
  EXPECT_THROW(MyMatrix::zeroes(2, 3).minus(MyMatrix::zeroes(3, 2)), engine::Error);
}

TEST(MyMatrix, BecomesASlicingWithAPieceForEachValue) {
  // The list sets the order: 7 becomes piece 0 with the letter A, 3 becomes piece 1 with B.
  const Slicing slicing = MyMatrix({{7, 3}, {7, 7}}).toSolidSlicing({7, 3});
  EXPECT_TRUE(slicing.getPiece(0).equals(*Piece::arraysToPiece({0, 1, 1}, {0, 0, 1}, "AAA")));
  EXPECT_TRUE(slicing.getPiece(1).equals(*Piece::arraysToPiece({0}, {1}, "B")));
}

TEST(MyMatrix, WritesNumbersInColumns) {
  EXPECT_EQ("  0  12 \n  9   3 \n", MyMatrix({{0, 12}, {9, 3}}).toString());
}

}  // namespace
}  // namespace tarso

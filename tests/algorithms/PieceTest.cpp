/*
 * Covers what pieces know about themselves and each other: the order of their tiles, their shape,
 * equality, contact, and replacement by shifted pieces. The pieces are built directly from rows,
 * columns and letters, without a puzzle around them.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/Piece.h"
#include "algorithms/ReplacementPiece.h"

namespace tarso {
namespace {

using testing::ElementsAre;

TEST(Piece, ListsItsTilesColumnByColumn) {
  // Given as D, B, A, C, the tiles are sorted by column and then by row: A and C from column 0, B
  // and D from column 1. Later indices refer to this order, and a part taken out is sorted again,
  // so tiles 2 and 1 read CB.
  const auto piece = Piece::arraysToPiece({1, 0, 0, 1}, {1, 1, 0, 0}, "DBAC");
  EXPECT_EQ("ACBD", piece->getText());
  EXPECT_EQ("B", piece->getTile(2).getLetter());
  EXPECT_EQ("CB", piece->subPiece({2, 1})->getText());
  EXPECT_EQ("BD", piece->subPieceTilesNToEnd(2)->getText());
}

TEST(Piece, KnowsItsShape) {
  struct Shape {
    std::vector<int> rows, cols;
    bool isHorizontal, isVertical, isSquare;
  };
  for (const Shape& shape :
       {Shape{{3}, {4}, true, true, false}, Shape{{3, 3}, {4, 5}, true, false, false},
        Shape{{0, 0, 1, 1}, {2, 3, 2, 3}, false, false, true},
        Shape{{0, 1, 2, 2}, {0, 0, 0, 1}, false, false, false}}) {
    const auto piece =
        Piece::arraysToPiece(shape.rows, shape.cols, std::string(shape.rows.size(), 'A'));
    EXPECT_EQ(shape.isHorizontal, piece->isHorizontal()) << piece->toString2();
    EXPECT_EQ(shape.isVertical, piece->isVertical()) << piece->toString2();
    EXPECT_EQ(shape.isSquare, piece->isSquare()) << piece->toString2();
  }
}

TEST(Piece, IsTheSameAfterAShiftButNotAfterATurn) {
  const auto piece = Piece::arraysToPiece({0, 0, 0}, {0, 1, 2}, "CAT");
  EXPECT_TRUE(piece->equalsIgnorePosition(*Piece::arraysToPiece({2, 2, 2}, {3, 4, 5}, "CAT")));
  EXPECT_FALSE(piece->equals(*Piece::arraysToPiece({2, 2, 2}, {3, 4, 5}, "CAT")));
  EXPECT_FALSE(piece->equalsIgnorePosition(*Piece::arraysToPiece({0, 0, 0}, {0, 1, 2}, "CAR")));
  EXPECT_FALSE(piece->equalsIgnorePosition(*Piece::arraysToPiece({0, 1, 2}, {0, 0, 0}, "CAT")));
}

TEST(Piece, TouchesOthersAtSidesOnly) {
  const auto piece = Piece::arraysToPiece({0, 0}, {0, 1}, "AB");
  EXPECT_TRUE(piece->neighbours(*Piece::arraysToPiece({1}, {1}, "C")));
  EXPECT_FALSE(piece->neighbours(*Piece::arraysToPiece({1}, {2}, "C")));
}

TEST(Piece, IsReplacedByPiecesThatPutItsLettersOnItsCells) {
  const auto piece = Piece::arraysToPiece({1, 1}, {0, 1}, "AB");
  const auto a = Piece::arraysToPiece({0}, {2}, "A");
  const auto b = Piece::arraysToPiece({0}, {0}, "B");
  const ReplacementPiece oneRowDown(b, 1, 1, 1);
  // A moves from row 0, column 2 to row 1, column 0, and B one down and one right to row 1, column
  // 1, just where the piece has these letters. With a shift of -1, A would land on the cell of B.
  EXPECT_TRUE(piece->replacedBy({{a, 1, -2, 0}, oneRowDown}, 2, 3));
  EXPECT_FALSE(piece->replacedBy({{a, 1, -1, 0}, oneRowDown}, 2, 3));
}

TEST(Piece, ListsEachNeighbouringTileOnce) {
  const auto piece = Piece::arraysToPiece({0, 1}, {0, 1}, "AB");
  const auto around = Piece::arraysToPiece({0, 1, 2}, {1, 0, 2}, "CDE");
  const auto found = TileData::getNeighbours(piece->getTiles(), around->getTiles());
  // C and D both touch A as well as B and still appear once; E meets B at a corner. D comes first,
  // since it lies in the leftmost column.
  EXPECT_THAT(found, ElementsAre(around->getTiles()[0], around->getTiles()[1]));
}

}  // namespace
}  // namespace tarso

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "algorithms/Word.h"

namespace tarso {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

TEST(Word, FindsPiecesByCellNotByLetter) {
  const auto word = Word::createVerticalWord("CAT", 2, 4);
  const auto across = Piece::arraysToPiece({3, 3, 3}, {3, 4, 5}, "XYZ");
  const auto beyond = Piece::arraysToPiece({5}, {4}, "T");
  EXPECT_TRUE(word->containsPiece(*across));
  EXPECT_FALSE(word->containsPiece(*beyond));
  EXPECT_THAT(word->containsWhichTiles(*across), ElementsAre(1));
  EXPECT_THAT(word->whichLettersInPieces({beyond, across}), ElementsAre(1));
  EXPECT_THAT(Word::wordsToPieces({word, Word::createHorizontalWord("OX", 0, 0)}, {beyond, across}),
              ElementsAre(ElementsAre(1), IsEmpty()));
}

TEST(Word, IsBoundedByTheCellsBeforeAndAfterIt) {
  EXPECT_TRUE(Word::createHorizontalWord("ABCD", 2, 0)
                  ->getStartStop()
                  ->equals(*Piece::arraysToPiece({2, 2}, {-1, 4}, "--")));
  EXPECT_TRUE(Word::createVerticalWord("ABCD", 2, 0)
                  ->getStartStop()
                  ->equals(*Piece::arraysToPiece({1, 6}, {0, 0}, "--")));
}

}  // namespace
}  // namespace tarso

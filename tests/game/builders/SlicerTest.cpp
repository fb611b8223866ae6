/*
 * Checks how tiles are cut into pieces, given as sets of cells, by the plain, the jigsaw and the
 * word slicer. The helpers turn drawn rows of letters into loose tiles without any board, and
 * count the distinct cells of a slicing, so that a test can tell whether the whole picture was
 * covered.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "engine/base/Lists.h"
#include "game/builders/Slicer.h"
#include "game/builders/SlicerJigsaw.h"
#include "game/builders/SlicerWord.h"

namespace tarso {
namespace {

Tiles tilesOn(const std::vector<std::string>& letters, const Coords& topLeft = {0, 0}) {
  Tiles tiles;
  for (int row = 0; row < static_cast<int>(letters.size()); ++row) {
    for (int col = 0; col < static_cast<int>(letters[row].size()); ++col) {
      // A blank leaves its cell without a tile but still takes up a column, so gaps in the drawing
      // remain gaps on the stage.
      if (letters[row][col] == ' ') continue;
      tiles.push_back(engine::make<TileModel>());
      tiles.back()->setLetter(std::string(1, letters[row][col]));
      tiles.back()->setStageCoordsWithoutModifiers(topLeft.plus({row, col}));
    }
  }
  return tiles;
}

Tiles square(int size, const Coords& topLeft = {0, 0}) {
  return tilesOn(std::vector<std::string>(size, std::string(size, 'J')), topLeft);
}

std::size_t countCells(const CellSets& slicing) {
  // A set counts a cell once even if two pieces hold it, so the result speaks of coverage and not
  // of overlap.
  std::set<std::pair<int, int>> cells;
  for (const auto& piece : slicing) {
    for (const Coords& cell : piece) cells.emplace(cell.row, cell.col);
  }
  return cells.size();
}

TEST(Slicer, GrowsConnectedPiecesWithoutSingles) {
  const CellSets slicing = SlicerJigsaw::getFastSlicing(3, square(9));  // a size without templates
  EXPECT_EQ(81u, countCells(slicing));
  for (std::vector<Coords> piece : slicing) {
    EXPECT_GT(piece.size(), 1u);
    std::vector<Coords> connected = {piece.back()};
    piece.pop_back();
    // Takes cells from the piece as they border the connected part, until a pass removes none.
    // Whatever is left then was cut off from the last cell.
    for (std::size_t before = 0; before != piece.size();) {
      before = piece.size();
      std::erase_if(piece, [&](const Coords& cell) {
        const std::vector<Coords> ring = Coords::getAllNeighboursCoordsForSet(connected);
        if (!engine::contains(ring, cell)) return false;
        connected.push_back(cell);
        return true;
      });
    }
    EXPECT_TRUE(piece.empty());
  }
}

TEST(Slicer, KeepsClustersWholeOrTakesThemApart) {
  // Two clusters: A, B and the A under B make three tiles, C and D two. A size of 200 keeps both
  // whole, a size of 1 yields five single tiles.
  const Tiles tiles = tilesOn({"AB  CD", " A    "});
  EXPECT_EQ(2u, SlicerWord::getFastSlicing(200, tiles).size());
  EXPECT_EQ(5u, SlicerWord::getFastSlicing(1, tiles).size());
  EXPECT_TRUE(SlicerWord::getFastSlicing(3, {}).empty());
}

TEST(SlicerJigsaw, CutsByTemplateWhereThePictureLies) {
  const CellSets slicing = SlicerJigsaw::getFastSlicing(3, square(5, {3, 4}), 0);
  ASSERT_EQ(6u, slicing.size());
  EXPECT_EQ(25u, countCells(slicing));
  // The picture's corner is at (3, 4), so this T shape is (0, 1), (0, 2), (0, 3) and (1, 2) within
  // the picture.
  EXPECT_THAT(slicing[0], testing::UnorderedElementsAre(Coords(3, 5), Coords(3, 6), Coords(3, 7),
                                                        Coords(4, 6)));
}

TEST(SlicerWord, CutsWordsOnlyWhereverTheyLie) {
  const CellSets slicing = SlicerWord::getRandomSlicing(
      2, SlicerWord::lettersOf(tilesOn({"CAT  X", "O     ", "W     "}, {4, 5})));
  // CAT across and COW down share the C, which makes five cells; the lone X is in no word and is
  // left out.
  EXPECT_EQ(5u, countCells(slicing));
  for (const auto& piece : slicing) EXPECT_GE(piece.front().row, 4);
}

}  // namespace
}  // namespace tarso

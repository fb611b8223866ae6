/*
 * Renders board grounds from a one-cell drawing and checks that every cell comes out the same,
 * pixel for pixel, at each shape and level listed. pattern() makes the drawing from SVG text with
 * a box of the given size. Patterns of unsuitable size have to be refused.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/assets/pictures/BoardGround.h"

using namespace assets;

namespace {

// One cell with a slanted mark, so that a shift by part of a pixel would show.
Drawing pattern(const std::string& size) {
  const TemporaryFolder temporary;
  const std::filesystem::path& folder = temporary.path();
  // Palette gets this folder below; an empty one leaves the colours alone.
  std::ofstream(folder / "palette.json") << "{}";
  std::ofstream(folder / "BG.svg")
      << "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 " << size << "'>"
      << "<path d='M13.3 12.1L19.8 18.2 12 17Z'/></svg>";
  return Drawing::fromSvg(folder / "BG.svg", "BG", Palette(folder, "KT"));
}

}  // namespace

TEST(BoardGround, MakesEveryCellAlike) {
  // cell is the distance in pixels after which the ground repeats. It divides the side of a board,
  // as in 34 * 30 = 1020, but not of a tile, where 8 * 16 = 128 leaves 2 pixels of a further cell.
  struct {
    BoardGround::Shape shape;
    int level, cell, side;
  } const cases[] = {
      {BoardGround::Shape::board, 1, 30, 1020},      {BoardGround::Shape::board, 2, 60, 2040},
      {BoardGround::Shape::board, 4, 60, 2040},      {BoardGround::Shape::largeBoard, 1, 42, 1008},
      {BoardGround::Shape::largeBoard, 3, 84, 2016}, {BoardGround::Shape::tile, 1, 16, 130},
      {BoardGround::Shape::tile, 3, 32, 258},        {BoardGround::Shape::tile, 4, 64, 516}};
  const Drawing cell = pattern("32 32");
  for (const auto& [shape, level, size, side] : cases) {
    SCOPED_TRACE(side);
    const Pixels ground = BoardGround::render(cell, shape, level);
    ASSERT_EQ(ground.width(), side);
    ASSERT_EQ(ground.height(), side);
    int different = 0;
    for (int y = 0; y < side; ++y) {
      // Compares each pixel with its match in the first cell: at 16 pixels a cell, x = 129 is
      // compared with x = 1. Differences are counted, as an expectation for each of up to four
      // million pixels would be slow and flood the output.
      for (int x = 0; x < side; ++x) different += ground.at(x, y) != ground.at(x % size, y % size);
    }
    EXPECT_EQ(different, 0);
  }
}

TEST(BoardGround, RefusesPatternsThatDoNotRepeat) {
  // 96 is three times the 32 used above, and the 34 cells of a board cannot be divided by 3.
  EXPECT_THROW(BoardGround::render(pattern("96 96"), BoardGround::Shape::board, 1),
               std::runtime_error);
  // 40 is no whole multiple of 32.
  EXPECT_THROW(BoardGround::render(pattern("40 40"), BoardGround::Shape::board, 1),
               std::runtime_error);
}

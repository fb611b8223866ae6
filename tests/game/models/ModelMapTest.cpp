#include <gtest/gtest.h>

#include "game/models/ModelMap.h"

namespace tarso {
namespace {

std::shared_ptr<TileModel> tile() { return engine::make<TileModel>(); }

TEST(ModelMap, KeepsTheFirstTileOnACell) {
  ModelMap map(4, 4);
  const auto first = tile();
  map.setValue(1, 2, first);
  map.setValue(1, 2, tile());
  map.setValue(4, 0, tile());
  EXPECT_EQ(first.get(), map.getTileAt({1, 2}));
  EXPECT_EQ((CellRect{2, 1, 0, 0}), map.getOccupiedBounds());
  EXPECT_EQ(nullptr, map.getTileAt({4, 0}));
  map.reset();
  EXPECT_TRUE(map.isBlankAt({1, 2}));
  EXPECT_EQ((CellRect{2, 1, 0, 0}), map.getOccupiedBounds());
}

TEST(ModelMap, KnowsTheCornerUnderTheHintButtons) {
  struct Written {
    std::vector<Coords> cells;
    Coords corner;
  };
  for (const Written& written :
       {Written{{{17, 17}}, {18, 16}}, Written{{{10, 20}, {12, 26}}, {11, 23}},
        Written{{{10, 20}, {16, 22}}, {13, 21}}}) {
    ModelMap map(34, 34);
    EXPECT_FALSE(map.willBeObscuredByHintButtons(written.corner));
    for (const Coords& cell : written.cells) map.setValue(cell.row, cell.col, tile());
    EXPECT_TRUE(map.willBeObscuredByHintButtons(written.corner));
    EXPECT_TRUE(map.willBeObscuredByHintButtons(written.corner.aboveRight()));
    EXPECT_FALSE(map.willBeObscuredByHintButtons(written.corner.left()));
    EXPECT_FALSE(map.willBeObscuredByHintButtons(written.corner.below()));
  }
  ModelMap atTheLeft(34, 34);
  atTheLeft.setValue(5, 0, tile());
  EXPECT_FALSE(atTheLeft.willBeObscuredByHintButtons({0, 0}));
}

}  // namespace
}  // namespace tarso

/*
 * Checks fitting a size into or around bounds while keeping its shape. Results are relative to the
 * bounds, so the corner 7, 9 does not appear in them.
 */
#include <gtest/gtest.h>

#include "utils/RectUtils.h"

namespace tarso {

using engine::Rect;

TEST(RectUtils, FitsByShapeWhereverTheBoundsLie) {
  const Rect tall = {7, 9, 300, 400};
  // The smaller scale, 300 / 100 = 3, fits inside, and (400 - 300) / 2 leaves 50 above.
  EXPECT_EQ(RectUtils::getCenterWithinBounds(tall, 100, 100), (Rect{0, 50, 300, 300}));
  EXPECT_EQ(RectUtils::getFitOutsideBounds(tall, 100, 100), (Rect{0, 0, 400, 400}));
  // The larger scale, 4, covers the bounds; centred, (300 - 400) / 2 = -50.
  EXPECT_EQ(RectUtils::getFitOutsideBounds(tall, 100, 100, true), (Rect{-50, 0, 400, 400}));

  const Rect wide = {0, 0, 400, 300};
  EXPECT_EQ(RectUtils::getCenterWithinBounds(wide, 50, 50), (Rect{50, 0, 300, 300}));
  EXPECT_EQ(RectUtils::getFitOutsideBounds(wide, 50, 50, true), (Rect{0, -50, 400, 400}));
}

}  // namespace tarso

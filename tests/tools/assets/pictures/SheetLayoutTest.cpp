/*
 * Checks that rectangles are spread over sheets without touching, without much waste and within
 * the largest side. rects() makes many sizes by a fixed rule, so each run lays out the same ones;
 * SheetLayout places them when it is built, and the tests read the places and the sheets from it.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "tools/assets/pictures/SheetLayout.h"

using assets::SheetLayout;
using assets::SheetRect;

namespace {

constexpr int GAP = 2;

// Widths vary by up to 39 and heights by up to 59: index 6 adds 42 % 40 = 2 and 66 % 60 = 6.
std::vector<SheetRect> rects(int count, int width, int height) {
  std::vector<SheetRect> result;
  // Many sizes, so that gaps have to be filled.
  for (int index = 0; index < count; ++index)
    result.push_back({.width = width + index * 7 % 40, .height = height + index * 11 % 60});
  return result;
}

// Each picture has its own gap on every side, so neighbours need twice GAP between them: one that
// ends at 12 allows the next at 16, not at 15. Pictures on different sheets cannot collide.
bool collide(const SheetRect& a, const SheetRect& b) {
  return a.sheet == b.sheet && a.x < b.x + b.width + 2 * GAP && b.x < a.x + a.width + 2 * GAP &&
         a.y < b.y + b.height + 2 * GAP && b.y < a.y + a.height + 2 * GAP;
}

}  // namespace

TEST(SheetLayout, KeepsPicturesApartAndOnTheirSheets) {
  const SheetLayout layout(rects(300, 150, 120), GAP);
  // A single sheet would leave the choice of sheets untested.
  ASSERT_GT(layout.sheets().size(), 1);
  for (std::size_t index = 0; index < layout.rects().size(); ++index) {
    const SheetRect& rect = layout.rects()[index];
    const assets::SheetSize& sheet = layout.sheets().at(std::size_t(rect.sheet));
    EXPECT_LE(sheet.width, SheetLayout::LARGEST_SIDE);
    EXPECT_LE(sheet.height, SheetLayout::LARGEST_SIDE);
    // The gap is kept at the edges of the sheet too.
    EXPECT_TRUE(rect.x >= GAP && rect.y >= GAP && rect.x + rect.width + GAP <= sheet.width &&
                rect.y + rect.height + GAP <= sheet.height)
        << index;
    // Looks only at earlier pictures, so each pair is compared once.
    for (std::size_t other = 0; other < index; ++other)
      EXPECT_FALSE(collide(rect, layout.rects()[other])) << index << ' ' << other;
  }
}

TEST(SheetLayout, WastesLittleRoom) {
  // No gaps, so all room that is not covered by pictures is waste; at most 15 percent may be.
  const SheetLayout layout(rects(120, 40, 40), 0);
  ASSERT_EQ(layout.sheets().size(), 1);
  int used = 0;
  for (const SheetRect& rect : layout.rects()) used += rect.width * rect.height;
  EXPECT_GT(used, 0.85 * layout.sheets()[0].width * layout.sheets()[0].height);
}

TEST(SheetLayout, RefusesWhatNoSheetHolds) {
  // The picture alone would just fit, but with a gap of 2 on both sides it needs 4 pixels more.
  EXPECT_THROW(SheetLayout({{.width = SheetLayout::LARGEST_SIDE, .height = 1}}, GAP),
               std::runtime_error);
}

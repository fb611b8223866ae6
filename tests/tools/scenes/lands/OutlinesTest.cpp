#include <gtest/gtest.h>

#include <fstream>

#include "tests/TemporaryFolder.h"
#include "tools/scenes/lands/Geometry.h"
#include "tools/scenes/lands/Outlines.h"

namespace scenes {
namespace {

Outlines read(const std::string& text) {
  const TemporaryFolder folder;
  std::ofstream(folder.path() / "land.txt") << text;
  return Outlines::read(folder.path() / "land.txt");
}

// Two squares beside each other, the right one with a lake.
constexpr const char* NEIGHBOURS =
    "# comment\nLEFT: 1 2\nRIGHT: 3 -2, 4\n\n"
    "1: 1 0, 0 0, 0 1, 1 1\n2: 1 1, 1 0\n3: 1 1, 2 1, 2 0, 1 0\n"
    "4: 1.4 0.4, 1.6 0.4, 1.6 0.6, 1.4 0.6, 1.4 0.4\n";

TEST(Outlines, PutsLandsTogetherFromTheLinesThatTheyShare) {
  const Outlines outlines = read(NEIGHBOURS);
  const Shape left = outlines.shapeOf("LEFT", outlines.lines);
  const Shape right = outlines.shapeOf("RIGHT", outlines.lines);
  EXPECT_DOUBLE_EQ(1, areaOf(left));
  EXPECT_TRUE(contains(left, {0.5, 0.5}));
  EXPECT_FALSE(contains(left, {1.2, 0.5}));
  EXPECT_TRUE(contains(right, {1.2, 0.5}));
  EXPECT_FALSE(contains(right, {1.5, 0.5}));  // the lake
}

TEST(Outlines, RefuseWhatMakesNoLand) {
  for (const char* text : {"LEFT 1 2\n", "LEFT: 1\n1: 0 0\n", "LEFT: 7\n1: 0 0, 1 1\n",
                           "LEFT: 1 x\n1: 0 0, 1 1\n", "LEFT: 1\n1: 0 0, 1 y\n"}) {
    EXPECT_THROW(read(text), std::runtime_error) << text;
  }
}

}  // namespace
}  // namespace scenes

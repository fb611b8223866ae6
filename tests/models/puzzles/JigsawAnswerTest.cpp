/*
 * Checks how an answer that begins with "JIGSAW_" is split into the name of a picture and a size,
 * where -1 stands for no usable size.
 */
#include <gtest/gtest.h>

#include "models/puzzles/JigsawAnswer.h"

namespace tarso {
namespace {

TEST(JigsawAnswerTest, NamesAPictureAndItsSize) {
  // Up to two numbers at the end are cut off, and the first is the size: route_66_8_8 keeps its
  // 66. A name that is only a number stays. Sizes from 3 to 22 count; 2 and 23 are still cut off
  // but give -1. A name with a path becomes empty.
  const struct {
    const char* answer;
    const char* texture;
    int size;
  } cases[] = {
      {"JIGSAW_beach", "beach", -1},
      {"JIGSAW_Beach_10", "beach", 10},
      {"JIGSAW_old_mill_8_12", "old_mill", 8},
      {"JIGSAW_route_66_8_8", "route_66", 8},
      {"JIGSAW_2020", "2020", -1},
      {"JIGSAW_beach_10x", "beach_10x", -1},
      {"JIGSAW_beach_3_99", "beach", 3},
      {"JIGSAW_beach_22", "beach", 22},
      {"JIGSAW_beach_2", "beach", -1},
      {"JIGSAW_beach_23", "beach", -1},
      {"JIGSAW_beach_99999999999999999999", "beach", -1},
      {"JIGSAW_", "", -1},
      {"JIGSAW_../../store_10", "", 10},
      {"JIGSAW_a/b", "", -1},
  };
  for (const auto& [answer, texture, size] : cases) {
    const auto jigsaw = JigsawAnswer::parse(answer);
    ASSERT_TRUE(jigsaw) << answer;
    EXPECT_EQ(jigsaw->texture, texture) << answer;
    EXPECT_EQ(jigsaw->size, size) << answer;
  }
  EXPECT_FALSE(JigsawAnswer::parse("JIGSAW")) << "a word like any other";
}

}  // namespace
}  // namespace tarso

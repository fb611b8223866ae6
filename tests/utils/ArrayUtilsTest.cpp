/*
 * Checks list helpers that compare stored JSON values loosely, so that the text "5" equals the
 * number 5, and a shuffle that may change the order but not the contents.
 */
#include <gmock/gmock.h>

#include "engine/base/Json.h"
#include "utils/ArrayUtils.h"

namespace tarso {

using engine::Json;
using testing::ElementsAre;

TEST(ArrayUtils, AStoredTextEqualsTheNumberThatItReadsAs) {
  EXPECT_TRUE(ArrayUtils::contains(Json{1, "5"}, 5));
  EXPECT_FALSE(ArrayUtils::contains(Json{1, "5"}, 4));
  // The first of equal elements stays in its place: "1" and the second 2 are dropped, and 3 goes
  // to the end.
  EXPECT_EQ(ArrayUtils::mergeUnique(Json{2, 1, 2}, Json{3, "1", 2}), (Json{2, 1, 3}));
}

TEST(ArrayUtils, ShufflingKeepsEveryElement) {
  const std::vector<int> list = {1, 2, 3, 4, 5, 6, 7};
  // A fixed seed keeps the order the same on each run; a free shuffle could happen to return the
  // list unchanged.
  engine::Random::instance().seed(1);
  const std::vector<int> shuffled = ArrayUtils::shuffle(list, 3);
  EXPECT_THAT(shuffled, testing::UnorderedElementsAreArray(list));
  EXPECT_NE(shuffled, list);
  EXPECT_THAT(ArrayUtils::shuffle(std::vector<int>()), ElementsAre());
}

}  // namespace tarso

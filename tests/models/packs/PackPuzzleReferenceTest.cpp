/*
 * Checks how a reference to a puzzle is read from JSON that may hold two spellings of the same
 * key, and how two references compare.
 */
#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "models/packs/PackPuzzleReference.h"

namespace tarso {
namespace {

TEST(PackPuzzleReference, TheGamesOwnKeysWinOverTheServers) {
  const auto reference = PackPuzzleReference::parse({{"pack_id", "a"},
                                                     {"packId", "b"},
                                                     {"puzzle_index", 3},
                                                     {"mode_index", 2},
                                                     {"modeIndex", 0}});
  ASSERT_TRUE(reference);
  // packId wins over pack_id, and modeIndex over mode_index. The winning mode is 0, so a zero
  // counts as a value and doesn't fall back to the 2.
  EXPECT_TRUE(reference->equals({"b", 3, 0}));
  EXPECT_FALSE(reference->equals({"b", 3, 1}));
  // The second argument leaves the mode out of the comparison. Without a pack id there is no
  // reference at all.
  EXPECT_TRUE(reference->equals({"b", 3, 1}, true));
  EXPECT_FALSE(PackPuzzleReference::parse({{"puzzle_index", 3}}));
  EXPECT_FALSE(PackPuzzleReference::parse(nullptr));
}

}  // namespace
}  // namespace tarso

/*
 * Checks that default needs give a play area of 34, while the puzzle editor or an empty argument
 * gives 56.
 */
#include <gtest/gtest.h>

#include "appconfig/GameConfig.h"

namespace tarso {

TEST(GameConfig, OnlyPlainWordPuzzlesHaveTheSmallPlayArea) {
  const GameConfig& config = GameConfig::instance();
  EXPECT_EQ(config.getPlayAreaSize(PlayAreaNeeds{}), 34);
  EXPECT_EQ(config.getPlayAreaSize(PlayAreaNeeds{.fromPuzzleEditor = true}), 56);
  EXPECT_EQ(config.getPlayAreaSize({}), 56) << "without a launch";
}

}  // namespace tarso

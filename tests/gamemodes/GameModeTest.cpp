/*
 * Checks the game modes that are made from a name, from stored JSON or by chance: their flags,
 * their size and their parts. What a mode does depends on the edition too, so the fixture drops
 * all services and sets the edition before each test.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "gamemodes/GameMode.h"
#include "gamemodes/GameModeTypes.h"

namespace tarso {
namespace {

class GameModeTest : public testing::Test {
 protected:
  void SetUp() override { startEdition("KT"); }
  // A test that went over to another edition thus leaves nothing of it to the tests that follow.
  void TearDown() override { startEdition("KT"); }

  static void startEdition(const char* edition) {
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
  }
};

TEST_F(GameModeTest, ACombinedModeHasAllFlagsAndTheFirstPartsSize) {
  engine::Random::instance().feed({0.5, 0});
  const GameMode mode = GameMode::getModeDataByType("Blitz-Rotation");
  EXPECT_EQ("blitz-rotation", mode.type);
  EXPECT_TRUE(mode.timed && mode.rotation && mode.usesSelection && !mode.mirroring);
  EXPECT_EQ(8, mode.size);
  // With the two numbers fed above, the parts come in another order than in the name, which has
  // blitz first.
  EXPECT_THAT(mode.getTypes(), testing::ElementsAre("rotation", "blitz"));
  EXPECT_EQ(18, GameMode::getModeDataByType("rotation-patience").size);
}

TEST_F(GameModeTest, AStoredSizeWins) {
  const GameMode mode = GameMode::parse({{"type", "patience"}, {"size", 12}}, 3);
  EXPECT_EQ(12, mode.size);
  EXPECT_EQ(3, mode.index);
  // A stored 0 counts as no size, and the 18 of the mode itself is taken.
  EXPECT_EQ(18, GameMode::parse({{"type", "patience"}, {"size", 0}}, 0).size);
  // Only the type is written back, although this mode was read with a size of 12 and has the index
  // 3.
  EXPECT_EQ(engine::Json({{"type", "patience"}}), mode.getSerialisableObject());
  // The size can be left out, but without a type there is no mode.
  EXPECT_THROW(GameMode::parse({{"size", 8}}, 0), engine::Error);
}

TEST_F(GameModeTest, OnlyTheJigsawEditionFeedsPieces) {
  EXPECT_FALSE(GameMode::getStandardModeData().dripFeeding);
  // This drops the services as well, so the modes are asked for anew under the other edition.
  startEdition("MQ");
  EXPECT_TRUE(GameMode::getStandardModeData().portionControlled);
  const GameMode golden = GameMode::getGoldenModeData();
  EXPECT_TRUE(golden.dripFeeding && !golden.portionControlled);
  EXPECT_TRUE(GameMode::getModeDataByType("golden-blitz").portionControlled);
  EXPECT_FALSE(GameMode::getModeDataByType("jumbo").dripFeeding);  // no mode of that name
}

TEST_F(GameModeTest, DrawsDifferentChallenges) {
  EXPECT_EQ(5u, GameMode::getRandomGameMode(5).getTypes().size());
}

}  // namespace
}  // namespace tarso

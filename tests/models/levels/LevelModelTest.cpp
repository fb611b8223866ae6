/*
 * Checks how golden pieces turn into levels and what a new level opens. Pieces go into
 * StoreGoldenPieces, LevelModel reports the level, and the locks are read back from the game
 * progress in UserData. LevelRequirements is asked for the same link between level and pack in
 * both directions. A tracking service that writes its events into a string shows how often a
 * level-up is reported.
 */
#include "external/Tracking.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelModel.h"
#include "models/levels/LevelRequirements.h"
#include "models/packs/PackData.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

// Joins the events into one string, each with its level number if it has one and a space after it,
// so a single comparison checks number, order and content.
class ScriptedTracking : public Tracking {
 public:
  void logEvent(const std::string& name, const Parameters& parameters) override {
    events += name;
    if (parameters.contains("level_num")) events += parameters.at("level_num");
    events += " ";
  }
  std::string events;
};

class LevelModelTest : public CatalogueFixture {
 protected:
  LevelModelTest() {
    restart("MQ");
    loadPacks({{"mq_classic_00", 1},
               {"mq_classic_01", 1},
               {"mq_classic_02", 1},
               {"mq_destination_aus", 1},
               {"mq_golden_01", 20},
               {"mq_destination_tha", 1}});
    // The tracking is put in place before the level model is created, and the model before a test
    // earns anything, since earn() itself speaks only to the store.
    tracking = engine::provide<Tracking, ScriptedTracking>();
    LevelModel::instance();
  }
  void earn(int pieces) { StoreGoldenPieces::instance().earnPieces(pieces); }
  int level() { return LevelModel::instance().getLevel(); }
  std::string unlocked() {
    std::string ids;
    for (const auto& pack : PackDataManager::instance().getPackList()) {
      const bool isLocked = UserData::gameProgress().packIsLocked(pack->id);
      // Cuts off the three characters of "mq_". The ids come in the order of the loaded list, not
      // in the order of opening.
      if (!isLocked) ids += pack->id.substr(3) + " ";
    }
    return ids;
  }

  std::shared_ptr<ScriptedTracking> tracking;
};

TEST_F(LevelModelTest, PiecesMakeLevels) {
  const std::pair<int, int> totals[] = {{1, 0},    {2, 40},    {4, 115},
                                        {10, 425}, {20, 1205}, {51, 4895}};
  for (const auto& [target, total] : totals) {
    EXPECT_EQ(total, LevelModel::getCumTotalForLevel(target));
    // One piece more than the total must give the same level and leave a remainder of 1. For level
    // 4 that is 116 pieces: three levels up from level 1, and 1 left.
    const auto gain = LevelModel::getLevelsToIncreaseAndRemainder(1, total + 1);
    EXPECT_EQ(target - 1, gain.levelsToIncrease);
    EXPECT_EQ(1, gain.remainder);
  }
  EXPECT_EQ(130, LevelModel::piecesReqiuredToLevelUpFrom(60));
}

TEST_F(LevelModelTest, ALevelOpensAPackOrARegion) {
  EXPECT_EQ("classic_00 classic_01 golden_01 ", unlocked());
  // Level 2 costs 40 pieces, so 39 must not be enough and the next one must be.
  earn(39);
  EXPECT_EQ(1, level());
  earn(1);
  EXPECT_EQ(2, level());
  EXPECT_EQ("classic_00 classic_01 destination_aus golden_01 ", unlocked());
  EXPECT_FALSE(GoldenPuzzlePacks::instance().pendingRegionPresentation());
  // The total is now 75, which reaches level 3. That level opens a region instead of a pack, so a
  // presentation is waiting that wasn't there at level 2.
  earn(35);
  EXPECT_TRUE(GoldenPuzzlePacks::instance().pendingRegionPresentation());
  EXPECT_TRUE(LevelModel::instance().pendingPresentation());
}

TEST_F(LevelModelTest, SeveralLevelsAtOnceAreOneLevelUp) {
  earn(40);
  // Drops what the first 40 pieces logged, so that only the jump is compared.
  tracking->events.clear();
  earn(200);
  EXPECT_EQ(6, level());
  // Of the 240 pieces 205 are used up by level 6, which leaves 35. The jump from 2 to 6 is logged
  // once, with the level reached, yet the packs of levels 4 and 6 are both open.
  EXPECT_EQ(35, LevelModel::instance().getPiecesAvailable());
  EXPECT_EQ("mq_level_up006 ", tracking->events);
  EXPECT_EQ("classic_00 classic_01 classic_02 destination_aus golden_01 destination_tha ",
            unlocked());
  // Once a special code has been consumed, further pieces add no level-up event.
  StoreSpecialCodes::instance().addConsumedCode("CODE", NOW);
  earn(5000);
  EXPECT_EQ("mq_level_up006 ", tracking->events);
}

TEST_F(LevelModelTest, PacksKnowTheirLevel) {
  const LevelRequirements& levels = LevelRequirements::instance();
  const std::pair<const char*, int> cases[] = {{"mq_classic_01", 0},
                                               {"mq_classic_02", 4},
                                               {"mq_destination_aus", 2},
                                               {"mq_destination_tha", 6},
                                               {"mq_special_cats", 0}};
  for (const auto& [id, level] : cases) {
    EXPECT_EQ(level, levels.getRequiredLevelForPack(id));
    // Level 0 means that no level is required. It belongs to several packs, so there is no single
    // pack to look up in the other direction.
    if (level == 0) continue;
    EXPECT_EQ(id, levels.getPackUnlockedAt(level)->id);
  }
  // Level 5 lies between the packs of levels 4 and 6, and level 8 comes after the last one.
  // Neither opens a pack, and the answer is null.
  EXPECT_EQ(nullptr, levels.getPackUnlockedAt(5));
  EXPECT_EQ(nullptr, levels.getPackUnlockedAt(8));
}

}  // namespace
}  // namespace tarso

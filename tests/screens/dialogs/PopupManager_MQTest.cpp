#include "models/economy/SoftCurrency.h"
#include "models/levels/LevelModel.h"
#include "screens/dialogs/PopupManager_MQ.h"
#include "tests/screens/dialogs/PopupFixture.h"

namespace tarso {
namespace {

struct PopupManager_MQTest : PopupFixture {
  PopupManager_MQTest() {
    restart("MQ");
    engine::provide<PopupManager, PopupManager_MQ>();
    layers().addTo(stage());
    popups().initialise(layers().screenHolder, layers().secondaryScreenHolder,
                        layers().dialogHolder);
    LevelModel::instance();  // which hears of the pieces
  }

  bool offer(const std::string& packId) {
    return popups().showPostPackPuzzleOffer(packId, 3, "standard", "pack_puzzle",
                                            [this](bool) { ++continued; });
  }
  int continued = 0;
};

TEST_F(PopupManager_MQTest, ANewLevelIsToldOnceAfterAPuzzleAndThenThePlayerGoesOn) {
  EXPECT_FALSE(offer("mq_classic_01"));
  SoftCurrency::instance().earn(LevelModel::piecesReqiuredToLevelUpFrom(1));
  EXPECT_FALSE(offer("mq_golden_01")) << "a challenge leads back to the gallery";
  EXPECT_TRUE(offer("mq_classic_00"));
  driver().wait(2);
  EXPECT_TRUE(sees("2")) << "the number changes once the ring is full";
  EXPECT_EQ(continued, 0);
  EXPECT_TRUE(press("CONTINUE"));
  EXPECT_EQ(continued, 1);
  EXPECT_FALSE(offer("mq_classic_01"));
}

TEST_F(PopupManager_MQTest, SaysWhichLevelSomethingWaitsFor) {
  popups().showLevelSummaryPopup({}, "need_higher_level", 8);
  EXPECT_TRUE(sees("LEVEL 8 REQUIRED"));
  EXPECT_TRUE(press("OK"));
  EXPECT_FALSE(popups().isShowingSomthing());
}

}  // namespace
}  // namespace tarso

#include "appconfig/DevBuild.h"
#include "models/economy/SoftCurrency.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "screens/ScreenMemory.h"
#include "screens/challenges/ChallengeGalleryScreen.h"
#include "tests/screens/JigsawScreen.h"

namespace tarso {

/// The packaged maps. A beginner has Ireland and England open, and nothing of the next frame.
struct ChallengeGalleryScreenTest : JigsawScreen {
  void show() {
    if (gallery) gallery->destroy();
    gallery = engine::make<ChallengeGalleryScreen>();
    gallery->readyToShowSingal.add([this] { ++ready; });
    gallery->selectChallengeSignal.add(
        [this](const PackPuzzleReference& challenge) { chosen = challenge; });
    GlobalLayers::instance().screenHolder->addChild(gallery);
    settle();
  }
  /// With the pictures that are still being read.
  void settle() {
    for (int i = 0; i < 20; ++i) {
      engine::Jobs::instance().finishAll();
      driver().wait(0.1);
    }
  }
  static int frame() { return ScreenMemory::instance().galleryFrame; }

  std::shared_ptr<ChallengeGalleryScreen> gallery;
  std::optional<PackPuzzleReference> chosen;
  int ready = 0;

  const engine::Point england = {220, 360}, sea = {60, 420}, crownOfIreland = {195, 180};
};

TEST_F(ChallengeGalleryScreenTest, ARegionAnswersWhereItsPaperLiesAndItsCardOpensTheChallenge) {
  show();
  EXPECT_EQ(ready, 1);
  driver().tap(england);
  EXPECT_TRUE(shows("ENGLAND"));
  driver().tap(sea);
  EXPECT_FALSE(shows("ENGLAND"));
  driver().tap(crownOfIreland);
  EXPECT_TRUE(shows("IRELAND"));
  EXPECT_TRUE(driver().tapOn("IRELAND"));
  ASSERT_TRUE(chosen);
  EXPECT_EQ(chosen->packId, "mq_golden_01");
}

TEST_F(ChallengeGalleryScreenTest, AFrameAlwaysComesToRestInTheMiddle) {
  show();
  const struct {
    double from, to, seconds;
    int frame;
  } drags[] = {
      {160, 130, 0.1, 1},                    // a quick swipe turns one page
      {160, 130, 0.1, 1},                    // the last one is only looked forward to
      {130, 160, 0.1, 0}, {160, 130, 1, 0},  // slowly it depends on the nearest
      {300, 20, 2, 1},
  };
  for (const auto& drag : drags) {
    driver().drag({drag.from, 300}, {drag.to, 300}, drag.seconds);
    settle();
    EXPECT_EQ(frame(), drag.frame) << drag.from << " to " << drag.to;
  }
  driver().tap(england);
  EXPECT_TRUE(shows("LEVEL 9 REQUIRED")) << "the frame is still locked";
}

TEST_F(ChallengeGalleryScreenTest, ANewRegionIsPresentedOnce) {
  SoftCurrency::instance().earn(LevelModel::piecesReqiuredToLevelUpFrom(1));
  SoftCurrency::instance().earn(LevelModel::piecesReqiuredToLevelUpFrom(2));
  ASSERT_TRUE(GoldenPuzzlePacks::instance().pendingRegionPresentation());
  show();
  ASSERT_TRUE(shows("NEW CHALLENGE"));
  driver().tap(england);  // beside the dialog's button
  ASSERT_TRUE(driver().tapOn("CONTINUE"));
  driver().tap(england);
  EXPECT_FALSE(shows("ENGLAND")) << "the region has not appeared yet";
  driver().wait(1);
  driver().tap(england);
  EXPECT_TRUE(shows("ENGLAND"));
  show();
  EXPECT_FALSE(shows("NEW CHALLENGE"));
}

TEST_F(ChallengeGalleryScreenTest, AnAdminOpensTheNextRegion) {
  DevBuild::instance().setAdminMode(true);
  show();
  int refreshes = 0;
  gallery->refreshPageSignal.add([&refreshes] { ++refreshes; });
  const int level = LevelModel::instance().getLevel();
  ASSERT_TRUE(driver().tapOn("+REGION"));
  EXPECT_EQ(LevelModel::instance().getLevel(), level + 1);
  EXPECT_EQ(refreshes, 1);
  ASSERT_TRUE(driver().tapOn("+1 PIECE"));
  EXPECT_EQ(LevelModel::instance().getPiecesAvailable(), 1);
}

}  // namespace tarso

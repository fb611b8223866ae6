#include <gtest/gtest.h>

#include "screens/cluescreens/ClueScreenRegion.h"
#include "tests/GameScreen.h"

namespace tarso {

struct ClueScreenRegionTest : GameScreen {
  ClueScreenRegionTest() : GameScreen(PACKAGES "/package") {
    restart("MQ");
    loadLibrary(Atlases::COMMON_ASSETS);
    const auto map = engine::Texture::create(engine::Bitmap(400, 200));
    card = stage().addChild(
        engine::make<ClueScreenRegion>(ClueData{.puzzleNumber = 3, .regionCode = "BRA"}, map));
    card->completeSignal1.add([this] { ++taps; });
    card->animateIn();
  }
  void tap() { driver().tap(engine::Point{160, 300}); }

  std::shared_ptr<ClueScreenRegion> card;
  int taps = 0;
};

TEST_F(ClueScreenRegionTest, TakesTapsOnceTheGlobeHasFoundTheRegion) {
  driver().wait(0.8);
  tap();
  EXPECT_EQ(taps, 0);
  driver().wait(0.2);
  EXPECT_TRUE(driver().find("Brazil") || driver().find("BRAZIL"));
  tap();
  EXPECT_EQ(taps, 1);
}

TEST_F(ClueScreenRegionTest, TurningTheScreenCutsTheSpinShort) {
  driver().wait(0.3);
  resize(1136, 640);
  tap();
  EXPECT_EQ(taps, 1);
}

}  // namespace tarso

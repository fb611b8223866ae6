#include <gtest/gtest.h>

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/display/Stage.h"
#include "engine/motion/AnimationClock.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "screens/cluescreens/ClueScreen.h"

namespace tarso {

struct ClueScreenTest : testing::Test {
  void SetUp() override {
    engine::Services::dropAll();
    engine::Files::setRoots({.packaged = PACKAGES "/package"});
    resize(640, 1136);
    Atlases::instance().loadAnimAssets(Atlases::GAME_ASSETS);
    engine::Jobs::instance().finishAll();
  }

  void resize(int width, int height) {
    Dimentions::setupGameDimentions(width, height);
    Dimentions::setupGameResolution(width);
    stage->setStageSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
    AppMain::instance().resizeSignal.dispatch();
  }

  std::shared_ptr<ClueScreen> show(const ClueData& clue) {
    const auto card = stage->addChild(engine::make<ClueScreen>(clue));
    card->completeSignal1.add([this] { ++taps; });
    card->completeSignal2.add([this] { ++exits; });
    return card;
  }

  void tap() {
    stage->touches().began(0, {160, 300});
    stage->touches().ended(0, {160, 300});
    stage->touches().deliver(0);
  }

  static void wait(double seconds) {
    for (int i = 0; i < seconds * 60; ++i) engine::AnimationClock::stage().advance(1.0 / 60);
  }

  const std::shared_ptr<engine::Stage> stage = engine::make<engine::Stage>();
  int taps = 0;
  int exits = 0;
};

TEST_F(ClueScreenTest, ANumberedCardTakesTapsOnceItShowsTheClue) {
  const auto card = show({"Things at the beach", 7});
  card->animateIn();
  tap();
  wait(0.75);
  tap();
  wait(0.1);
  EXPECT_EQ(taps, 0) << "early taps are forgotten";
  tap();
  tap();
  EXPECT_EQ(taps, 1);
  EXPECT_EQ(exits, 0);
  wait(0.25);
  EXPECT_EQ(exits, 1);
}

TEST_F(ClueScreenTest, ACardWithoutANumberTakesTapsAtOnce) {
  const auto card = show({"Things at the beach"});
  tap();
  EXPECT_EQ(taps, 1);
  card->destroy();
  wait(0.5);
  EXPECT_EQ(exits, 0) << "nothing is heard of a card that has gone";
}

TEST_F(ClueScreenTest, GoesOnToTheClueWhenTheScreenTurnsMeanwhile) {
  const auto card = show({"Things at the beach", 7});
  card->animateIn();
  wait(0.74);
  resize(1136, 640);
  wait(0.9);
  tap();
  EXPECT_EQ(taps, 1);
}

}  // namespace tarso

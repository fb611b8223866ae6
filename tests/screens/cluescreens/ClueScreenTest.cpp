#include <gtest/gtest.h>

#include "engine/display/Texture.h"
#include "screens/cluescreens/ClueScreen.h"
#include "screens/cluescreens/ClueScreenPicture.h"
#include "tests/GameScreen.h"

namespace tarso {

struct ClueScreenTest : GameScreen {
  ClueScreenTest() : GameScreen(PACKAGES "/package") { loadLibrary(Atlases::GAME_ASSETS); }

  std::shared_ptr<ClueScreen> show(const ClueData& clue) {
    const auto card = stage().addChild(engine::make<ClueScreen>(clue));
    card->completeSignal1.add([this] { ++taps; });
    card->completeSignal2.add([this] { ++exits; });
    return card;
  }

  void tap() { driver().tap(engine::Point{160, 300}); }
  void wait(double seconds) { driver().wait(seconds); }

  int taps = 0;
  int exits = 0;
};

TEST_F(ClueScreenTest, ANumberedCardTakesTapsOnceItShowsTheClue) {
  const auto card = show({"Things at the beach", 7});
  card->animateIn();
  tap();
  wait(0.7);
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

TEST_F(ClueScreenTest, APictureTakesThePlaceOfTheDisc) {
  const auto small = engine::Texture::create(engine::Bitmap(50, 50));
  const auto card = stage().addChild(
      engine::make<ClueScreenPicture>(ClueData{.puzzleNumber = 7, .sourceTexture = small}));
  const auto besideThePicture = [] { return stage().capture().at(320, 380); };
  const std::uint32_t ground = besideThePicture();
  card->animateIn();
  wait(1);
  EXPECT_EQ(besideThePicture(), ground);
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

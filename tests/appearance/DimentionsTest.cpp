/*
 * Sets screens of many shapes and checks the game area, the resolution, the picture suffix and the
 * room for notch and home bar. The results are static values of Dimentions, which stay until the
 * next setup. Some tests rely on this and change the screen several times to see that nothing is
 * carried over.
 */
#include <gtest/gtest.h>

#include "appearance/Dimentions.h"

namespace tarso {

using D = Dimentions;

void setScreen(int width, int height) {
  D::setupGameDimentions(width, height);
  D::setupGameResolution(width);
}

TEST(Dimentions, EveryScreenGetsItsGameAreaAndPictures) {
  struct Screen {
    int width, height;
    double gameWidth, gameHeight, actualResolution, resolution;
    int level;
  };
  // The shorter side becomes 320, or 375 on squarer screens, and the other follows: 480 / 320 is
  // 1.5, and 800 / 1.5 is 533.33. Pictures use 1 for any actual resolution below 2, as for 1.99,
  // and at most 4, as for 4.448; the level is that value without its fraction, so 3.375 gives 3.
  for (const Screen& screen : {
           Screen{480, 800, 320, 533.33, 1.5, 1, 1},
           {637, 1130, 320, 567.66, 1.99, 1, 1},
           {640, 960, 320, 480, 2, 2, 2},
           {1080, 1920, 320, 568.89, 3.375, 3.375, 3},
           {1536, 2048, 375, 500, 4.096, 4, 4},
           {1668, 2388, 375, 536.87, 4.448, 4, 4},
           {700, 700, 375, 375, 1.87, 1, 1},
           {1920, 1080, 568.89, 320, 3.375, 3.375, 3},
           {976, 640, 488, 320, 2, 2, 2},  // 1.9999999999999998 without care
       }) {
    SCOPED_TRACE(testing::Message() << screen.width << " x " << screen.height);
    setScreen(screen.width, screen.height);
    EXPECT_NEAR(D::GAME_WIDTH, screen.gameWidth, 0.01);
    EXPECT_NEAR(D::GAME_HEIGHT, screen.gameHeight, 0.01);
    EXPECT_NEAR(D::ACTUAL_RESOLUTION, screen.actualResolution, 0.01);
    EXPECT_NEAR(D::RESOLUTION, screen.resolution, 0.01);
    EXPECT_EQ(D::getAssetResolution(), screen.level);
  }
}

TEST(Dimentions, FilesAreNamedByTheirLevelUpToACap) {
  setScreen(1080, 1920);
  EXPECT_EQ(D::getResolutionSuffix(), "_@3");
  // The number is a cap: level 3 is lowered to 2 here, but a cap of 4 below leaves it at 3.
  EXPECT_EQ(D::getResolutionSuffix(2), "_@2");
  EXPECT_EQ(D::getResolutionSuffix(4, true), "_at3");
}

TEST(Dimentions, ANotchMakesRoomWhereItIs) {
  D::ORIENTATION = "default";
  // 900 / 2000 is 0.45, below the limit of 0.47 at which a screen no longer counts as one with a
  // notch.
  setScreen(900, 2000);
  EXPECT_TRUE(D::ALLOW_FOR_HOME_BAR);
  EXPECT_EQ(D::HEADER_HEIGHT, 71);
  EXPECT_EQ(D::HEADER_HEIGHT_INTERNAL, 43);
  EXPECT_FALSE(D::NOTCH_ON_RIGHT);

  // The orientation is set before setScreen(), and NOTCH_ON_RIGHT is read after it, since the size
  // alone is the same for both ways of turning.
  D::ORIENTATION = "rotatedLeft";
  setScreen(2000, 900);
  EXPECT_TRUE(D::DEVICE_HAS_NOTCH);
  EXPECT_TRUE(D::ALLOW_FOR_HOME_BAR);
  EXPECT_EQ(D::HEADER_HEIGHT, 33);
  EXPECT_TRUE(D::NOTCH_ON_RIGHT);
  D::ORIENTATION = "rotatedRight";
  setScreen(2000, 900);
  EXPECT_FALSE(D::NOTCH_ON_RIGHT);

  setScreen(470, 1000);
  EXPECT_FALSE(D::ALLOW_FOR_NOTCH) << "exactly 0.47 has none";
  EXPECT_FALSE(D::DEVICE_HAS_NOTCH) << "a window that was narrower before";
  EXPECT_FALSE(D::ALLOW_FOR_HOME_BAR);
}

TEST(Dimentions, SomeTabletsHaveAHomeBarOnlyUpright) {
  // The second turn begins with what the sideways screen left behind, so a flag that sticks would
  // show.
  for (int turn = 0; turn < 2; ++turn) {
    setScreen(1668, 2388);
    EXPECT_TRUE(D::ALLOW_FOR_HOME_BAR);
    setScreen(2388, 1668);
    EXPECT_FALSE(D::ALLOW_FOR_HOME_BAR);
  }
  // 690 / 1000 is 0.69 and has a home bar, 700 / 1000 is 0.7 and has none; 1668 / 2388 above,
  // about 0.698, lies just below.
  setScreen(690, 1000);
  EXPECT_TRUE(D::ALLOW_FOR_HOME_BAR);
  setScreen(1000, 690);
  setScreen(700, 1000);
  EXPECT_FALSE(D::ALLOW_FOR_HOME_BAR);
  EXPECT_EQ(D::GAME_WIDTH, 375);
}

}  // namespace tarso

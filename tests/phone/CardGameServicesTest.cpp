/*
 * Opens the achievements screen on a stage with real assets and finds its parts by name. The
 * driver taps and presses keys as a player would, and positions tell which row has the tick.
 */
#include "phone/CardGameServices.h"
#include "resources/Backgrounds.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {

struct CardGameServicesTest : GameScreen {
  CardGameServicesTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    // The pictures must be there before a screen is built from them.
    engine::Jobs::instance().finishAll();
    GlobalLayers::instance().addTo(stage());
  }
  double yOf(const char* name) {
    // -1 stands for a name that is not on the stage, which lets the tests ask whether the screen
    // is open.
    const auto* found = driver().find(name);
    return found ? found->bounds(&stage()).centre().y : -1;
  }
};

TEST_F(CardGameServicesTest, WhatWasEarnedHasATickUntilTheScreenIsLeft) {
  const auto services = engine::provide<engine::GameServices, CardGameServices>();
  int closed = 0;
  services->achievementsClosed.add([&] { ++closed; });
  services->unlockAchievement("TarsoAchievement02");
  services->showAchievements();
  driver().wait(0.3);
  EXPECT_NE(yOf("SCIENCE 1"), -1);
  // The tick has to lie in the row of the unlocked achievement, within 5 units of its name.
  EXPECT_NEAR(yOf("Tick"), yOf("TRAVEL 1"), 5);

  driver().tapOn("BackButton");
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(yOf("TRAVEL 1"), -1);
  services->showAchievements();
  driver().execute("key back");
  EXPECT_EQ(closed, 2);
}

TEST_F(CardGameServicesTest, TheScreenGoesWithTheOneBelowIt) {
  const auto services = engine::provide<engine::GameServices, CardGameServices>();
  const auto settings =
      GlobalLayers::instance().screenHolder->addChild(engine::make<engine::Sprite>());
  services->showAchievements();
  // Destroying the lower screen takes the achievements along without a tap on their button. The
  // service must notice, or the next call would show nothing.
  settings->destroy();
  EXPECT_EQ(yOf("TRAVEL 1"), -1);
  services->showAchievements();
  EXPECT_NE(yOf("TRAVEL 1"), -1);
}

}  // namespace tarso

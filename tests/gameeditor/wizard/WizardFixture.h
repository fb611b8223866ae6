/*
 * Starts the game with two atlas libraries, the popups and three layers on the stage, so that a
 * test can show a page and tap its buttons by their captions. show() clears the lowest layer first
 * and keeps the page's answer for the test to compare.
 */
#pragma once

#include "screens/dialogs/PopupDialogs.h"
#include "screens/dialogs/PopupManager.h"
#include "tests/GameScreen.h"

namespace tarso {

/// One page of the wizard at a time, below the layer of popups.
struct WizardFixture : GameScreen {
  WizardFixture() : GameScreen(PACKAGES "/package") { start("KT"); }

  void start(const char* edition) {
    restart(edition);
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    engine::provide<Dialogs, PopupDialogs>();
    const auto layer = [] { return stage().addChild(engine::make<engine::Sprite>()); };
    // The layers are added from the bottom up: the pages, then the holder, then the one made
    // within the call below.
    screens = layer();
    const auto holder = layer();
    PopupManager::instance().initialise(screens, holder, layer());
  }

  void show(const std::shared_ptr<engine::Sprite>& page,
            engine::Signal<const std::string&>& answered) {
    // Tells a page that has not answered from one that answered with an empty text.
    answer = "none";
    screens->removeChildren();
    screens->addChild(page);
    answered.add([this](const std::string& text) { answer = text; });
    driver().wait(0.5);
  }
  void press(std::initializer_list<const char*> buttons) {
    for (const char* button : buttons) {
      EXPECT_TRUE(driver().tapOn(button)) << button;
      driver().wait(0.5);
    }
  }

  std::shared_ptr<engine::Sprite> screens;
  std::string answer;
};

}  // namespace tarso

#pragma once

#include "resources/Backgrounds.h"
#include "tests/GameScreen.h"
#include "tests/screens/ScriptedPopups.h"
#include "ui/GlobalLayers.h"

namespace tarso {

/// The moment after the splash: all is there that the first screen needs.
struct LoadedGame : GameScreen {
  LoadedGame() : GameScreen(PACKAGES "/package") { load(); }

  /// As a new process, with the data of the last one.
  void restart() {
    GameScreen::restart("KT");
    load();
  }

  void wait(double seconds = 0.5) { driver().wait(seconds); }

  /// Whether that kind of screen is the one that shows.
  template <class Screen>
  static bool shows() {
    const auto& children = GlobalLayers::instance().screenHolder->children();
    return children.size() == 1 && dynamic_cast<const Screen*>(children.front().get());
  }

  ScriptedPopups* popups = nullptr;

 private:
  void load() {
    stage().removeChildren();
    popups = &ScriptedPopups::provide();
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
  }
};

}  // namespace tarso

#pragma once

#include "engine/device/ScriptedDevice.h"
#include "engine/display/Quad.h"
#include "external/Tracking.h"
#include "resources/Backgrounds.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/share/AskFriendScreen.h"
#include "screens/share/ShareUGCScreen.h"
#include "tests/GameScreen.h"

namespace tarso {

/// The screens for sharing over a plain board, with a share sheet that the test answers.
struct ShareScreens : GameScreen {
  ShareScreens() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
    const auto screens = stage().addChild(engine::make<engine::Sprite>());
    board = screens->addChild(engine::make<engine::Quad>(800, 800, 0x336699));
    const auto holder = stage().addChild(engine::make<engine::Sprite>());
    popups().initialise(screens, holder, stage().addChild(engine::make<engine::Sprite>()));
    ShareUGCScreen::provide();
    AskFriendScreen::provide();
  }

  static PopupManager& popups() { return PopupManager::instance(); }
  engine::ScriptedShareSheet& sheet() const { return *device.shareSheet; }
  static std::string clipboard() { return engine::Window::instance().clipboardText(); }

  /// What was counted with the last completed share.
  struct Statistics : Tracking {
    void logEvent(const std::string& name, const Parameters& parameters) override {
      if (name == "share_puzzle") shares.push_back(parameters);
    }
    std::vector<Parameters> shares;
  };

  const engine::ScriptedDevice device;
  const std::shared_ptr<Statistics> statistics = engine::provide<Tracking, Statistics>();
  std::shared_ptr<engine::Quad> board;
};

}  // namespace tarso

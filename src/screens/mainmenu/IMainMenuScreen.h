#pragma once

namespace tarso {

/// One of the screens that lie on each other in the main menu. It also is a Sprite.
class IMainMenuScreen {
 public:
  virtual ~IMainMenuScreen() = default;

  /// It lies on top. The others are hidden, but stay on the stage.
  bool isCurrentScreen = false;
  /// The player's coins may have changed while it was hidden.
  virtual void refreshCoins() = 0;
};

}  // namespace tarso

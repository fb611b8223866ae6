#pragma once

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"
#include "game/ScreenPadding.h"

namespace engine {
class Image;
}

namespace tarso {

class UIButtonBase;

/// The way back to the results, while the player looks at the finished board once more. Its parent
/// lies at the screen's top left corner.
class FinishedPreviewUI : public engine::Sprite {
 public:
  engine::Signal<> finishedSignal;

  void onResize();
  /// What it covers.
  static ScreenPadding getScreenPadding();

 protected:
  void init() override;

 private:
  void drawButton(double width);

  std::shared_ptr<engine::Sprite> panel_;
  std::shared_ptr<engine::Image> bg_;
  std::shared_ptr<UIButtonBase> button_;
};

}  // namespace tarso

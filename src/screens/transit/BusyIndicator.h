#pragma once

#include "engine/display/Sprite.h"
#include "ports/BusyOverlay.h"

namespace engine {
struct WindowEvent;
}

namespace tarso {

/// The one busy overlay. It lies over the cover between two screens, and below dialogs, which stay
/// live.
///
///     engine::provide<BusyOverlay, BusyIndicator>();
class BusyIndicator : public BusyOverlay {
 public:
  void show(const BusyLook& look = {}, const engine::Callback<>& touched = {}) override;
  void hide() override;
  void clearTouchCallback() override { touched_ = {}; }
  /// A show() in between does not stop it.
  void delayedHide(double seconds = 0.5);
  bool isShowing() const override { return view_ != nullptr; }

 private:
  void build();
  void onTouch(engine::TouchEvent& event);
  void onTouchAnywhere(const engine::WindowEvent& event);
  void tellTouched();

  BusyLook look_;
  engine::Callback<> touched_;
  std::shared_ptr<engine::Sprite> view_;
};

}  // namespace tarso

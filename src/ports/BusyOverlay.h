#pragma once

#include "engine/base/Listener.h"
#include "engine/base/Services.h"

namespace tarso {

struct BusyLook {
  bool showBackground = false;          ///< the menu's
  bool showBlackScreen = false;         ///< half transparent, over the game
  double verticalCenterPortrait = 0.5;  ///< fractions of the height
  double verticalCenterLandscape = 0.5;
};

/// Covers the game while something takes its time.
class BusyOverlay : public engine::Object {
 public:
  static BusyOverlay& instance() { return engine::service<BusyOverlay>(); }

  /// `touched` is told of the next touch, wherever it is.
  virtual void show(const BusyLook& /*look*/ = {}, const engine::Callback<>& /*touched*/ = {}) {}
  virtual void hide() {}
  virtual bool isShowing() const { return false; }
};

}  // namespace tarso

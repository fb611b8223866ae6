#pragma once

#include "engine/base/Listener.h"
#include "engine/base/Services.h"

namespace tarso {

struct BusyLook {
  bool showBackground = true;           ///< the menu's, unless the black screen shows
  bool showBlackScreen = false;         ///< half transparent, over the game
  double verticalCenterPortrait = 0.5;  ///< fractions of the height
  double verticalCenterLandscape = 0.5;
};

/// Covers the game while something takes its time, and keeps touches and the back key from it.
/// Whoever hides it hides it for all: shows are not counted.
class BusyOverlay : public engine::Object {
 public:
  static BusyOverlay& instance() { return engine::service<BusyOverlay>(); }

  /// `touched` is told of every touch until it is hidden, so that the player can give up waiting.
  /// While the overlay shows, nothing but a first `touched` is taken from a further call.
  virtual void show(const BusyLook& /*look*/ = {}, const engine::Callback<>& /*touched*/ = {}) {}
  virtual void hide() {}
  /// It goes on showing, and the next show() may bring another `touched`.
  virtual void clearTouchCallback() {}
  virtual bool isShowing() const { return false; }
};

}  // namespace tarso

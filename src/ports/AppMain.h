#pragma once

#include "engine/base/Object.h"
#include "engine/base/Services.h"
#include "engine/base/Signal.h"

namespace tarso {

/// The process as screens and loads see it: whether it is in front, and how large its screen is.
class AppMain : public engine::Object {
 public:
  static AppMain& instance() { return engine::service<AppMain>(); }

  /// In the background. Work that must wait for the player looks here, and at stageActivated.
  bool inSuspend = false;
  engine::Signal<> stageDeactivated;
  engine::Signal<> leaveSignal;     ///< right after that: what its listeners did can be sent
  engine::Signal<> stageActivated;  ///< the stage runs again

  engine::Signal<> resizeSignal;   ///< the sizes in Dimentions have changed
  engine::Signal<> resizeSignal2;  ///< and the screens are laid out for them

  /// The new screen can be seen and touched: what covered the change has left.
  engine::Signal<> transitionExitCompleteSignal;

  /// Stops drawing and all sounds while something of the device, such as an advert, covers the
  /// game.
  virtual void pauseRendering() {}
  virtual void resumeRendering() {}  ///< also harmless when nothing was paused

  /// Takes back what the device may have changed meanwhile: how the screen turns, and whose
  /// gestures at its edges are.
  virtual void updateApplicationDisplaySettings() {}

  /// A transparent sheet over everything that keeps touches from the stage.
  virtual void addTouchbleShape() {}
  virtual void clearTouchbleShape() {}
};

}  // namespace tarso

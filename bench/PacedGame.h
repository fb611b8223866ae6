#pragma once

#include <memory>
#include <vector>

#include "bench/GameData.h"
#include "engine/display/DisplayObject.h"
#include "engine/platform/Window.h"

namespace bench {

/// The jigsaw edition with one screen of it on the display, whose frames come at the pace of a
/// device, so that what is read meanwhile arrives as it does there.
class PacedGame {
 public:
  /// With data of its own, which go with it.
  PacedGame();

  /// In the place of what was there.
  void show(const std::shared_ptr<engine::DisplayObject>& screen);
  /// In pixels of the window.
  static void touch(engine::WindowEvent::Kind kind, double x, double y);
  /// Dragged by so many pixels in a tenth of a second and let go.
  void swipe(double x, double y, double wayX, double wayY);
  void frame();
  void frames(double seconds);

  /// What the main thread worked for each frame since the last call, in milliseconds: 99 of 100
  /// took no longer.
  double takePercentile99();

 private:
  const GameData data_;
  std::vector<double> times_;
};

}  // namespace bench

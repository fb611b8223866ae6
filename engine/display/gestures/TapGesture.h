#pragma once

#include "engine/base/Signal.h"
#include "engine/display/Touch.h"

namespace engine {

class DisplayObject;
class Stage;

/// One or more quick taps with one finger in about the same place, on an object or on what it
/// holds. Runs beside the ordinary touches. A finger that goes away and comes back makes no tap.
class TapGesture : public Object {
 public:
  explicit TapGesture(DisplayObject& target, int taps = 1);

  /// With the place of the last tap on the stage.
  Signal<Point> recognised;

  /// The taps so far were meant for something else.
  void reset() { done_ = 0; }

 protected:
  void init() override;

 private:
  void onAddedToStage();
  void onTouches(const TouchEvent& event);
  void onLifted(const Touch& touch);

  DisplayObject* target_;
  std::weak_ptr<DisplayObject> life_;
  Stage* stage_ = nullptr;
  int taps_;
  int done_ = 0;
  bool isTap_ = false;  // so far, what the finger does that came last
  Point began_;
  Point last_;
  double beganAt_ = 0;
  double lastAt_ = 0;
};

}  // namespace engine

#pragma once

#include <array>

#include "engine/base/Signal.h"
#include "engine/display/Touch.h"
#include "engine/motion/AnimationClock.h"

namespace engine {

class DisplayObject;
class Stage;
struct WheelEvent;

/// One finger that pushes, or two that push, spread and turn, on an object or on what it holds; or
/// the wheel of a mouse, which spreads about the pointer. Runs beside the ordinary touches and sees
/// them all, whoever else uses them. Lengths are pixels of the screen, so that they don't change
/// while the object itself is moved by the gesture.
class TransformGesture : public Object, public Animated {
 public:
  explicit TransformGesture(DisplayObject& target);

  Point location() const { return location_; }  ///< the middle of the fingers
  // Since the last change; none when the gesture begins, ends or is cancelled:
  Point offset() const { return offset_; }
  double scale() const { return scale_; }
  double rotation() const { return rotation_; }
  /// Whether this change comes from a wheel, for which no finger need be down.
  bool isWheel() const { return wheeling_; }

  /// Forgets the fingers that are down; a gesture under way is cancelled.
  void reset();

  Signal<const TransformGesture&> began;
  Signal<const TransformGesture&> changed;
  Signal<const TransformGesture&> ended;
  Signal<const TransformGesture&> cancelled;

  // What the wheel asks for comes bit by bit.
  void advance(double seconds) override;
  bool hasEnded() const override { return wheelLeft_ == 0; }

 protected:
  void init() override;

 private:
  struct Fingers {
    std::array<int, 2> numbers = {};
    int count = 0;
    Point middle;
    Point spread;  // from the first to the second
  };

  void onAddedToStage();
  void onTouches(const TouchEvent& event);
  Fingers fingersIn(const TouchEvent& event) const;
  void follow(const Fingers& fingers);
  void onWheel(WheelEvent& event);
  void begin(Point location);
  void finish(Signal<const TransformGesture&>& signal);

  DisplayObject* target_;
  std::weak_ptr<DisplayObject> life_;
  Stage* stage_ = nullptr;
  Fingers last_;
  bool underWay_ = false;
  Point location_;
  Point offset_;
  double scale_ = 1;
  double rotation_ = 0;
  bool wheeling_ = false;
  Point wheelPlace_;
  double wheelLeft_ = 0;  // the logarithm of the scale that is still to come
};

}  // namespace engine

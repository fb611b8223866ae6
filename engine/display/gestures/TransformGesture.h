#pragma once

#include "engine/base/Signal.h"
#include "engine/display/Touch.h"

namespace engine {

class DisplayObject;
class Stage;

/// One finger that pushes, or two that push, spread and turn, on an object or on what it holds.
/// Runs beside the ordinary touches and sees them all, whoever else uses them. Lengths are pixels
/// of the screen, so that they don't change while the object itself is moved by the gesture.
class TransformGesture : public Object {
 public:
  explicit TransformGesture(DisplayObject& target);

  Point location() const { return location_; }  ///< the middle of the fingers
  // Since the last change:
  Point offset() const { return offset_; }
  double scale() const { return scale_; }
  double rotation() const { return rotation_; }

  /// Forgets the fingers that are down; a gesture under way is cancelled.
  void reset();

  Signal<const TransformGesture&> began;
  Signal<const TransformGesture&> changed;
  Signal<const TransformGesture&> ended;
  Signal<const TransformGesture&> cancelled;

 protected:
  void init() override;

 private:
  struct Fingers {
    int count = 0;
    Point middle;
    Point spread;  // from the first to the second
  };

  void onAddedToStage();
  void onTouches(const TouchEvent& event);
  Fingers fingersIn(const TouchEvent& event) const;
  void follow(const Fingers& fingers);

  DisplayObject* target_;
  std::weak_ptr<DisplayObject> life_;
  Stage* stage_ = nullptr;
  Fingers last_;
  bool underWay_ = false;
  Point location_;
  Point offset_;
  double scale_ = 1;
  double rotation_ = 0;
};

}  // namespace engine

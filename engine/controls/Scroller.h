#pragma once

#include <deque>
#include <memory>
#include <optional>

#include "engine/base/Signal.h"
#include "engine/controls/Orientation.h"
#include "engine/controls/ScrollMotion.h"
#include "engine/display/DisplayObject.h"
#include "engine/motion/AnimationClock.h"

namespace engine {

struct WheelEvent;

/// Moves content under a finger and lets it run out; the wheel of a mouse moves it too. Its offset,
/// the content's x or y, lies between 0 and what the content is longer than the window, as a
/// negative number; fingers can pull it a little further. Points are those of one space of the
/// caller's choice.
class Scroller : public Object, public Animated {
 public:
  Scroller(std::shared_ptr<DisplayObject> content, Orientation orientation);

  /// The window. Content that is longer keeps its share of the way.
  void setBounds(double width, double height);
  /// To be called when the content has another size: what lies beyond its ends comes back, once no
  /// finger is down.
  void settle();
  /// How content comes back from beyond its ends and follows new bounds.
  void setEasing(double seconds, Easing easing);

  /// Where the finger is. The first call of a touch stops what moves by itself.
  void drag(Point touch);
  /// The finger has left: the content runs out with its speed.
  void fling();
  /// Instead of fling(): to an offset exactly, with the finger's speed held between two limits, in
  /// points a second.
  void throwTo(double offset, double lowestSpeed, double highestSpeed);
  /// The same without a finger, with a speed of its own.
  void glideTo(double offset, double speed);
  /// The touch ends without a fling, and nobody is told: content pulled beyond an end comes back.
  void letGo();
  /// At once; ends the touch, and what moves by itself.
  void jumpTo(double offset);
  /// The next drag() is the first of its touch, as it is after all of these.
  void readyForTouch() { touching_ = false; }

  /// The last one given.
  Point touchPoint() const { return touch_; }
  /// Whether the touch has become a drag.
  bool isHoldPassed() const { return holdPassed_; }
  /// Of the finger along the list, in points a second; 0 until it drags.
  double speed() const;
  double offset() const;

  Signal<> down;
  Signal<> moved;    ///< at each step of a drag
  Signal<> up;       ///< before the content runs out
  Signal<> updated;  ///< at each step that the content makes by itself
  Signal<> completed;

  void advance(double seconds) override;
  bool hasEnded() const override { return !motion_; }

 protected:
  void init() override;

 private:
  struct Trace {
    double seconds;
    double place;
  };

  double along(Point point) const {
    return orientation_ == Orientation::Vertical ? point.y : point.x;
  }
  double range() const;
  void setOffset(double offset);
  void start(std::shared_ptr<ScrollMotion> motion);
  void onWheel(WheelEvent& event);

  std::shared_ptr<DisplayObject> content_;
  Orientation orientation_;
  double window_ = 0;
  double seconds_ = 0.3;
  Easing easing_ = ease::expoOut;

  bool touching_ = false;
  bool holdPassed_ = false;
  Point touch_;
  double touchedAt_ = 0;    // along the list, where the touch began
  double startOffset_ = 0;  // as if the content followed the finger fully everywhere
  std::deque<Trace> trace_;
  std::shared_ptr<ScrollMotion> motion_;
  bool mustSettle_ = false;            // after the present motion
  std::optional<double> wheelTarget_;  // of the present motion
};

}  // namespace engine

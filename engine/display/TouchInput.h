#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/display/Touch.h"
#include "engine/display/WheelEvent.h"

namespace engine {

class Stage;

/// Turns what fingers do into touches on the objects of a stage. News is kept until deliver(), so
/// that touches arrive between frames.
///
/// Many people tap twice where once is enough. If the first tap brought up something else at that
/// place, such as a new screen, the second one was not meant for it and touches nothing.
class TouchInput {
 public:
  explicit TouchInput(Stage& stage) : stage_(stage) {}
  ~TouchInput();

  /// Points of the stage. A finger that begins again without having ended is cancelled first.
  void began(int finger, Point position);
  void moved(int finger, Point position);
  void ended(int finger, Point position);

  /// See WheelEvent.
  void wheel(const WheelEvent& event) { wheels_.push_back(event); }

  /// Every live touch is cancelled at once: the application goes to the background.
  void cancelAll();

  /// `seconds` is the time of the stage clock.
  void deliver(double seconds);

  const std::vector<std::shared_ptr<Touch>>& touches() const { return touches_; }

  /// Tells of every change, before the touched objects hear of it: what gestures follow.
  Signal<const TouchEvent&> changed;

  /// Whether the point would land on something, rather than on the empty stage.
  bool hits(Point position) const;

 private:
  struct News {
    int finger;
    TouchPhase phase;
    Point position;
  };

  struct Beginning {
    Point position;
    double seconds;
    std::weak_ptr<DisplayObject> target;
  };

  std::shared_ptr<Touch> touchOf(int finger) const;
  bool isMeantForWhatWasThere(const News& news, double seconds) const;
  void apply(const News& news, double seconds);
  void tell();
  void tell(const Touch& touch, TouchEvent& event);
  void tell(WheelEvent& event);

  Stage& stage_;
  std::deque<News> news_;
  std::vector<WheelEvent> wheels_;
  std::vector<std::shared_ptr<Touch>> touches_;
  std::vector<std::shared_ptr<Touch>> updated_;
  std::optional<Beginning> last_;
};

}  // namespace engine

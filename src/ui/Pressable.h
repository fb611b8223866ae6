#pragma once

#include <memory>

#include "engine/base/Signal.h"

namespace engine {
class DisplayObject;
class TouchEvent;
}  // namespace engine

namespace tarso {

/// What both touch wrappers share: a press, how it looks, and who hears of it.
///
/// A press begins when a finger comes down on the object and ends when that finger is lifted,
/// wherever it is by then. One that the system takes away ends without `released`.
class Pressable {
 public:
  enum RolloverType {
    NONE,
    HITTER,                ///< never seen, but takes touches
    PRESS_IN,              ///< shrinks a little about its centre
    PRESS_IN_AND_LIGHTEN,  ///< shrinks, and looks as if the light fell on it less directly
    LIGHTEN,               ///< the latter alone
    ALPHA_ON,              ///< seen fully only while it is pressed
    TIMELINE               ///< a movie with the labels "press" and "normal"
  };
  static constexpr double PRESS_SCALE = 0.99;

  virtual ~Pressable() = default;

  engine::Signal<> pressed;
  engine::Signal<> released;
  void killHandlers();

  bool enabled() const { return enabled_; }
  void setEnabled(bool enabled) { enabled ? enable() : disable(); }
  /// Either ends a press that is under way, without `released`.
  virtual void enable();
  virtual void disable();

  /// Keeps the end of a press from those above the object.
  bool limitPropogation = false;
  /// As in a list, a finger that comes down beside another one presses nothing.
  bool firstFingerOnly = false;

  /// The wrapped object, which does not live through the wrapper; nothing once it is gone.
  std::shared_ptr<engine::DisplayObject> display() const { return display_.lock(); }
  RolloverType rolloverType() const { return rolloverType_; }

 protected:
  Pressable(const std::shared_ptr<engine::DisplayObject>& display, RolloverType rolloverType,
            double restingAlpha);

  /// How the object looks when nobody touches it.
  void prepareDisplay();
  /// Makes the object shrink about its middle; its picture moves up and left by half its size.
  void centrePivot();
  virtual void showPress(bool isPressed);
  /// Those of the touches that began on `area`.
  void follow(engine::TouchEvent& event, const engine::DisplayObject& area);

 private:
  void begin();
  bool end();
  void shrink(bool isPressed);

  std::weak_ptr<engine::DisplayObject> display_;
  RolloverType rolloverType_;
  double restingAlpha_;  // of ALPHA_ON
  double scaleX_ = 1;    // while it isn't pressed
  double scaleY_ = 1;
  bool enabled_ = true;
  bool down_ = false;
  bool shrunk_ = false;
};

}  // namespace tarso

#pragma once

#include "engine/display/Sprite.h"
#include "ui/Pressable.h"

namespace tarso {

/// Makes an object pressable by taking its place in the display list, with the object inside. An
/// object that isn't on the stage yet is wrapped as soon as it is there; until then it keeps the
/// wrapper.
///
/// It serves one showing: when it leaves the stage it destroys itself and the object.
class ButtonWrapper2 : public engine::Sprite, public Pressable {
 public:
  explicit ButtonWrapper2(const std::shared_ptr<engine::DisplayObject>& display,
                          RolloverType rolloverType = PRESS_IN)
      : Pressable(display, rolloverType, 0.5) {}

  void destroy() override;

 protected:
  void init() override;

  /// Where the wrapper goes in the object's parent.
  virtual double getExistingX() const;
  virtual double getExistingY() const;
  void showPress(bool isPressed) override;
  /// Now, or when the object reaches the stage.
  void wrapWithinContainer();

 private:
  void takePlaceOf(engine::DisplayObject& object);
  void onTouched(engine::TouchEvent& event) { follow(event, *this); }
};

}  // namespace tarso

#pragma once

#include "engine/base/Object.h"
#include "ui/Pressable.h"

namespace tarso {

/// Makes an object pressable and leaves it where it is in the display list. The object keeps the
/// wrapper, so that nobody else has to.
///
///     const auto button = engine::make<ButtonWrapper3>(cross, ButtonWrapper3::NONE);
///     button->released.add(this, &Dialog::close);
///
/// With PRESS_IN and PRESS_IN_AND_LIGHTEN the object's position names its centre from then on. Once
/// the object leaves the stage it is deaf for good: to show it again takes a new wrapper.
class ButtonWrapper3 : public engine::Object, public Pressable {
 public:
  explicit ButtonWrapper3(const std::shared_ptr<engine::DisplayObject>& display,
                          RolloverType rolloverType = PRESS_IN)
      : Pressable(display, rolloverType, 0) {}

 protected:
  void init() override;
};

}  // namespace tarso

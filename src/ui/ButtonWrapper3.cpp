#include "ui/ButtonWrapper3.h"

#include "engine/display/DisplayObject.h"

namespace tarso {

void ButtonWrapper3::init() {
  prepareDisplay();
  if (rolloverType() == PRESS_IN || rolloverType() == PRESS_IN_AND_LIGHTEN) centrePivot();
  // The listener holds the wrapper, and the wrapper holds nothing.
  const auto self = engine::share(this);
  display()->touched.add(this, [self](engine::TouchEvent& event) {
    if (const auto object = self->display()) self->follow(event, *object);
  });
  display()->removedFromStage.add(this, &ButtonWrapper3::detach);
}

void ButtonWrapper3::detach() {
  const auto object = display();
  if (!object) return;
  object->removedFromStage.remove(this);
  object->touched.remove(this);
}

}  // namespace tarso

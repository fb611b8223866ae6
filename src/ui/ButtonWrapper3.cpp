#include "ui/ButtonWrapper3.h"

#include "engine/display/DisplayObject.h"

namespace tarso {

void ButtonWrapper3::init() {
  prepareDisplay();
  if (rolloverType() == PRESS_IN || rolloverType() == PRESS_IN_AND_LIGHTEN) centrePivot();
  display()->touched.add(this, [this](engine::TouchEvent& event) { follow(event, *display()); });
  display()->removedFromStage.add(this, &ButtonWrapper3::markDestroyed);
  display()->keep(engine::share(this));
}

}  // namespace tarso

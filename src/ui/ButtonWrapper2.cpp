#include "ui/ButtonWrapper2.h"

#include "particles/Filters.h"

namespace tarso {

void ButtonWrapper2::init() {
  Sprite::init();
  wrapWithinContainer();
  prepareDisplay();
  touched.add(this, &ButtonWrapper2::onTouched);
  removedFromStage.add(this, &ButtonWrapper2::destroy);
}

double ButtonWrapper2::getExistingX() const { return display()->x(); }
double ButtonWrapper2::getExistingY() const { return display()->y(); }

void ButtonWrapper2::wrapWithinContainer() {
  const auto object = display();
  if (object->parent() && object->stage()) {
    takePlaceOf(*object);
    return;
  }
  // The listener holds the wrapper, and the wrapper holds nothing until the object is inside.
  const auto self = engine::share(this);
  object->addedToStage.addOnce(this, [self] { self->wrapWithinContainer(); });
}

void ButtonWrapper2::takePlaceOf(engine::DisplayObject& object) {
  const engine::Point place = {getExistingX(), getExistingY()};
  engine::Sprite* parent = object.parent();
  parent->addChildAt(engine::share(this), static_cast<std::size_t>(parent->childIndex(&object)));
  addChild(engine::share(&object));
  setPosition(place);
  object.setPosition(0, 0);
  if (rolloverType() != PRESS_IN || object.pivotX() != 0 || object.pivotY() != 0) return;
  centrePivot();
  object.setPosition(object.pivotX() * object.scaleX(), object.pivotY() * object.scaleY());
}

void ButtonWrapper2::showPress(bool isPressed) {
  if (rolloverType() == LIGHTEN) {
    setFilter(isPressed ? Filters::createPressed() : nullptr);
    return;
  }
  Pressable::showPress(isPressed);
  if (rolloverType() == PRESS_IN && !isPressed && display()) display()->setFilter(nullptr);
}

void ButtonWrapper2::destroy() {
  if (const auto object = display()) object->destroy();
  Sprite::destroy();
}

}  // namespace tarso

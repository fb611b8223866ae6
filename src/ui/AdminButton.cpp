#include "ui/AdminButton.h"

#include "engine/text/TextField.h"

namespace tarso {

void AdminButton::init() {
  ButtonWrapper2::init();
  display2_->setTouchable(false);
  // The button owns its box, so the box must not keep the button.
  if (stage()) return;
  display1_->addedToStage.remove(this);
  display1_->addedToStage.addOnce(this, &AdminButton::wrapWithinContainer);
}

void AdminButton::updateText(const std::string& text) { label_->setText(text); }

void AdminButton::setPosition(double x, double y) {
  ButtonWrapper2::setPosition(x, y);
  display2_->setPosition(x, y);
}

void AdminButton::setVisible(bool visible) {
  display1_->setVisible(visible);
  display2_->setVisible(visible);
}

void AdminButton::destroy() {
  display2_->destroy();
  ButtonWrapper2::destroy();
}

}  // namespace tarso

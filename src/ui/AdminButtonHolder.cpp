#include "ui/AdminButtonHolder.h"

#include "ui/AdminButton.h"

namespace tarso {

void AdminButtonHolder::init() {
  Sprite::init();
  layer1_ = addChild(engine::make<Sprite>());
  layer2_ = addChild(engine::make<Sprite>());
}

void AdminButtonHolder::addButton(const std::shared_ptr<AdminButton>& button) {
  buttons_.push_back(button);
  layer1_->addChild(button->display1());
  layer2_->addChild(button->display2());
}

}  // namespace tarso

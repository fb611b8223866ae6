#include "ui/Spinny.h"

#include "engine/motion/AnimationClock.h"

namespace tarso {

void Spinny::init() {
  Sprite::init();
  addedToStage.addOnce(this, &Spinny::show);
  removedFromStage.addOnce(this, &Spinny::destroy);
}

void Spinny::show() {
  bg_ = addChild(mc_.createImage(bgName_));
  if (!fgName_.empty()) {
    const auto word = addChild(mc_.createImage(fgName_));
    word->setPosition(forgroundOffset_.x - word->width() / 2,
                      forgroundOffset_.y - word->height() / 2);
  }
  engine::AnimationClock::stage().frame.add(this, &Spinny::turn);
}

void Spinny::turn() {
  if (stage()) bg_->setRotation(bg_->rotation() + SPINNY_SPEED);
}

}  // namespace tarso

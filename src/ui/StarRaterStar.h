#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// One star, empty at first. Its zero point is its centre.
class StarRaterStar : public engine::Sprite {
 public:
  void turnOn() { full_->setVisible(true); }
  void turnOff() { full_->setVisible(false); }

 protected:
  void init() override;

 private:
  std::shared_ptr<engine::DisplayObject> full_;
};

}  // namespace tarso

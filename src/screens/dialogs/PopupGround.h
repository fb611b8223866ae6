#pragma once

#include "engine/display/Sprite.h"

namespace engine {
class Image;
}

namespace tarso {

/// What lies below a popup, soft and darkened. It is a picture of the moment, taken anew when the
/// screen changes its size.
class PopupGround : public engine::Sprite {
 public:
  explicit PopupGround(std::shared_ptr<engine::DisplayObject> source)
      : source_(std::move(source)) {}

 protected:
  void init() override;

 private:
  void takePicture();

  const std::shared_ptr<engine::DisplayObject> source_;
  std::shared_ptr<engine::Image> picture_;
  std::shared_ptr<engine::Image> shade_;
};

}  // namespace tarso

#pragma once

#include "engine/display/Sprite.h"

namespace engine {
class Image;
}

namespace tarso {

/// A picture cut to a circle that is almost as wide as it. It still measures as the whole picture.
class CircleMaskedImage : public engine::Sprite {
 public:
  /// The image keeps its position and scale, and belongs to this from now on.
  explicit CircleMaskedImage(std::shared_ptr<engine::Image> sourceImage);

 protected:
  void init() override;

 private:
  const std::shared_ptr<engine::Image> image_;
};

}  // namespace tarso

#pragma once

#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Sprite.h"

namespace tarso {

/// A pale ghost of a jigsaw's picture, to lay pieces on.
class OnionSkin : public engine::Sprite {
 public:
  explicit OnionSkin(std::shared_ptr<engine::Texture> picture) : texture_(std::move(picture)) {}

  /// Covers the bounds, from their upper left corner.
  void fitWithin(const engine::Rect& bounds);
  /// To be called when what lies above it has changed its scale.
  void cache();

 protected:
  void init() override;

 private:
  const std::shared_ptr<engine::Texture> texture_;
  std::shared_ptr<engine::Quad> whiteBox_;
  std::shared_ptr<engine::Image> picture_;
};

}  // namespace tarso

#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// The bar that tells that a video comes before the puzzle. It takes no touches: the card that
/// holds it does.
class WatchVideoButton : public engine::Sprite {
 public:
  static constexpr double HEIGHT = 30;

  explicit WatchVideoButton(double width) : width_(width) {}

 protected:
  void init() override;

 private:
  const double width_;
};

}  // namespace tarso

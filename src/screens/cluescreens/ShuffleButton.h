#pragma once

#include <memory>

namespace engine {
class Sprite;
}

namespace tarso {

class HintButton;

/// The button for another puzzle of the daily shuffle, which cannot be pressed at first.
struct ShuffleButton {
  static std::shared_ptr<HintButton> addTo(engine::Sprite& card);
};

}  // namespace tarso

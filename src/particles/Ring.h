#pragma once

namespace engine {
class Sprite;
}

namespace tarso {

/// The ring that opens once where a word was found.
struct Ring {
  static void play(engine::Sprite& parent, double x, double y);
};

}  // namespace tarso

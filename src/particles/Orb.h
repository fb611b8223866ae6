#pragma once

#include "engine/base/Listener.h"
#include "engine/geometry/Point.h"

namespace engine {
class Sprite;
}

namespace tarso {

/// A small light that carries what a hint tells to where it belongs.
struct Orb {
  struct Flight {
    engine::Point from;  ///< in the parent's points, as the end
    engine::Point to;
    double seconds = 0.5;
    double spread = 1.2;  ///< of the ways that it may take, as a share of their width
  };

  /// It starts slowly, on a bend of its own, and is gone when it lands. It ends with its parent,
  /// and is then told nowhere. Needs the game's library.
  static void fly(engine::Sprite& parent, const Flight& flight, const engine::Callback<>& landed);
};

}  // namespace tarso

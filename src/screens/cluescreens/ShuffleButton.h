#pragma once

#include <memory>

namespace tarso {

class HintButton;

/// The button for another puzzle of the daily shuffle, which cannot be pressed at first. Its
/// `outer()` is what is shown.
struct ShuffleButton {
  static std::shared_ptr<HintButton> create();
  /// At the right edge, below the header.
  static void place(const HintButton& button);
};

}  // namespace tarso

#pragma once

#include "engine/base/Listener.h"
#include "engine/base/Services.h"
#include "engine/display/Sprite.h"

namespace tarso {

/// Lets clues run through the disc, as on a slot machine, while the clue of a shuffled puzzle is
/// awaited. It lies over the cover between two screens, and so outlives them.
class ShuffleWordSpinner : public engine::Object {
 public:
  static ShuffleWordSpinner& instance() { return engine::service<ShuffleWordSpinner>(); }

  /// Nothing happens while it shows.
  void show();
  bool isShowing() const { return holder_ != nullptr; }

  /// Calls back once it has stopped, which it does after a least number of words. Without this it
  /// spins on.
  void finishWithCallback(const engine::Callback<>& callback) { finished_ = callback; }
  /// For the next show().
  void useShortSpinOnce() { nextIsShort_ = true; }

  /// Stops at once, and calls nobody back.
  void abort();

 private:
  void spin();
  void onWordPassed();
  void close();
  void place() const;

  engine::Callback<> finished_;
  bool nextIsShort_ = false;
  int minimum_ = 0;
  int words_ = 0;
  std::size_t lastWord_ = 0;
  std::shared_ptr<engine::Sprite> holder_;
  std::shared_ptr<engine::Sprite> word_;
};

}  // namespace tarso

#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace engine {
class SoundPlayer;
}

namespace tarso {

/// The music of timed puzzles, the only one there is: menus and puzzles are quiet.
class Music : public engine::Object {
 public:
  static Music& instance();

  bool isMuted() const;
  /// Stores the player's choice, which counts from the next start of the music on.
  void muteMusic(bool muted);

  /// Repeats until it is stopped.
  void playTimerMusic();
  void stopTimerMusic();
  /// It goes on unheard.
  void muteTimerMusic();
  void unmuteTimerMusic();

  // While the game is in the background or covered.
  void pauseAllSounds();
  void resumeAllSounds();

 private:
  std::shared_ptr<engine::SoundPlayer> timerMusic_;
  bool pausedWhilePlaying_ = false;
};

}  // namespace tarso

#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"

namespace engine {

class Mixer;

/// Plays one packaged sound at a time, as long as music is: decoded while it plays, and paused,
/// resumed and repeated without a gap. Falls silent when it is destroyed.
class SoundPlayer : public Object {
 public:
  static constexpr int WITHOUT_END = -1;

  explicit SoundPlayer(std::string file) : file_(std::move(file)) {}
  ~SoundPlayer() override;

  /// Starts or goes on from where it is, then repeats the whole as often as told. False when the
  /// file is missing or holds no sound.
  bool play(int repeats = 0);
  void pause();
  void seekToStart();
  void setVolume(double volume);
  bool isPlaying() const;

  /// It came to its end by itself, and will begin at the start again.
  Signal<> ended;

 protected:
  void init() override;

 private:
  class Voice;

  void onEnded();

  const std::string file_;
  std::shared_ptr<Mixer> mixer_;
  std::shared_ptr<Voice> voice_;  // none for a file without sound
};

}  // namespace engine

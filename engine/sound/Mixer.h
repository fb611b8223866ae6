#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"
#include "engine/sound/Limiter.h"

namespace engine {

class AudioDevice;
class Jobs;

/// One sound that is being played. The mixer reads it on a thread of its own from start() until
/// stop(); outside of that it may be changed freely.
class Voice {
 public:
  virtual ~Voice() = default;

  /// Left and right in turn; fewer than asked for only at the end.
  virtual std::size_t read(std::span<float> samples) = 0;

  std::atomic<float> volume = 1;
  Callback<> ended;  ///< on the main thread
};

/// Adds up all that is played. Until a device is opened nothing is heard, but time passes for every
/// sound, by the service clock, and its end is told as if it were heard.
class Mixer : public Object {
 public:
  static Mixer& instance();

  /// False where the computer has no sound device.
  bool openDevice();

  void start(std::shared_ptr<Voice> voice);
  /// False when it was not playing.
  bool stop(const Voice& voice);
  bool isPlaying(const Voice& voice) const;

  struct Played {
    std::string file;
    double volume;
  };
  /// What was played since the last call.
  std::vector<Played> takePlayed();
  void notePlayed(const std::string& file, double volume);

  /// What is heard next: left and right in turn. For the device, on its thread.
  void mix(std::span<float> samples);

  Mixer();
  ~Mixer() override;

 protected:
  void init() override;

 private:
  void playUnheard();

  const std::shared_ptr<Jobs> jobs_;
  mutable std::mutex mutex_;  // guards the voices, and what they read from
  std::vector<std::shared_ptr<Voice>> voices_;
  std::vector<float> buffer_;
  Limiter limiter_;
  int unheardTimer_ = 0;
  std::vector<Played> played_;
  std::unique_ptr<AudioDevice> device_;  // last: its thread uses the above
};

}  // namespace engine

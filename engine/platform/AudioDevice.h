#pragma once

#include <functional>
#include <memory>
#include <span>

namespace engine {

/// The loudspeaker of this device.
class AudioDevice {
 public:
  static constexpr int FRAMES_A_SECOND = 44100;

  /// Left and right in turn, from -1 to 1. Called on a thread of the device.
  using Fill = std::function<void(std::span<float> samples)>;

  /// Nothing where there is no sound device.
  static std::unique_ptr<AudioDevice> open(Fill fill);

  ~AudioDevice();
  AudioDevice(const AudioDevice&) = delete;
  AudioDevice& operator=(const AudioDevice&) = delete;

 private:
  explicit AudioDevice(Fill fill);

  const Fill fill_;
  unsigned device_ = 0;
};

}  // namespace engine

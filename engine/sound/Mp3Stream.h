#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/data/Files.h"

struct mpg123_handle_struct;

namespace engine {

/// Decodes an MP3 file piece by piece, without the silence that its encoder put around the sound,
/// so that loops have no gap. Used by one thread at a time.
class Mp3Stream {
 public:
  /// Nothing when this is no MP3 file.
  static std::unique_ptr<Mp3Stream> open(Bytes file);

  /// Left and right in turn, at AudioDevice::FRAMES_A_SECOND. Answers how many samples were
  /// written: fewer than asked for only at the end.
  std::size_t read(std::span<float> samples);
  void rewind();

  /// The rest of the sound.
  std::vector<float> readAll();

  ~Mp3Stream();

 private:
  Mp3Stream() = default;
  bool start(Bytes file);

  Bytes file_;
  std::size_t position_ = 0;
  mpg123_handle_struct* decoder_ = nullptr;
};

}  // namespace engine

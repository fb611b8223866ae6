/*
 * Decodes an MP3 held in memory by giving mpg123 callbacks that read and seek in the stored bytes.
 * The decoder is set up to deliver stereo floats at the rate of the audio device, so the samples
 * need no further conversion. Reading goes on from wherever the last call stopped, and rewinding
 * starts over without opening the file again.
 */
#include "engine/sound/Mp3Stream.h"

#include <mpg123.h>

#include <algorithm>
#include <cstring>

#include "engine/platform/AudioDevice.h"

namespace engine {
namespace {

// Counted in floats, so 65536 are 32768 stereo frames.
constexpr std::size_t SAMPLES_AT_ONCE = 1 << 16;

}  // namespace

std::unique_ptr<Mp3Stream> Mp3Stream::open(Bytes file) {
  std::unique_ptr<Mp3Stream> stream(new Mp3Stream);
  return stream->start(std::move(file)) ? std::move(stream) : nullptr;
}

bool Mp3Stream::start(Bytes file) {
  file_ = std::move(file);
  // The destructor frees the decoder, also when a later step here fails and open() drops the
  // half-made stream.
  decoder_ = mpg123_new(nullptr, nullptr);
  if (!decoder_) return false;
  mpg123_param(decoder_, MPG123_ADD_FLAGS, MPG123_QUIET, 0);
  mpg123_param(decoder_, MPG123_FORCE_RATE, AudioDevice::FRAMES_A_SECOND, 0);
  // All output formats are cleared first, so that the one set next is the only one mpg123 can
  // choose.
  mpg123_format_none(decoder_);
  mpg123_format(decoder_, AudioDevice::FRAMES_A_SECOND, MPG123_STEREO, MPG123_ENC_FLOAT_32);
  const auto read = [](void* self, void* to, std::size_t size) -> ssize_t {
    auto& stream = *static_cast<Mp3Stream*>(self);
    const std::size_t count = std::min(size, stream.file_.size() - stream.position_);
    std::memcpy(to, stream.file_.data() + stream.position_, count);
    stream.position_ += count;
    return static_cast<ssize_t>(count);
  };
  // A target outside the file is refused and leaves the position as it was; the end itself is
  // allowed.
  const auto seek = [](void* self, off_t offset, int from) -> off_t {
    auto& stream = *static_cast<Mp3Stream*>(self);
    if (from == SEEK_CUR) offset += static_cast<off_t>(stream.position_);
    if (from == SEEK_END) offset += static_cast<off_t>(stream.file_.size());
    if (offset < 0 || offset > static_cast<off_t>(stream.file_.size())) return -1;
    stream.position_ = static_cast<std::size_t>(offset);
    return offset;
  };
  long rate = 0;
  int channels = 0;
  int encoding = 0;
  return mpg123_replace_reader_handle(decoder_, read, seek, nullptr) == MPG123_OK &&
         mpg123_open_handle(decoder_, this) == MPG123_OK &&
         mpg123_getformat(decoder_, &rate, &channels, &encoding) == MPG123_OK;
}

Mp3Stream::~Mp3Stream() { mpg123_delete(decoder_); }

std::size_t Mp3Stream::read(std::span<float> samples) {
  std::size_t count = 0;
  while (count < samples.size()) {
    std::size_t bytes = 0;
    const int result = mpg123_read(decoder_, samples.data() + count,
                                   (samples.size() - count) * sizeof(float), &bytes);
    count += bytes / sizeof(float);
    // A new format is only an announcement, so reading goes on. The end or an error stops the
    // loop, and samples that came with it are already counted.
    if (result != MPG123_OK && result != MPG123_NEW_FORMAT) break;
  }
  return count;
}

void Mp3Stream::rewind() { mpg123_seek(decoder_, 0, SEEK_SET); }

std::vector<float> Mp3Stream::readAll() {
  std::vector<float> samples;
  for (std::size_t size = 0;;) {
    samples.resize(size + SAMPLES_AT_ONCE);
    const std::size_t count = read(std::span(samples).subspan(size));
    size += count;
    // A full piece may have more behind it. 100000 samples come as 65536 and 34464; the second is
    // short, so the vector is cut from 131072 to 100000.
    if (count == SAMPLES_AT_ONCE) continue;
    samples.resize(size);
    samples.shrink_to_fit();
    return samples;
  }
}

}  // namespace engine

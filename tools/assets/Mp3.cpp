#include "tools/assets/Mp3.h"

#include <lame/lame.h>

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <vector>

namespace assets {

std::string encodeMp3(const Recording& recording) {
  const std::unique_ptr<lame_global_flags, decltype(&lame_close)> encoder(lame_init(), lame_close);
  lame_set_in_samplerate(encoder.get(), Recording::RATE);
  lame_set_num_channels(encoder.get(), 2);
  lame_set_mode(encoder.get(), JOINT_STEREO);
  lame_set_VBR(encoder.get(), vbr_mtrh);
  lame_set_VBR_quality(encoder.get(), 3);
  lame_set_bWriteVbrTag(encoder.get(), 1);
  if (lame_init_params(encoder.get()) < 0)
    throw std::runtime_error("the MP3 encoder refuses its settings");

  const std::size_t count = recording.frames.size();
  std::vector<unsigned char> buffer(count * 5 / 4 + 7200 + LAME_MAXMP3BUFFER);
  int size = lame_encode_buffer_interleaved_ieee_float(
      encoder.get(), &recording.frames.data()->left, int(count), buffer.data(), int(buffer.size()));
  if (size < 0) throw std::runtime_error("MP3 encoding failed");
  size += lame_encode_flush(encoder.get(), buffer.data() + size, int(buffer.size()) - size);
  // The first frame is a placeholder until the length is known.
  std::vector<unsigned char> tag(LAME_MAXMP3BUFFER);
  const std::size_t tagSize = lame_get_lametag_frame(encoder.get(), tag.data(), tag.size());
  std::copy_n(tag.begin(), tagSize, buffer.begin());
  return {reinterpret_cast<char*>(buffer.data()), std::size_t(size)};
}

}  // namespace assets

#include "tools/assets/sound/Loudness.h"

#include <ebur128.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <stdexcept>

namespace assets {
namespace {

constexpr double kCommonLoudness = -17;  // decibels
constexpr double kHighestPeak = 0.5;
constexpr std::size_t kWindow = 100;  // milliseconds
constexpr std::size_t kStep = Recording::kRate / 100;

}  // namespace

double loudnessOf(const std::vector<Frame>& frames) {
  const auto close = [](ebur128_state* state) { ebur128_destroy(&state); };
  const std::unique_ptr<ebur128_state, decltype(close)> meter(
      ebur128_init(2, Recording::kRate, EBUR128_MODE_M), close);
  double loudest = -HUGE_VAL;
  for (std::size_t start = 0; start < frames.size(); start += kStep) {
    ebur128_add_frames_float(meter.get(), &frames[start].left,
                             std::min(kStep, frames.size() - start));
    double loudness = 0;
    ebur128_loudness_window(meter.get(), kWindow, &loudness);
    loudest = std::max(loudest, loudness);
  }
  return loudest;
}

void bringToCommonLoudness(std::vector<Frame>& frames) {
  const float factor = float(std::pow(10, (kCommonLoudness - loudnessOf(frames)) / 20));
  float peak = 0;
  for (Frame& frame : frames) {
    frame.left *= factor;
    frame.right *= factor;
    peak = std::max({peak, std::abs(frame.left), std::abs(frame.right)});
  }
  if (!(peak <= kHighestPeak)) {
    throw std::runtime_error("its peak is " + std::to_string(20 * std::log10(peak)) +
                             " dB, and more than -6 dB may distort in the game");
  }
}

}  // namespace assets

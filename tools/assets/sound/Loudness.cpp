/*
 * Measures loudness with libebur128 and scales sounds to a wanted one. loudnessOf feeds the meter
 * in small steps and keeps the loudest window; loudnessOnPhone does the same after two high-pass
 * filters. bringToLoudness turns the distance to the wanted loudness into one factor for all
 * frames, then checks the highest peak.
 */
#include "tools/assets/sound/Loudness.h"

#include <ebur128.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>
#include <stdexcept>

namespace assets {
namespace {

constexpr double HIGHEST_PEAK = 0.9;     // the MP3 encoder moves peaks a little
constexpr double LOWEST_OF_PHONE = 500;  // hertz
constexpr std::size_t WINDOW = 100;      // milliseconds
constexpr std::size_t STEP = Recording::RATE / 100;

double toDecibels(double level) { return 20 * std::log10(level); }

/// Takes away what lies below a pitch, by 12 dB an octave.
class HighPass {
 public:
  HighPass(double hertz, double sharpness) {
    const double turn = 2 * std::numbers::pi * hertz / Recording::RATE;
    const double width = std::sin(turn) / (2 * sharpness);
    in_ = (1 + std::cos(turn)) / 2 / (1 + width);
    out1_ = -2 * std::cos(turn) / (1 + width);
    out2_ = (1 - width) / (1 + width);
  }

  // The states carry over from sample to sample, so each channel needs a filter of its own and its
  // samples in order.
  float pass(float sample) {
    const double result = in_ * sample + state1_;
    state1_ = -2 * in_ * sample - out1_ * result + state2_;
    state2_ = in_ * sample - out2_ * result;
    return float(result);
  }

 private:
  double in_, out1_, out2_, state1_ = 0, state2_ = 0;
};

}  // namespace

// The meter reads interleaved floats, so a Frame has to be just left and right. Without frames the
// result is minus infinity.
double loudnessOf(const std::vector<Frame>& frames) {
  const auto close = [](ebur128_state* state) { ebur128_destroy(&state); };
  const std::unique_ptr<ebur128_state, decltype(close)> meter(
      ebur128_init(2, Recording::RATE, EBUR128_MODE_M), close);
  double loudest = -HUGE_VAL;
  for (std::size_t start = 0; start < frames.size(); start += STEP) {
    ebur128_add_frames_float(meter.get(), &frames[start].left,
                             std::min(STEP, frames.size() - start));
    double loudness = 0;
    ebur128_loudness_window(meter.get(), WINDOW, &loudness);
    loudest = std::max(loudest, loudness);
  }
  return loudest;
}

double loudnessOnPhone(std::vector<Frame> frames) {
  for (const double sharpness : {0.5412, 1.3066}) {  // the two make a level edge of 24 dB an octave
    HighPass left(LOWEST_OF_PHONE, sharpness), right = left;
    for (Frame& frame : frames) frame = {left.pass(frame.left), right.pass(frame.right)};
  }
  return loudnessOf(frames);
}

void bringToLoudness(std::vector<Frame>& frames, double decibels, const Volume& volume) {
  // The usual volume is taken out beforehand: for -17 dB at a usual volume of 0.5 the frames
  // themselves need about -11 dB.
  const double wanted = decibels - toDecibels(volume.usual);
  const float factor = float(std::pow(10, (wanted - loudnessOf(frames)) / 20));
  float peak = 0;
  for (Frame& frame : frames) {
    frame.left *= factor;
    frame.right *= factor;
    peak = std::max({peak, std::abs(frame.left), std::abs(frame.right)});
  }
  const double highest = peak * volume.loudest;
  // A peak of 0.5 passes at a loudest volume of 1.5, which makes 0.75, but not at 2. The frames
  // are already scaled when this throws.
  if (!(highest <= HIGHEST_PEAK)) {
    throw std::runtime_error("its peak is " + std::to_string(toDecibels(highest)) +
                             " dB at its loudest, and above " +
                             std::to_string(toDecibels(HIGHEST_PEAK)) + " dB it may distort");
  }
}

}  // namespace assets

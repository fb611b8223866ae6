#include "tools/assets/sound/Instrument.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

namespace assets {
namespace {

constexpr double SILENCE = 1e-4;
constexpr double FALL_OF_60 = 6.9;  // natural logarithm of 1000
constexpr double HIGHEST = 14000;   // hertz
constexpr double CROSSING = 0.25;   // how much of one side's tone the other side hears
constexpr double BEATING = 0.0004;  // the two sides are this much out of tune, which is lively
constexpr double TREMBLING = 0.08;  // of the strength, while rubbed
constexpr double TREMBLES_A_SECOND = 4.3;

/// A tone that dies away, computed from its last two samples. The two sides hear it a little out of
/// tune, which makes it lively.
class Ringing {
 public:
  Ringing(double hertz, double level, double seconds) {
    const double keeps = seconds > 0 ? std::exp(-FALL_OF_60 / (seconds * Recording::RATE)) : 1;
    fall_ = keeps * keeps;
    for (const int side : {0, 1}) {
      const double step =
          2 * std::numbers::pi * hertz * (1 + (2 * side - 1) * BEATING) / Recording::RATE;
      turn_[side] = 2 * keeps * std::cos(step);
      before_[side] = -level * std::sin(step) / keeps;
    }
  }

  void addTo(std::span<Frame> frames, Frame level) {
    for (Frame& frame : frames) {
      frame.left += level.left * float(std::lerp(now_[0], now_[1], CROSSING));
      frame.right += level.right * float(std::lerp(now_[1], now_[0], CROSSING));
      for (const int side : {0, 1}) {
        const double next = turn_[side] * now_[side] - fall_ * before_[side];
        before_[side] = now_[side];
        now_[side] = next;
      }
    }
  }

 private:
  double fall_, turn_[2], before_[2], now_[2] = {0, 0};
};

double softRise(double time, double seconds) {
  return time >= seconds ? 1 : 0.5 - 0.5 * std::cos(std::numbers::pi * time / seconds);
}

Frame heardFrom(double side) {
  const double angle = (side + 1) * std::numbers::pi / 4;
  return {float(std::cos(angle)), float(std::sin(angle))};
}

}  // namespace

void Instrument::play(const Stroke& stroke, std::span<Frame> onto) const {
  if (!tones.empty()) addTones(stroke, onto);
  if (noise.level > 0) addNoise(stroke, onto);
}

void Instrument::addTones(const Stroke& stroke, std::span<Frame> onto) const {
  const bool isRubbed = release > 0;
  const double touch = softness * (0.5 + stroke.strength);
  const Frame place = heardFrom(stroke.side);
  std::vector<Frame> sound;
  for (const Tone& tone : tones) {
    const double hertz = stroke.hertz * tone.ratio;
    if (hertz > HIGHEST) continue;
    const double level =
        volume * stroke.strength * tone.level / (1 + (hertz / touch) * (hertz / touch));
    const double ringing = isRubbed ? 0 : stroke.ring * ring * std::pow(440 / hertz, damping);
    const double duration = isRubbed
                                ? stroke.seconds + release
                                : ringing * std::log(std::max(1., level / SILENCE)) / FALL_OF_60;
    const std::size_t count = std::min(onto.size(), std::size_t(duration * Recording::RATE));
    sound.resize(std::max(sound.size(), count));
    Ringing(hertz, level, ringing).addTo(std::span(sound).first(count), place);
  }
  for (std::size_t index = 0; index < sound.size(); ++index) {
    const float level = float(touchAt(double(index) / Recording::RATE, stroke.seconds));
    onto[index].left += sound[index].left * level;
    onto[index].right += sound[index].right * level;
  }
}

/// How much of the tones is heard: they rise with the touch, and what is rubbed trembles and ends.
double Instrument::touchAt(double time, double held) const {
  const double level = softRise(time, rise);
  if (release == 0) return level;
  return level * softRise(held + release - time, release) *
         (1 + TREMBLING * std::sin(2 * std::numbers::pi * TREMBLES_A_SECOND * time));
}

void Instrument::addNoise(const Stroke& stroke, std::span<Frame> onto) const {
  // Its own noise for every pitch and strength, and the same one on every machine.
  std::minstd_rand chance(unsigned(stroke.hertz * 1000 + stroke.strength * 100));
  const double fall = FALL_OF_60 / noise.seconds / stroke.ring;
  const Frame place = heardFrom(stroke.side);
  const double turn =
      2 * std::sin(std::numbers::pi * std::min(0.15, stroke.hertz * noise.ratio / Recording::RATE));
  const std::size_t count = std::min(
      onto.size(), std::size_t((rise + noise.seconds * stroke.ring * 1.3) * Recording::RATE));
  double low = 0, band = 0;
  for (std::size_t index = 0; index < count; ++index) {
    const double time = double(index) / Recording::RATE;
    const double white = 2.0 * chance() / std::minstd_rand::max() - 1;
    low += turn * band;
    band += turn * (white - low - band);
    const double level = volume * stroke.strength * noise.level * softRise(time, rise) *
                         std::exp(-fall * std::max(0., time - rise));
    onto[index].left += float(band * level * place.left);
    onto[index].right += float(band * level * place.right);
  }
}

}  // namespace assets

#include "tools/assets/sound/Instrument.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

namespace assets {
namespace {

constexpr double kSilence = 1e-4;
constexpr double kFallOf60 = 6.9;    // natural logarithm of 1000
constexpr double kHighest = 14000;   // hertz
constexpr double kBeating = 0.0004;  // the two sides are this much out of tune, which is lively
constexpr double kTrembling = 0.08;  // of the strength, while rubbed
constexpr double kTremblesASecond = 4.3;

// A tone that dies away, computed from its last two samples.
struct Oscillator {
  double before = 0, now = 0;
  double turn = 0, fall = 0;
  double left = 0, right = 0;  // how much of it each side hears

  Oscillator(double hertz, double level, double seconds) {
    const double step = 2 * std::numbers::pi * hertz / Recording::kRate;
    const double keeps = seconds > 0 ? std::exp(-kFallOf60 / (seconds * Recording::kRate)) : 1;
    turn = 2 * keeps * std::cos(step);
    fall = keeps * keeps;
    now = 0;
    before = -level * std::sin(step) / keeps;
  }

  double next() {
    const double result = now;
    now = turn * now - fall * before;
    before = result;
    return result;
  }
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
  double duration = isRubbed ? stroke.seconds + release : 0;
  std::vector<Oscillator> oscillators;
  for (const Tone& tone : tones) {
    const double hertz = stroke.hertz * tone.ratio;
    if (hertz > kHighest) continue;
    const double level =
        volume * stroke.strength * tone.level / (1 + (hertz / touch) * (hertz / touch)) / 2;
    const double seconds = isRubbed ? 0 : stroke.ring * ring * std::pow(440 / hertz, damping);
    if (!isRubbed)
      duration = std::max(duration, seconds * std::log(std::max(1., level / kSilence)) / kFallOf60);
    for (const double side : {-1, 1}) {
      Oscillator oscillator(hertz * (1 + side * kBeating), level, seconds);
      oscillator.left = place.left * (1 - 0.5 * side);
      oscillator.right = place.right * (1 + 0.5 * side);
      oscillators.push_back(oscillator);
    }
  }

  const std::size_t count = std::min(onto.size(), std::size_t(duration * Recording::kRate));
  for (std::size_t index = 0; index < count; ++index) {
    const double time = double(index) / Recording::kRate;
    double left = 0, right = 0;
    for (Oscillator& oscillator : oscillators) {
      const double sample = oscillator.next();
      left += sample * oscillator.left;
      right += sample * oscillator.right;
    }
    double level = 1;
    if (time < rise) level = softRise(time, rise);
    if (isRubbed) {
      level *= softRise(duration - time, release) *
               (1 + kTrembling * std::sin(2 * std::numbers::pi * kTremblesASecond * time));
    }
    onto[index].left += float(left * level);
    onto[index].right += float(right * level);
  }
}

void Instrument::addNoise(const Stroke& stroke, std::span<Frame> onto) const {
  // Its own noise for every pitch and strength, and the same one on every machine.
  std::minstd_rand chance(unsigned(stroke.hertz * 1000 + stroke.strength * 100));
  const double fall = kFallOf60 / noise.seconds / stroke.ring;
  const Frame place = heardFrom(stroke.side);
  const double turn = 2 * std::sin(std::numbers::pi *
                                   std::min(0.15, stroke.hertz * noise.ratio / Recording::kRate));
  const std::size_t count = std::min(
      onto.size(), std::size_t((rise + noise.seconds * stroke.ring * 1.3) * Recording::kRate));
  double low = 0, band = 0;
  for (std::size_t index = 0; index < count; ++index) {
    const double time = double(index) / Recording::kRate;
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

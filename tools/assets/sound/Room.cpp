#include "tools/assets/sound/Room.h"

#include <array>
#include <cmath>

namespace assets {
namespace {

/// The walls: echoes on ways of these lengths (in frames, without a common factor) wander from each
/// way into all others, so they soon are too dense to be heard apart.
constexpr std::array<std::size_t, 8> WAYS = {1031, 1327, 1523, 1871, 2053, 2311, 2539, 2803};
constexpr double BRIGHTNESS = 0.55;  // of an echo's high tones, how much a wall sends back
constexpr std::array<std::size_t, 3> SCATTERING = {142, 379, 107};
constexpr double SCATTER = 0.6;

class Delay {
 public:
  explicit Delay(std::size_t length) : samples_(length) {}

  double last() const { return samples_[position_]; }
  void push(double sample) {
    samples_[position_] = sample;
    position_ = (position_ + 1) % samples_.size();
  }

 private:
  std::vector<double> samples_;
  std::size_t position_ = 0;
};

/// Spreads a knock over some milliseconds.
class Scattering {
 public:
  double pass(double sample) {
    for (Delay& delay : delays_) {
      const double inside = sample + SCATTER * delay.last();
      sample = delay.last() - SCATTER * inside;
      delay.push(inside);
    }
    return sample;
  }

 private:
  std::array<Delay, 3> delays_ = {Delay(SCATTERING[0]), Delay(SCATTERING[1]), Delay(SCATTERING[2])};
};

struct Way {
  Delay delay;
  double keeps;
  double dull = 0;

  Way(std::size_t length, double seconds)
      : delay(length), keeps(std::pow(10, -3 * double(length) / (seconds * Recording::RATE))) {}

  double arriving() { return dull += BRIGHTNESS * (keeps * delay.last() - dull); }
};

}  // namespace

void addRoom(std::vector<Frame>& frames, const Room& room) {
  if (room.level == 0) return;
  Scattering left, right;
  std::vector<Way> ways;
  for (const std::size_t length : WAYS) ways.emplace_back(length, room.seconds);

  for (Frame& frame : frames) {
    const double in[2] = {left.pass(frame.left), right.pass(frame.right)};
    std::array<double, WAYS.size()> echoes;
    double sum = 0;
    for (std::size_t index = 0; index < ways.size(); ++index)
      sum += echoes[index] = ways[index].arriving();
    double heard[2] = {0, 0};
    for (std::size_t index = 0; index < ways.size(); ++index) {
      heard[index % 2] += index % 4 < 2 ? echoes[index] : -echoes[index];
      ways[index].delay.push(in[index % 2] + echoes[index] - 2 * sum / double(ways.size()));
    }
    frame.left += float(room.level * heard[0] / 2);
    frame.right += float(room.level * heard[1] / 2);
  }
}

}  // namespace assets

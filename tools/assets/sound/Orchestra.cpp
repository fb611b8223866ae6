#include "tools/assets/sound/Orchestra.h"

#include <cmath>
#include <numbers>
#include <stdexcept>

namespace assets {
namespace {

/// Tones of a string that is struck or plucked at `place` of its length. A stiff one is a little
/// sharp above.
std::vector<Instrument::Tone> stringTones(int count, double place, double stiffness) {
  std::vector<Instrument::Tone> tones;
  for (int number = 1; number <= count; ++number) {
    tones.push_back({number * std::sqrt(1 + stiffness * number * number),
                     std::sin(std::numbers::pi * place * number) / number /
                         std::sin(std::numbers::pi * place)});
  }
  return tones;
}

const std::vector<Instrument>& orchestra() {
  static const std::vector<Instrument> ORCHESTRA = {
      {.name = "wood",  // a bar over a hollow, struck with a soft mallet
       .volume = 1,
       .tones = {{1, 1}, {2.71, 0.1}, {3.99, 0.6}, {6.2, 0.14}, {9.8, 0.22}},
       .ring = 0.9,
       .damping = 0.7,
       .softness = 4500,
       .noise = {.level = 0.8, .ratio = 2.2, .seconds = 0.035}},
      {.name = "glass",  // a bar of glass
       .volume = 0.85,
       .tones = {{1, 1}, {2.004, 0.35}, {3.01, 0.35}, {5.43, 0.2}, {8.2, 0.12}},
       .ring = 3.2,
       .damping = 0.7,
       .softness = 8000,
       .rise = 0.0015,
       .noise = {.level = 0.4, .ratio = 5, .seconds = 0.012}},
      {.name = "felt",  // strings under felt hammers
       .volume = 0.65,
       .tones = stringTones(12, 0.12, 0.0003),
       .ring = 3.5,
       .damping = 0.7,
       .softness = 1100,
       .rise = 0.006,
       .noise = {.level = 0.12, .ratio = 1.5, .seconds = 0.06}},
      {.name = "string",  // plucked with a finger
       .volume = 0.75,
       .tones = stringTones(16, 0.22, 0.0001),
       .ring = 2,
       .damping = 0.8,
       .softness = 2600,
       .rise = 0.002},
      {.name = "rim",  // the rim of a glass, rubbed
       .volume = 1,
       .tones = {{1, 1}, {2, 0.16}, {3, 0.07}, {4, 0.03}},
       .rise = 0.35,
       .release = 0.7},
      {.name = "knock",  // a small block of wood
       .volume = 1,
       .tones = {{1, 1}, {1.52, 0.3}, {2.63, 0.25}, {4.1, 0.12}},
       .ring = 0.15,
       .damping = 0.6,
       .softness = 3000,
       .rise = 0.0015,
       .noise = {.level = 0.5, .ratio = 2, .seconds = 0.03}},
      {.name = "drum",  // a skin under a felt mallet
       .volume = 1,
       .tones = {{1, 1}, {1.59, 0.3}, {2.14, 0.15}, {2.65, 0.08}},
       .ring = 0.22,
       .damping = 0.6,
       .softness = 700,
       .rise = 0.003,
       .noise = {.level = 0.2, .ratio = 3, .seconds = 0.04}},
      {.name = "paper",  // a card that slides
       .volume = 3,
       .rise = 0.006,
       .noise = {.level = 1, .ratio = 1, .seconds = 0.12}}};
  return ORCHESTRA;
}

}  // namespace

const Instrument& instrumentCalled(const std::string& name) {
  for (const Instrument& instrument : orchestra()) {
    if (instrument.name == name) return instrument;
  }
  throw std::runtime_error("there is no instrument called " + name);
}

}  // namespace assets

#pragma once

#include <cstdint>

namespace engine {

/// 0xRRGGBB. Opacity is kept apart, as alpha from 0 to 1.
using Colour = std::uint32_t;

constexpr Colour WHITE = 0xFFFFFF;

constexpr int redOf(Colour colour) { return (colour >> 16) & 0xFF; }
constexpr int greenOf(Colour colour) { return (colour >> 8) & 0xFF; }
constexpr int blueOf(Colour colour) { return colour & 0xFF; }

}  // namespace engine

#include "tools/scenes/hollows/Hollow.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace scenes {
namespace {

constexpr double TURN = 2 * std::numbers::pi;

}  // namespace

Hollow::Hollow(const Layer& layer)
    : middle_{layer.number(0), layer.number(1)},
      halfWidth_(layer.number(2) / 2),
      halfHeight_(layer.number(3) / 2) {}

Point Hollow::onRim(double angle, double out) const {
  return {middle_.x + halfWidth_ * out * std::cos(angle),
          middle_.y + halfHeight_ * out * std::sin(angle)};
}

std::string Hollow::wall(Chance& chance) const {
  constexpr int STEPS = 30;
  const double bend = chance.between(0, TURN);
  Line rim;
  for (int i = STEPS; i-- > 0;) {  // counterclockwise, which makes it a hole
    const double angle = TURN * i / STEPS;
    rim.push_back(onRim(angle, 1.02 + 0.07 * std::sin(3 * angle + bend) + chance.between(0, 0.04)));
  }
  return box(-Sheet::SIDE, -Sheet::SIDE, 3 * Sheet::SIDE, 3 * Sheet::SIDE) + blob(rim);
}

void Hollow::plant(Chance& chance, double out, double every, const Plant& plant) const {
  constexpr double MARGIN = 46;
  const int count = int((halfWidth_ + halfHeight_) * out * TURN / 2 / every);
  for (int i = 0; i < count; ++i) {
    const double angle = TURN * (i + chance.between(0, 1)) / count;
    const Point root = onRim(angle, out + chance.between(0, 0.16));
    if (std::min(root.x, root.y) > -MARGIN && std::max(root.x, root.y) < Sheet::SIDE + MARGIN)
      plant(root, std::remainder(angle * 360 / TURN - 90, 360));
  }
}

double depthOf(const Picture& picture) { return std::clamp(2 * picture.haze, 0.0, 1.0); }

}  // namespace scenes

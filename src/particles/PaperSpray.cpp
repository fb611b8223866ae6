#include "particles/PaperSpray.h"

#include <array>
#include <cmath>
#include <numbers>

#include "appearance/Colours.h"
#include "engine/base/Random.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/motion/Tween.h"

namespace tarso {
namespace {

constexpr int STRIPS = 32;
constexpr double SPRAY_DELAY = 0.55;  // until the disc is nearly small
constexpr double LONGEST_FLIGHT = 0.9;
constexpr std::array PAPERS = {Colours::ROW_PAPER, Colours::TILE_PAPER, Colours::YELLOW,
                               Colours::ROW_PAPER};

double between(double least, double most) { return least + engine::random() * (most - least); }

}  // namespace

void PaperSpray::init() {
  Sprite::init();
  setTouchable(false);
  for (int strip = 0; strip < STRIPS; ++strip) {
    throwStrip(2 * std::numbers::pi * (strip + engine::random()) / STRIPS);
  }
  engine::delay(SPRAY_DELAY + LONGEST_FLIGHT, this, &PaperSpray::destroy);
}

void PaperSpray::throwStrip(double angle) {
  const auto colour = PAPERS[engine::Random::instance().index(PAPERS.size())];
  const double length = between(7, 18);
  const auto strip = addChild(engine::make<engine::Quad>(length, between(3, 6), colour));
  strip->setPivot(length / 2, 2);
  const engine::Point direction = {std::cos(angle), std::sin(angle)};
  strip->setPosition(direction * discRadius_ * 0.9);
  strip->setRotation(std::remainder(angle, 2 * std::numbers::pi));
  const engine::Point end = direction * discRadius_ * between(1.25, 2.1);
  const double seconds = between(0.55, LONGEST_FLIGHT);
  strip->setVisible(false);
  engine::tween(strip, seconds)
      .delay(SPRAY_DELAY)
      .onStart(strip.get(), [strip = strip.get()] { strip->setVisible(true); })
      .to(engine::X, end.x)
      .to(engine::Y, end.y)
      .to(engine::ROTATION, strip->rotation() + between(-1.5, 1.5))
      .ease(engine::ease::out);
  engine::tween(strip, seconds / 2).delay(SPRAY_DELAY + seconds / 2).to(engine::ALPHA, 0);
}

}  // namespace tarso

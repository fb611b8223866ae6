/*
 * Moves a strip of two equal maps behind a round window to make a turning globe. enter() either
 * puts the strip at the region at once or runs spin() through the table of turns, each calling the
 * next at its end, and then settle(). Both ways lead to showTooltip(), whose tween makes the
 * callback. The map is read without a check, so it must not be null.
 */
#include "screens/cluescreens/SpinningGlobe.h"

#include <array>
#include <cmath>
#include <utility>

#include "appconfig/packs/Regions.h"
#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/display/Mask.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/motion/Tween.h"
#include "ui/RegionTooltipClueScreen.h"

namespace tarso {
namespace {

/// The name needs the room at the right.
constexpr double LEFT_OF_MIDDLE = 28;

// Each turn passes a quarter of the map. The places, at which it ends, only look like chance.
constexpr std::array TURNS = {-0.55, 0.25, 0.125, -0.25, -0.45, 0.25, 0.125, -0.25, -0.45};
constexpr double TURN_LENGTH = 0.25;
constexpr double TURN_SECONDS = 0.1;
constexpr double LAST_TURN_LENGTH = 0.05;

constexpr double TOOLTIP_RISE = 10;

std::shared_ptr<engine::Quad> createDisc(double radius, double alpha) {
  const auto disc = engine::make<engine::Quad>(2 * radius + 2, 2 * radius + 2, Colours::BLACK);
  disc->setPivot(radius + 1, radius + 1);
  disc->setMask(engine::Mask::circle({radius + 1, radius + 1}, radius));
  disc->setAlpha(alpha);
  return disc;
}

}  // namespace

SpinningGlobe::SpinningGlobe(std::shared_ptr<engine::Texture> sourceTexture, std::string regionCode,
                             std::vector<std::string> gameModeTypes)
    : map_(std::move(sourceTexture)),
      regionCode_(std::move(regionCode)),
      gameModeTypes_(std::move(gameModeTypes)) {}

double SpinningGlobe::globeSize() const { return map_->height(); }

void SpinningGlobe::init() {
  Sprite::init();
  const double radius = std::floor(globeSize() / 2);
  addChild(createDisc(radius, 0.28))->setPosition(4, 4);  // its shade
  addChild(createDisc(radius + 0.3, 0.2));
  const auto window = addChild(engine::make<engine::Sprite>());
  window->setPosition(-globeSize() / 2, -globeSize() / 2);
  window->setMask(engine::Mask::circle({radius, radius}, radius));
  strip_ = window->addChild(engine::make<engine::Sprite>());
  // The second map continues the first, so the window shows no gap where the world joins.
  for (const double x : {0.0, map_->width()}) {
    strip_->addChild(engine::make<engine::Image>(map_))->setX(x);
  }
}

double SpinningGlobe::stripAt(double fraction) const {
  // Fraction 0 is the left edge of the second map, so negative ones reach back into the first.
  // With a globe of 200 and a map 400 wide, 0.25 gives 100 - 28 - 500 = -428; the point at 500 on
  // the strip then shows at 72, which is 28 left of the middle.
  return globeSize() / 2 - LEFT_OF_MIDDLE - (1 + fraction) * map_->width();
}

void SpinningGlobe::enter(bool animate, const engine::Callback<>& callback) {
  // A second call starts afresh: the old name goes and the running turn is stopped, or its end
  // would call the next spin().
  if (tooltip_) std::exchange(tooltip_, nullptr)->destroy();
  engine::stopTweens(strip_.get());
  callback_ = callback;
  if (animate) return spin(0);
  strip_->setX(stripAt(Regions::getPoint(regionCode_).x));
  showTooltip();
}

void SpinningGlobe::spin(std::size_t step) {
  if (step == TURNS.size()) return settle();
  const double end = stripAt(TURNS[step]);
  // Each turn jumps to its own start, so the turns need not join. Nine of 0.1 seconds take about
  // 0.9 seconds.
  strip_->setX(end + TURN_LENGTH * map_->width());
  engine::tween(strip_, TURN_SECONDS)
      .to(engine::X, end)
      .ease(engine::ease::linear)
      .onEnd(this, &SpinningGlobe::spin, step + 1);
}

void SpinningGlobe::settle() {
  const double end = stripAt(Regions::getPoint(regionCode_).x);
  strip_->setX(end - LAST_TURN_LENGTH * map_->width());
  engine::tween(strip_, 1).to(engine::X, end).ease(engine::ease::strongOut);
  // The name begins to appear while the strip is still settling.
  showTooltip();
}

void SpinningGlobe::showTooltip() {
  tooltip_ = addChild(engine::make<RegionTooltipClueScreen>(regionCode_, gameModeTypes_));
  // The point's y is a fraction of the map's height with 0.5 in the middle: 0.25 on a globe of 200
  // gives -50.
  const double y = (Regions::getPoint(regionCode_).y - 0.5) * globeSize();
  tooltip_->setPosition(-LEFT_OF_MIDDLE, y + TOOLTIP_RISE);
  tooltip_->setAlpha(0);
  engine::tween(tooltip_, 0.3)
      .to(engine::Y, y)
      .to(engine::ALPHA, 1)
      .ease(engine::ease::quadOut)
      .onStart(this, [this] {
        if (callback_) callback_();
      });
}

}  // namespace tarso

/*
 * Lays a pale, blue picture over a white box and cuts both to the given bounds. init makes the
 * two, so it must have run before fitWithin or cache. The filtered picture is kept in a cache,
 * which is cleared on request and some seconds after the graphics context was lost.
 */
#include "game/hints/OnionSkin.h"

#include <algorithm>

#include "engine/display/Filter.h"
#include "engine/display/Mask.h"
#include "engine/display/filters/ColourFilter.h"
#include "engine/motion/AnimationClock.h"
#include "engine/platform/GraphicsDevice.h"

namespace tarso {
namespace {

constexpr engine::Colour BLUE = 0x0971CE;
constexpr double PALENESS = 0.4;
constexpr double RIM = 1;  // that stays free, as around tiles
constexpr double SECONDS_UNTIL_PICTURES_ARE_BACK = 3;

std::shared_ptr<engine::Filter> createGhostFilter() {
  const auto filter = engine::make<engine::ColourFilter>();
  // The picture's own colours go first, so that the tint gives the ghost a single hue.
  filter->adjustSaturation(-1);
  filter->tint(BLUE, 0.6);
  filter->adjustBrightness(0.2);
  filter->adjustContrast(0.8);
  filter->setCached(true);
  return filter;
}

}  // namespace

void OnionSkin::init() {
  Sprite::init();
  setTouchable(false);
  whiteBox_ = addChild(engine::make<engine::Quad>(1, 1));
  picture_ = addChild(engine::make<engine::Image>(texture_));
  picture_->setFilter(createGhostFilter());
  // With the white box behind it, 0.4 of the picture mixes with 0.6 of white, whatever lies below.
  picture_->setAlpha(PALENESS);
  engine::GraphicsDevice::instance().contextLost.add(
      this, [this] { engine::delay(SECONDS_UNTIL_PICTURES_ARE_BACK, this, &OnionSkin::cache); });
}

void OnionSkin::fitWithin(const engine::Rect& bounds) {
  // The larger ratio covers the bounds without distortion. A picture of 600 by 500 in bounds of
  // 300 by 200 gets 0.5, not 0.4; it is then 250 high, and the mask cuts off what hangs over
  // below.
  picture_->setScale(
      std::max(bounds.width / texture_->width(), bounds.height / texture_->height()));
  whiteBox_->setSize(picture_->width(), picture_->height());
  setPosition(bounds.x, bounds.y);
  setMask(engine::Mask::rectangle({RIM, RIM, bounds.width - 2 * RIM, bounds.height - 2 * RIM}));
}

void OnionSkin::cache() { picture_->filter()->clearCache(); }

}  // namespace tarso

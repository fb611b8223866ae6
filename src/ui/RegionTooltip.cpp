#include "ui/RegionTooltip.h"

#include <numbers>

#include "engine/display/Quad.h"
#include "particles/Filters.h"
#include "ui/RegionTextView.h"

namespace tarso {

using engine::make;

void RegionTooltip::init() {
  Sprite::init();
  bg_ = addChild(make<engine::Quad>(1, 1));
  drawSpike();
  regionTextView_ = addChild(getRegionTextView());
  resizeAndPostitionBg();
  positionText();
  setFilter(Filters::createOutlineAndDropShaddowChain());
  setTouchable(false);
}

double RegionTooltip::spikeHeight() const { return getSpikeSize() / std::numbers::sqrt2; }

void RegionTooltip::drawSpike() {
  const double side = getSpikeSize();
  spike_ = addChild(make<Sprite>());
  const auto square = spike_->addChild(make<engine::Quad>(side, side));
  square->setPivot(side / 2, side / 2);
  square->setRotation(std::numbers::pi / 4);
  square->setY(-spikeHeight());
}

std::shared_ptr<RegionTextView> RegionTooltip::getRegionTextView() const {
  return make<RegionTextView>(regionCode_, true);
}

void RegionTooltip::resizeAndPostitionBg() {
  bg_->setSize(regionTextView_->width() + 2 * getHorizontalPadding(),
               regionTextView_->height() + 2 * getVerticalPadding());
  bg_->setPosition(-bg_->width() / 2, -bg_->height() - spikeHeight());
}

void RegionTooltip::positionText() {
  regionTextView_->setPosition(bg_->x() + getHorizontalPadding(), bg_->y() + getVerticalPadding());
}

}  // namespace tarso

#include "ui/ProgressRing.h"

#include <cmath>

#include "engine/display/Image.h"
#include "engine/display/Mask.h"
#include "resources/Atlases.h"
#include "utils/NumberUtils.h"

namespace tarso {

using engine::Colour;

ProgressRing::ProgressRing(double completeness, double heightToCenterWithin, Colour juiceColour,
                           Colour bgColour, double bgAlpha, std::optional<Colour> keylineColour)
    : completeness_(completeness),
      heightToCenterWithin_(heightToCenterWithin),
      juiceColour_(juiceColour),
      bgColour_(bgColour),
      bgAlpha_(bgAlpha),
      keylineColour_(keylineColour) {}

void ProgressRing::init() {
  Sprite::init();
  draw();
  setTouchable(false);
  updateCompleteness(completeness_);
  centerWithin(heightToCenterWithin_);
}

void ProgressRing::draw() {
  createRingContent();
  drawRingBg();
  drawJuice();
  drawRingFg();
}

const MyMovieCreator& ProgressRing::getMovieCreator() const { return Atlases::mcCommon(); }

std::shared_ptr<engine::Image> ProgressRing::createImage(const std::string& symbol) const {
  const auto image = getMovieCreator().createImage(symbol);
  scaleImageToSize(*image);
  return image;
}

void ProgressRing::createRingContent() { ringContent_ = addChild(engine::make<Sprite>()); }

void ProgressRing::drawRingBg() {
  ringBg_ = ringContent_->addChild(createImage(getBgGraphicName()));
  ringBg_->setColour(getBgColour());
  ringBg_->setAlpha(bgAlpha_);
}

void ProgressRing::drawJuice() {
  juice_ = ringContent_->addChild(createImage(getBgGraphicName()));
  juice_->setColour(getJuiceColour());
}

void ProgressRing::drawRingFg() {
  ringFg_ = ringContent_->addChild(createImage(getKeylineGraphicName()));
  if (const auto colour = getKeyLineColour()) ringFg_->setColour(*colour);
}

int ProgressRing::percentage() const {
  return static_cast<int>(std::floor(NumberUtils::wholeIfNearly(completeness_ * 100)));
}

void ProgressRing::updateCompleteness(double completeness) {
  completeness_ = completeness;
  const bool isFull = completeness == 1;
  juice_->setVisible(!isFull);
  if (isFull) {
    ringFg_->setVisible(false);
    ringBg_->setColour(getJuiceColour());
    ringBg_->setAlpha(1);
  }
  juice_->setMask(engine::Mask::pie(juice_->bounds(nullptr).centre(), percentage() / 100.0));
}

void ProgressRing::centerWithin(double height) { ringContent_->setY(height / 2); }

}  // namespace tarso

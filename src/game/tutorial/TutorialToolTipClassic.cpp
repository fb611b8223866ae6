/*
 * Draws the pointer of a tooltip and sets the look of its text. drawSpike() builds on the
 * background and box that must exist by then, and takes the picture and colour from virtual
 * getters, so a subclass can change the look without redoing the layout.
 */
#include "game/tutorial/TutorialToolTipClassic.h"

#include "appearance/Colours.h"
#include "engine/display/Quad.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"

namespace tarso {

namespace {
/// How far the spike reaches into the box, so that no gap shows between them.
constexpr double SPIKE_OVERLAP = 2;
}  // namespace

void TutorialToolTipClassic::drawSpike() {
  spikeHolder_ = tutorialBg_->addChild(engine::make<Sprite>());
  const bool up = type() == POINT_UP;
  const auto spike =
      spikeHolder_->addChild(up ? getTipUpAsset() : Atlases::mcCommon().createImage("TutorialTip"));
  spike->setColour(getBgColour());
  if (up) {
    // Centres the tip on the holder's x of 0: a picture 20 wide starts at -10.
    spike->setX(-spike->width() / 2);
    // The box moves down to make room for the tip above it, less the overlap.
    bgBox_->setY(spikeHolder_->height() - SPIKE_OVERLAP);
    spikeHolder_->setWidth(2 * TIP_WIDTH);
  } else {
    spike->setHeight(bgBox_->height());
  }
}

std::shared_ptr<engine::Image> TutorialToolTipClassic::getTipUpAsset() const {
  return Atlases::mcCommon().createImage("TutorialTipUp");
}

engine::TextFormat TutorialToolTipClassic::getTitleFormat() const {
  return Fonts::getTextFormat(getFontSize(), getTextColour(), engine::HorizontalAlign::Left,
                              engine::VerticalAlign::Top);
}

engine::Colour TutorialToolTipClassic::getTextColour() const { return Colours::BLACK; }

}  // namespace tarso

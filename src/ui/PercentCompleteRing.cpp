#include "ui/PercentCompleteRing.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Colours.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"

namespace tarso {

namespace {
constexpr double RING_CONTENT_SCALE = 0.95;
constexpr double PERCENTAGE_WIDTH = 50;
}  // namespace

const MyMovieCreator& PercentCompleteRing::getMovieCreator() const { return Atlases::mcMenu(); }
engine::Colour PercentCompleteRing::getJuiceColour() const { return Colours::BLACK; }

void PercentCompleteRing::draw() {
  ProgressRing::draw();
  ringContent()->setScale(RING_CONTENT_SCALE);
  if (shouldDrawTick()) {
    ticImage_ = addChild(getMovieCreator().createImage("Tick"));
    ticImage_->setX(-ticImage_->width() / 2);
    return;
  }
  const engine::Colour colour =
      AppConfig::APP_TYPE == CommonConfig::LQX ? Colours::WHITE : Colours::BLACK;
  textField_ = addChild(engine::make<engine::TextField>(
      PERCENTAGE_WIDTH, 20, "",
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, colour, engine::HorizontalAlign::Centre,
                           engine::VerticalAlign::Centre, true)));
  textField_->setX(-PERCENTAGE_WIDTH / 2);
}

void PercentCompleteRing::updateCompleteness(double completeness) {
  ProgressRing::updateCompleteness(completeness);
  if (ticImage_) ticImage_->setVisible(shouldDrawTick());
  if (!textField_) return;
  textField_->setText(std::to_string(percentage()) + "%");
  textField_->setVisible(!shouldDrawTick());
}

void PercentCompleteRing::centerWithin(double height) {
  ProgressRing::centerWithin(height);
  if (textField_) textField_->setHeight(height - 1);
  if (ticImage_) ticImage_->setY((height - ticImage_->height()) / 2);
}

}  // namespace tarso

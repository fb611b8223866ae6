/*
 * Counts down to deadline_ and shows the rest as hours, minutes and seconds. init() draws the
 * icon, the prefix where one is wanted and three text fields, then registers updateTime() with the
 * engine's timers and calls it once, so that the zeros don't stand there for the first period.
 * Each update either writes the time left or, when there is none, announces the end and hides the
 * timer.
 */
#include "ui/countdown/OfferCountdownTimer.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Time.h"
#include "engine/data/Timers.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::HorizontalAlign;
using engine::TextField;

namespace {
constexpr double UNIT_WIDTH = 24;
constexpr double LINE_HEIGHT = 17.5;
constexpr double UNIT_GAP = 5;
}  // namespace

void OfferCountdownTimer::init() {
  Sprite::init();
  initHolders();
  drawBg();
  drawContent();
  engine::Timers::instance().every(UPDATE_PERIOD, this, &OfferCountdownTimer::updateTime);
  updateTime();
}

void OfferCountdownTimer::drawContent() {
  const auto icon = addChild(Atlases::mcCommon().createImage("TimerIcon"));
  icon->setY(1 + (LINE_HEIGHT - icon->height()) / 2);
  double x = icon->width() + UNIT_GAP;
  if (withPrefix_) {
    const auto prefix = addChild(UIFactory::createLine(
        "Offer ends in:",
        Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, getTextColour(), HorizontalAlign::Left),
        LINE_HEIGHT));
    prefix->setPosition(x, 1);
    x += prefix->width() + UNIT_GAP;
  }
  const double step = UNIT_WIDTH + UNIT_GAP;
  hoursText_ = addUnit(*this, {x, 1, UNIT_WIDTH, LINE_HEIGHT}, "00h");
  minutesText_ = addUnit(*this, {x + step, 1, UNIT_WIDTH, LINE_HEIGHT}, "00m");
  // The seconds stand 7 closer than a full step: at x + 51, where two steps of 29 would give x +
  // 58.
  secondsText_ = addUnit(*this, {x + 2 * step - 7, 1, UNIT_WIDTH, LINE_HEIGHT}, "00s");
}

std::shared_ptr<TextField> OfferCountdownTimer::addUnit(engine::Sprite& holder,
                                                        const engine::Rect& place,
                                                        const std::string& text) const {
  const auto field = holder.addChild(engine::make<TextField>(
      place.width, place.height, text,
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, getTextColour(), HorizontalAlign::Right)));
  field->setPosition(place.x, place.y);
  field->setWrapping(false);
  field->setTouchable(false);
  return field;
}

engine::Colour OfferCountdownTimer::getTextColour() const {
  return SkinTheme::instance().getColour(ThemeKeys::PANEL_TEXT_COLOUR);
}

void OfferCountdownTimer::updateTime() {
  if (!showTimeLeft()) handleTimeUp();
}

bool OfferCountdownTimer::showTimeLeft() {
  const double left = deadline_ - engine::Time::instance().wallMilliseconds();
  if (left <= 0) return false;
  const int seconds = static_cast<int>(left / 1000);
  // For 3,725,900 milliseconds left, seconds is 3725, which gives 1h, 2m and 5s. Hours don't roll
  // over into days, so two days read 48h.
  const int hours = seconds / 3600;
  hoursText_->setText(std::to_string(hours) + "h");
  minutesText_->setText(std::to_string(seconds / 60 % 60) + "m");
  secondsText_->setText(std::to_string(seconds % 60) + "s");
  updateTextPositions(hours);
  return true;
}

void OfferCountdownTimer::handleTimeUp() {
  // updateTime() may be called again after the end, and the hidden state is what keeps
  // timerCompleted from being sent a second time. A timer hidden before its deadline therefore
  // announces nothing either.
  if (!visible()) return;
  timerCompleted.dispatch();
  setVisible(false);
}

}  // namespace tarso

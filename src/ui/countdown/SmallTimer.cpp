/*
 * Builds two boxes that end at the same right edge and shows one at a time: the running time, or a
 * word once it is over. init() goes through the base class's building steps, so the holders exist
 * before boxes, icon and texts are put into them, and update() then only switches between the two.
 * While it runs, the base class reaches this one through updateTextPositions() and handleTimeUp().
 */
#include "ui/countdown/SmallTimer.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Colours.h"
#include "engine/base/Time.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"

namespace tarso {

namespace {

/// This edition counts on ink, the others on the paper of their rows.
bool countsOnInk() { return AppConfig::APP_TYPE == CommonConfig::KT; }

void addTimerBox(engine::Sprite& holder, const char* symbol, double width) {
  const auto box = holder.addChild(Atlases::mcCommon().createImage(symbol));
  box->setSize(width, SmallTimer::getHeight());
}

}  // namespace

// The deadline is the moment of construction, so no time is left until setDeadline() gives a later
// one.
SmallTimer::SmallTimer() : OfferCountdownTimer(engine::Time::instance().wallMilliseconds()) {}

void SmallTimer::init() {
  OfferCountdownTimer::init();
  update(false);
}

void SmallTimer::initHolders() {
  timerHolder_ = addChild(engine::make<Sprite>());
  finishedHolder_ = addChild(engine::make<Sprite>());
  // 71 - 55 = 16, which brings the right edges of both boxes together.
  finishedHolder_->setX(getWidth() - getCollectWidth());
}

void SmallTimer::drawBg() {
  addTimerBox(*timerHolder_, countsOnInk() ? "buyBg2" : "Box_2", getWidth());
  addTimerBox(*finishedHolder_, "Box_yellow", getCollectWidth());
}

void SmallTimer::drawContent() {
  const auto icon = timerHolder_->addChild(
      Atlases::mcCommon().createImage(countsOnInk() ? "TimerIconInvert" : "TimerIcon"));
  icon->setPosition(5, (getHeight() - icon->height()) / 2);
  hoursText_ = addUnit(*timerHolder_, {TEXT_X_1, 2, 25, 28}, "23h");
  minutesText_ = addUnit(*timerHolder_, {TEXT_X_2, 2, 25, 28}, "55m");
  // Has the place of the minutes for now; updateTextPositions() moves the minutes away when the
  // seconds show.
  secondsText_ = addUnit(*timerHolder_, {TEXT_X_2, 2, 25, 28}, "55s");
  secondsText_->setVisible(false);

  const double margin = 3;
  const auto word = finishedHolder_->addChild(engine::make<engine::TextField>(
      getCollectWidth() - 2 * margin, 28, getFinishedText(),
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL, Colours::BLACK)));
  word->setPosition(margin, 2);
  word->setWrapping(false);
  word->setShrinking(true);
}

engine::Colour SmallTimer::getTextColour() const {
  return countsOnInk() ? Colours::WHITE : OfferCountdownTimer::getTextColour();
}

// Two units fit at a time. With 3 hours left, the hours stand at 15 and the minutes at 42; with
// none, the minutes move to 17 and the seconds take 42.
void SmallTimer::updateTextPositions(int hours) {
  hoursText_->setVisible(hours > 0);
  secondsText_->setVisible(hours == 0);
  minutesText_->setX(hours > 0 ? TEXT_X_2 : TEXT_X_3);
}

// The box is switched after the listeners have run, so the finished one shows even if a listener
// has called update(false).
void SmallTimer::handleTimeUp() {
  timerCompleted.dispatch();
  update(true);
}

void SmallTimer::update(bool showFinished) {
  finishedHolder_->setVisible(showFinished);
  timerHolder_->setVisible(!showFinished);
  if (!showFinished) showTimeLeft();
}

}  // namespace tarso

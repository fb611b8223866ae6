/*
 * Puts a single shared countdown on the stage and reads the advert deadline again every five
 * seconds, so that a changed date shows up within that time. Each reading sets the deadline before
 * update() is told whether it has passed.
 */
#include "ui/countdown/DebugAdTimer.h"

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/Timers.h"
#include "engine/display/Stage.h"
#include "models/economy/VideoAdsModel.h"
#include "ui/GlobalLayers.h"

namespace tarso {

DebugAdTimer& DebugAdTimer::instance() { return engine::service<DebugAdTimer>(); }

void DebugAdTimer::show() {
  DebugAdTimer& timer = instance();
  GlobalLayers::instance().dialogHolder->stage()->addChild(engine::share(&timer));
  timer.setPosition(Dimentions::GAME_WIDTH - getWidth(), Dimentions::GAME_HEIGHT - getHeight());
}

void DebugAdTimer::init() {
  SmallTimer::init();
  setTouchable(false);
  engine::Timers::instance().every(UPDATE_PERIOD, this, &DebugAdTimer::readDeadline);
  // Without this the first deadline would come only after a full period.
  readDeadline();
}

void DebugAdTimer::readDeadline() {
  const double deadline = VideoAdsModel::instance().getTimoutDate();
  setDeadline(deadline);
  update(deadline < engine::Time::instance().wallMilliseconds());
}

}  // namespace tarso

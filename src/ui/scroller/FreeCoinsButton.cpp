/*
 * Offers free coins with a countdown where the right-hand side is drawn. refresh compares the
 * clock with the date of the next collection and passes the result to the countdown and the badge.
 * It runs when the countdown is drawn, when it completes, and when the owner calls it after a
 * collection.
 */
#include "ui/scroller/FreeCoinsButton.h"

#include <cmath>

#include "engine/base/Time.h"
#include "models/economy/SoftCurrency.h"
#include "ui/countdown/FreeCoinsCountdownTimer.h"

namespace tarso {

FreeCoinsButton::FreeCoinsButton()
    : IAPScrollerButton({.label1 = "FREE COINS",
                         .reward = SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_FREE),
                         .iconName = "IconCoin_micro"}) {}

void FreeCoinsButton::drawRightHandSide() {
  countdown_ = addChild(engine::make<FreeCoinsCountdownTimer>());
  countdown_->setPosition(getWidth() - FreeCoinsCountdownTimer::getWidth() - PRICE_FROM_RIGHT,
                          std::floor((HEIGHT - FreeCoinsCountdownTimer::getHeight()) / 2));
  // The button turns to its ready state by itself when the time is up.
  countdown_->timerCompleted.add(this, &FreeCoinsButton::refresh);
  refresh();
}

void FreeCoinsButton::refresh() {
  const double next = SoftCurrency::instance().getDateForNextFreeCoinCollection();
  // Strictly later: at the very millisecond of the date the coins are not ready yet.
  readyToCollect_ = engine::Time::instance().wallMilliseconds() > next;
  if (!countdown_) return;  // it is drawn with what holds then
  countdown_->refreshWithDate(next);
  countdown_->update(readyToCollect_);
  showNotificationBadge(readyToCollect_);
}

}  // namespace tarso

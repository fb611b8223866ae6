/*
 * Shows the coin balance and, if asked for, an adverts counter to its left, and keeps the balance
 * right when coins fly in or are spent meanwhile. The signal of StoreCoins enters through the base
 * class, which calls back here to set a total, add what has landed or settle the end of a flight.
 * The coins counter grows from x 0 and the adverts counter lies at a negative x, so changes of
 * width are passed on for the header to lay itself out again.
 */
#include "ui/header/HeaderCurrencyViewCoinsAds.h"

#include "persistance/StoreCoins.h"
#include "ports/Dialogs.h"
#include "resources/Atlases.h"
#include "sound/Sounds.h"
#include "ui/ButtonWrapper3.h"
#include "ui/CounterViewAds.h"
#include "ui/CounterViewCoins.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {
constexpr double RIGHT_PADDING = 8;
constexpr double PADDING_BETWEEN = 4;
}  // namespace

void HeaderCurrencyViewCoinsAds::initView() {
  coinsCounterView_ = addChild(engine::make<CounterViewCoins>());
  coinsCounterView_->onResizedSignal.add(this, [this] { onResizedSignal.dispatch(); });
  if (includeAdsCounter_) {
    adsCounterView_ = addChild(engine::make<CounterViewAds>());
    adsCounterView_->onResizedSignal.add(this, &HeaderCurrencyViewCoinsAds::placeAdsCounter);
    placeAdsCounter();
  }
  const auto button = UIFactory::createInvisButton(105, 25);
  button->released.add(this, &HeaderCurrencyViewCoinsAds::onCounterPressed);
  button->firstFingerOnly = true;
  invisibleButton_ = addChild(button->display());
  // Reaches from -50 to 55, and so beyond the left end, where the base class's button stops.
  invisibleButton_->setPosition(-50, -5);
}

void HeaderCurrencyViewCoinsAds::placeAdsCounter() {
  // Anchored by its right edge: a width of 40 gives an x of -44, and getOverhang() then returns
  // 44.
  adsCounterView_->setX(-adsCounterView_->getWidth() - PADDING_BETWEEN);
  onResizedSignal.dispatch();
}

void HeaderCurrencyViewCoinsAds::listenForDataUpdates() {
  StoreCoins::instance().coinsUpdateSignal.add(this,
                                               &HeaderCurrencyViewCoinsAds::handleCurrecnyUpdate);
}

double HeaderCurrencyViewCoinsAds::getWidth() const {
  return coinsCounterView_->getWidth() + RIGHT_PADDING;
}

double HeaderCurrencyViewCoinsAds::getOverhang() const {
  return adsCounterView_ && adsCounterView_->visible() ? -adsCounterView_->x() : 0;
}

double HeaderCurrencyViewCoinsAds::getHeight() const { return coinsCounterView_->height(); }

void HeaderCurrencyViewCoinsAds::setHeight(double height) {
  HeaderCurrencyView::setHeight(height);
  coinsCounterView_->setY((height - coinsCounterView_->getHeight()) / 2);
  invisibleButton_->setY(coinsCounterView_->y() - 5);
  if (adsCounterView_) adsCounterView_->setY((height - adsCounterView_->height()) / 2);
}

void HeaderCurrencyViewCoinsAds::refreshViewFromData() {
  showTotal(StoreCoins::instance().getCoins());
}

/// What still flies is counted when it lands.
void HeaderCurrencyViewCoinsAds::showTotal(int coins) {
  // With 150 owned and 50 of them in flight it shows 100. Spending can take the balance below what
  // still flies, hence the floor of 0.
  coinsCounterView_->setText(std::to_string(std::max(coins - itemsInFlight(), 0)));
}

void HeaderCurrencyViewCoinsAds::updateDisplayedValue(int items) {
  showTotal(items);
  coinsCounterView_->onResize();
}

void HeaderCurrencyViewCoinsAds::incrementDisplayedValue(int byAmount) {
  coinsCounterView_->incrementDisplayedValue(byAmount);
}

/// Coins may have been spent during the flight, so what landed does not add up to the balance.
void HeaderCurrencyViewCoinsAds::handleFinalCoinHit() {
  // Nothing is in flight by now, so the full balance shows, and the counter is resized before
  // finalCoinHit goes out.
  updateDisplayedValue(StoreCoins::instance().getCoins());
  finalCoinHit.dispatch();
}

void HeaderCurrencyViewCoinsAds::onCounterPressed() {
  if (opensStoreView_) {
    Sounds::playSound(Sounds::FORWARD);
    handleCurrencyViewPress();
  } else {
    Sounds::playSound(Sounds::BACK);
    Dialogs::instance().closeAnyScreenPopups();
  }
}

void HeaderCurrencyViewCoinsAds::handleCurrencyViewPress() {
  Dialogs::instance().showGetCurrencyScreen();
  storeOpenedSignal.dispatch();
}

std::shared_ptr<engine::DisplayObject> HeaderCurrencyViewCoinsAds::getCoinGraphic() const {
  const auto coin = Atlases::mcCommon().createImage("CoinLarge");
  // With the pivot in its middle the coin spins and shrinks about that point, and lands with it on
  // the destination.
  coin->setPivot(coin->width() / 2, coin->height() / 2);
  return coin;
}

/// The coin at the counter's left end.
engine::Point HeaderCurrencyViewCoinsAds::getBesierDestination() const {
  return coinsCounterView_->position() + engine::Point{5, coinsCounterView_->height() / 2};
}

double HeaderCurrencyViewCoinsAds::getStagger(int itemsToAdd) const {
  // Counts coins, not pictures: 600 coins fly as 120 pictures 0.02 seconds apart, so the last one
  // starts 2.38 seconds after the first.
  if (itemsToAdd > 100) return 0.02;
  return itemsToAdd >= 20 ? 0.1 : 0.2;
}

}  // namespace tarso

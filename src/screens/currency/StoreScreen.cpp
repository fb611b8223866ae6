/*
 * Fills the coin screen with two sections: ways to get coins, and days without adverts to spend
 * them on. A press for free coins leads to collect() by way of the VIP bonus, a video offer or the
 * plain reward. A purchase goes through askToBuy(), a dialog and buy(), and the balance is checked
 * both before the question and before the payment. provide() has to run before PopupManager can
 * open this screen.
 */
#include "screens/currency/StoreScreen.h"

#include "appearance/Colours.h"
#include "engine/controls/ListArranger.h"
#include "engine/motion/AnimationClock.h"
#include "models/economy/SoftCurrency.h"
#include "models/economy/VideoAdsModel.h"
#include "persistance/StoreCoins.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/upsell/GetCurrencyProcessor_Classic.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderCurrencyView.h"
#include "ui/header/HeaderViewStoreScreen.h"
#include "ui/scroller/FreeCoinsButton.h"
#include "ui/scroller/HeaderScrollerButton.h"
#include "ui/scroller/IAPAdsScrollerButton.h"
#include "ui/scroller/PackMenuSpacer.h"

namespace tarso {

using engine::make;
using Keys = SoftCurrencyKeys;

namespace {
constexpr double ROOM_AT_THE_END = 100;
}

StoreScreen::~StoreScreen() = default;

void StoreScreen::provide() {
  // Each call makes a new screen. The listeners capture nothing and go through PopupManager's
  // instance, so they hold no reference to the screen.
  PopupManager::instance().makeGetCurrencyScreen = [] {
    const auto screen = make<StoreScreen>();
    screen->backSignal.add([] { PopupManager::instance().closeGetCurrencyScreen(); });
    screen->finsihedRewardingSignal.add(
        [] { PopupManager::instance().onGetCurrencyScreenFinish.dispatch(); });
    return screen;
  };
}

std::shared_ptr<HeaderView> StoreScreen::createHeader() const {
  return make<HeaderViewStoreScreen>();
}

void StoreScreen::addItems() {
  addHeading("GET MORE COINS", "BoxYellow", Colours::BLACK);
  addFreeCoins();
  addPageRewards();
  addHeading("GO AD FREE!", "BoxBlue", Colours::WHITE);
  // The price and the number of days come from SoftCurrency while the label is fixed text, so
  // other days there need another label here.
  addDaysWithoutAds("1 DAY NO ADS", SoftCurrency::getVal(Keys::CURRENCY_COST_ADS_OFF_01),
                    SoftCurrency::getVal(Keys::CURRENCY_REWARD_ADS_OFF_01));
  addDaysWithoutAds("7 DAYS NO ADS", SoftCurrency::getVal(Keys::CURRENCY_COST_ADS_OFF_07),
                    SoftCurrency::getVal(Keys::CURRENCY_REWARD_ADS_OFF_07));
  list().add(make<PackMenuSpacer>(ROOM_AT_THE_END));
  // Comes after the last row, so that the size takes in all of them and the spacer too.
  updateListSize();
}

void StoreScreen::addHeading(const std::string& text, const std::string& symbol,
                             engine::Colour textColour) {
  list().add(make<HeaderScrollerButton>(text, symbol, textColour));
}

void StoreScreen::addFreeCoins() {
  freeCoins_ = make<FreeCoinsButton>();
  freeCoins_->triggered.add(this, &StoreScreen::handleFreeCoinsPress);
  list().add(freeCoins_);
}

void StoreScreen::handleFreeCoinsPress() {
  // The row stays in the list while it is not ready, so a press then is answered with a sound
  // alone.
  if (!freeCoins_->readyToCollect()) return Sounds::playSound(Sounds::REFUSAL);
  if (VideoAdsModel::instance().noAdsVIP()) return collectForVIP();
  const int coins = SoftCurrency::getVal(Keys::CURRENCY_REWARD_FREE);
  // The offer can pay one of two amounts: with a reward of 50, one callback collects 50 and the
  // other 100. If no offer is made, the 50 are collected at once, so the press still pays.
  const bool isOffered = PopupManager::instance().showFreeCoinVideoUpsell(
      {}, {this, &StoreScreen::collect, coins}, {this, &StoreScreen::collect, 2 * coins});
  if (!isOffered) collect(coins);
}

void StoreScreen::collect(int coins) {
  Sounds::playSound(Sounds::SUCCESS);
  // In the row's own coordinates, which toGlobal() turns into the place that collectFreeCoins() is
  // given.
  const engine::Point middleOfReward = {freeCoins_->getRewardWidth() / 2,
                                        freeCoins_->getHeight() / 2};
  SoftCurrency::instance().collectFreeCoins(coins, freeCoins_->toGlobal(middleOfReward));
  freeCoins_->refresh();
}

void StoreScreen::collectForVIP() {
  collect(SoftCurrency::getVal(Keys::CURRENCY_REWARD_FREE));
  // While this is set askToBuy() does nothing, so no purchase dialog comes between the coins'
  // animation and the bonus.
  PopupManager::instance().pendingVIPBonus = true;
  // Once only: later coin animations must not bring the bonus again.
  header()->currencyView()->currencyAnimationFinishedSignal.addOnce(
      this, [] { PopupManager::instance().showVIPBonus(); });
}

void StoreScreen::addDaysWithoutAds(const std::string& label, int coinCost, int days) {
  const auto row = make<IAPAdsScrollerButton>(IAPScrollerButton::Offer{
      .label1 = label, .reward = days, .iconName = "IconCalendar", .coinCost = coinCost});
  row->triggered.add(this, &StoreScreen::askToBuy, coinCost, days);
  list().add(row);
}

bool StoreScreen::checkCoins(int coinCost) {
  if (StoreCoins::instance().enoughCoins(coinCost)) return true;
  // The player is told here, so a caller need only stop on false.
  PopupManager::instance().showDialog("NOT ENOUGH COINS", "", ButtonData::OK(),
                                      [](int) { Sounds::playSound(Sounds::FORWARD); },
                                      {.tapOutsideDefaultsToFirstButton = true});
  return false;
}

void StoreScreen::askToBuy(int coinCost, int days) {
  PopupManager& popups = PopupManager::instance();
  if (popups.pendingVIPBonus) return;
  Sounds::playSound(Sounds::FORWARD);
  if (!checkCoins(coinCost)) return;
  // 1 gives "1 DAY" and 7 gives "7 DAYS".
  const std::string what = days == 1 ? "1 DAY" : std::to_string(days) + " DAYS";
  popups.showDialog("", "Get " + what + " NO ADS for " + std::to_string(coinCost) + " coins?",
                    ButtonData::CANCEL_OK(),
                    {this, [this, coinCost, days](int button) {
                       // Button 0 is cancel: it makes a sound and nothing is bought.
                       if (button == 0) return Sounds::playSound(Sounds::FORWARD);
                       // When the dialog has gone: it would take along what the player is told.
                       engine::delay(0, this, [coinCost, days] { buy(coinCost, days); });
                     }});
}

/// Another phone's purchase may have arrived since the player was asked.
void StoreScreen::buy(int coinCost, int days) {
  if (!checkCoins(coinCost)) return;
  // Reached only when checkCoins() has just found enough; the days are given after the coins are
  // taken.
  StoreCoins::instance().spendCoins(coinCost);
  GetCurrencyProcessor_Classic::earnAdOffDays(days);
  Sounds::playSound(Sounds::SUCCESS);
}

}  // namespace tarso

/*
 * Gives a coin screen its ground, header, way back and rows that pay for visiting a page. A
 * subclass supplies the header and decides whether to call addPageRewards(). The header's button,
 * the hardware key and the back gesture meet in goBack(), which leaves the closing to the listener
 * of backSignal. The end of the header's coin animation is passed on as finsihedRewardingSignal.
 */
#include "screens/currency/GetCurrencyScreen.h"

#include "engine/base/Json.h"
#include "engine/controls/ListArranger.h"
#include "external/ConnectionChecker.h"
#include "external/WebExits.h"
#include "models/economy/SoftCurrency.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"
#include "ui/MenuGround.h"
#include "ui/header/HeaderCurrencyView.h"
#include "ui/header/HeaderView.h"
#include "ui/scroller/IAPScrollerButton.h"

namespace tarso {

using engine::make;

struct GetCurrencyScreen::PageReward {
  const char* label;
  const char* icon;
  SoftCurrencyKeys coins;
  // A pointer to a member of WebExits, called on its instance in earn().
  void (WebExits::*open)();
  const char* seenFlag;  // which the visit sets
};

GetCurrencyScreen::~GetCurrencyScreen() = default;

void GetCurrencyScreen::draw() {
  addChild(make<MenuGround>())->setTouchable(true);  // the screen below it is still there
  ScrollingScreen::draw();
}

void GetCurrencyScreen::initHeader() {
  header_ = addChild(createHeader());
  header_->hideWhenShowingPopups();
  header_->buttonPressed.add(this, &GetCurrencyScreen::goBack);
  // Used unchecked, so createHeader() must return a header that has a currency view.
  header_->currencyView()->currencyAnimationFinishedSignal.add(
      this, [this] { finsihedRewardingSignal.dispatch(); });
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>(this, &GetCurrencyScreen::goBack));
}

double GetCurrencyScreen::getContentWidth() const { return IAPScrollerButton::WIDTH; }

void GetCurrencyScreen::goBack() {
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch();
}

void GetCurrencyScreen::destroy() {
  // It was not added as a child, so it is ended by hand; initHeader() must have run before.
  backHandler_->destroy();
  ScrollingScreen::destroy();
}

void GetCurrencyScreen::addPageRewards() {
  using Keys = SoftCurrencyKeys;
  // Static, because the rows' listeners keep a reference to their entry after this method has
  // returned.
  static constexpr PageReward REWARDS[] = {
      {"JOIN MAILING LIST", "IconCoin_mini", Keys::CURRENCY_REWARD_SUBSCRIBE,
       &WebExits::gotoMailingListSignupPage, UserExtras::DONT_SHOW_MAILINGLIST},
      {"LIKE ON FACEBOOK", "IconCoin_micro", Keys::CURRENCY_REWARD_FACEBOOK,
       &WebExits::gotoFacebookPage, UserExtras::DONT_SHOW_FACEBOOK_LIKE},
      {"FOLLOW ON TWITTER", "IconCoin_micro", Keys::CURRENCY_REWARD_TWITTER,
       &WebExits::gotoTwitterPage, UserExtras::DONT_SHOW_TWITTER_FOLLOW}};
  for (const PageReward& reward : REWARDS) addPageReward(reward);
}

void GetCurrencyScreen::addPageReward(const PageReward& reward) {
  // Any number but 0 means that the page was visited, and the row is left out.
  if (engine::toNumber(UserData::extras().getExtraData(reward.seenFlag)) != 0) return;
  const auto row =
      make<IAPScrollerButton>(IAPScrollerButton::Offer{.label1 = reward.label,
                                                       .reward = SoftCurrency::getVal(reward.coins),
                                                       .iconName = reward.icon});
  // The row is captured as a plain pointer: a shared one, held by the row's own signal, would keep
  // the row alive.
  row->triggered.add(this, [this, &reward, row = row.get()] { earn(reward, *row); });
  list().add(row);
}

void GetCurrencyScreen::earn(const PageReward& reward, const ScrollerButton& row) {
  Sounds::playSound(Sounds::FORWARD);
  // Without a connection nothing is paid and the row stays for another try.
  if (!ConnectionChecker::instance().checkInternetConnection()) {
    return PopupManager::instance().showInternetFailureDialog();
  }
  // The row is not used after this, since the list may have held the last reference to it. The
  // reward is an entry of the static table and stays valid.
  list().remove(&row);
  updateListSize();
  optimizeScrolling();
  (WebExits::instance().*reward.open)();
  SoftCurrency::instance().earn(SoftCurrency::getVal(reward.coins));
}

}  // namespace tarso

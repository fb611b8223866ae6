#include "screens/dialogs/upsell/ClassicRemoveAdsDialog.h"

#include <utility>

#include "engine/motion/AnimationClock.h"
#include "persistance/StoreCoins.h"
#include "screens/dialogs/upsell/GetCurrencyProcessor_Classic.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderViewUpsell.h"
#include "ui/scroller/IAPAdsScrollerButton.h"

namespace tarso {

namespace {
constexpr double QUIET_SECONDS = 1;
}  // namespace

void ClassicRemoveAdsDialog::init() {
  OfferNoThanksDialog::init();
  lastPress_ = engine::AnimationClock::stage().seconds();
  const auto header = addChild(engine::make<HeaderViewUpsell>("More Offers"));
  header->buttonPressed.add(this, [this] { noThanksSignal.dispatch(); });
}

void ClassicRemoveAdsDialog::drawButtons(const ButtonData::List& /*buttons*/) {
  addRow(engine::make<IAPAdsScrollerButton>(IAPScrollerButton::Offer{
             .label1 = days_ == 1 ? "1 DAY NO ADS" : std::to_string(days_) + " DAYS NO ADS",
             .reward = days_,
             .iconName = "IconCalendar",
             .small = true,
             .coinCost = coinCost_}),
         engine::Callback<>(this, &ClassicRemoveAdsDialog::handleRowPress));
}

void ClassicRemoveAdsDialog::handleRowPress() {
  const double before = std::exchange(lastPress_, engine::AnimationClock::stage().seconds());
  if (lastPress_ - before >= QUIET_SECONDS) buy();
}

void ClassicRemoveAdsDialog::buy() {
  StoreCoins& coins = StoreCoins::instance();
  if (!coins.enoughCoins(coinCost_)) return Sounds::playSound(Sounds::REFUSAL);
  coins.spendCoins(coinCost_);
  GetCurrencyProcessor_Classic::earnAdOffDays(days_);
  Sounds::playSound(Sounds::SUCCESS);
  completeSignal.dispatch();
}

}  // namespace tarso

#include "screens/dialogs/upsell/FreeCoinsVideoUpsellDialog.h"

#include "models/economy/SoftCurrency.h"
#include "ui/scroller/IAPScrollerButton.h"

namespace tarso {

void FreeCoinsVideoUpsellDialog::drawButtons(const ButtonData::List& /*buttons*/) {
  const int coins = SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_FREE);
  addRow(engine::make<IAPScrollerButton>(IAPScrollerButton::Offer{
             .label1 = "COLLECT", .reward = coins, .iconName = "IconCoin_micro", .small = true}),
         engine::Callback<>(this, [this] { altOkSignal.dispatch(); }));
  addRow(engine::make<IAPScrollerButton>(IAPScrollerButton::Offer{.label1 = "COLLECT DOUBLE",
                                                                  .reward = 2 * coins,
                                                                  .iconName = "IconCoin_mini",
                                                                  .small = true,
                                                                  .useVideoIcon = true}),
         engine::Callback<>(this, [this] { okSignal.dispatch(); }));
}

}  // namespace tarso

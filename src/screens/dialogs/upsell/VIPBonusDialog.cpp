#include "screens/dialogs/upsell/VIPBonusDialog.h"

#include "models/economy/SoftCurrency.h"
#include "ui/scroller/IAPScrollerButton.h"

namespace tarso {

void VIPBonusDialog::drawButtons(const ButtonData::List& /*buttons*/) {
  constexpr double MARGIN = 45;  // before the label
  const auto row = engine::make<IAPScrollerButton>(IAPScrollerButton::Offer{
      .label1 = "COLLECT",
      .reward = SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_VIP_BONUS),
      .iconName = "IconCoin_micro",
      .small = true});
  row->sidePadding = MARGIN;
  addRow(row, engine::Callback<>(this, [this] { collectSignal.dispatch(); }));
}

}  // namespace tarso

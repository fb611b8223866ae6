#include "screens/dialogs/upsell/CoinsForBonusPlayDialog.h"

#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"

namespace tarso {

namespace {

ButtonData::List pricedButton() {
  const auto button = ButtonData::fromLabel(Lang::t("CTA_PLAY_ANOTHER"));
  button->coinValue = SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_COST_ANOTHER_SHUFFLE);
  return {button};
}

}  // namespace

CoinsForBonusPlayDialog::CoinsForBonusPlayDialog()
    : OfferNoThanksDialog(Lang::t("PP_OFFER_COINS_FOR_SHUFFLE_TITLE"),
                          Lang::t("PP_OFFER_COINS_FOR_SHUFFLE_BODY"), pricedButton()) {}

}  // namespace tarso

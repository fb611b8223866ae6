#include "screens/dialogs/upsell/VideoForBonusCoinsDialog.h"

#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"

namespace tarso {

namespace {

bool paysCoins() { return SoftCurrency::instance().usesConsumableCurrency(); }

std::string coinsText() {
  const int coins = SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_VIDEO);
  return "Watch an ad for " + std::to_string(coins) + " coins.";
}

ButtonData::List collectButton() {
  const auto button =
      ButtonData::fromLabel(paysCoins() ? "COLLECT" : Lang::t("CTA_GET_BONUS_PIECES"));
  button->iconName = "IconVideo";
  return {button};
}

}  // namespace

VideoForBonusCoinsDialog::VideoForBonusCoinsDialog()
    : OfferNoThanksDialog(paysCoins() ? "GET MORE COINS" : Lang::t("TITLE_GET_BONUS_PIECES"),
                          paysCoins() ? coinsText() : Lang::t("TUTORIAL_PIECES"), collectButton()) {
}

}  // namespace tarso

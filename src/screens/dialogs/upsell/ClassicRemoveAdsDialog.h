#pragma once

#include "screens/dialogs/OfferNoThanksDialog.h"

namespace tarso {

/// Days without adverts for coins. It stays open when the player can't pay; his counters above it
/// lead to more coins.
class ClassicRemoveAdsDialog : public OfferNoThanksDialog {
 public:
  ClassicRemoveAdsDialog(int coinCost, int days)
      : OfferNoThanksDialog("GO AD FREE!", "Remove ads between puzzles.", {}, false, "No thanks"),
        coinCost_(coinCost),
        days_(days) {}

 protected:
  void init() override;
  void drawButtons(const ButtonData::List& buttons) override;

 private:
  void buy();

  const int coinCost_;
  const int days_;
};

}  // namespace tarso

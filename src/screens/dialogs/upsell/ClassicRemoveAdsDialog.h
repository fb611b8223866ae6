#pragma once

#include "screens/dialogs/OfferNoThanksDialog.h"

namespace tarso {

/// Days without adverts for coins. It stays open when the player can't pay; his counters above it
/// lead to more coins.
///
/// It comes up under a finger that may still be tapping an advert away, so its row sells only after
/// a second in which nobody pressed it.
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
  void handleRowPress();
  void buy();

  const int coinCost_;
  const int days_;
  double lastPress_ = 0;  // or when it came up, by the stage's clock
};

}  // namespace tarso

#pragma once

#include "screens/dialogs/OfferNoThanksDialog.h"

namespace tarso {

/// The free coins, or (okSignal) twice as many for a video. Only its own choices close it.
class FreeCoinsVideoUpsellDialog : public OfferNoThanksDialog {
 public:
  FreeCoinsVideoUpsellDialog()
      : OfferNoThanksDialog("DOUBLE COINS", "Watch an ad to get more coins?", {}, false, "Cancel") {
  }

 protected:
  void drawButtons(const ButtonData::List& buttons) override;
};

}  // namespace tarso

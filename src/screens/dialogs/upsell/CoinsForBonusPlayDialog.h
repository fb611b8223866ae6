#pragma once

#include "screens/dialogs/OfferNoThanksDialog.h"

namespace tarso {

/// One more daily shuffle for coins.
class CoinsForBonusPlayDialog : public OfferNoThanksDialog {
 public:
  CoinsForBonusPlayDialog();
};

}  // namespace tarso

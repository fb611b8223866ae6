#pragma once

#include "screens/dialogs/OfferNoThanksDialog.h"

namespace tarso {

/// Coins for a video; in the jigsaw edition golden pieces.
class VideoForBonusCoinsDialog : public OfferNoThanksDialog {
 public:
  VideoForBonusCoinsDialog();
};

}  // namespace tarso

#pragma once

#include "screens/dialogs/OfferNoThanksDialog.h"

namespace tarso {

/// One more daily shuffle for a video, or for nothing where the player is free of adverts.
class VideoForBonusPlayDialog : public OfferNoThanksDialog {
 public:
  VideoForBonusPlayDialog();
};

}  // namespace tarso

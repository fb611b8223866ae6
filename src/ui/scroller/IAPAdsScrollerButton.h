#pragma once

#include "ui/scroller/IAPScrollerButton.h"

namespace tarso {

/// Days without adverts, whose number stands on a calendar.
class IAPAdsScrollerButton : public IAPScrollerButton {
 public:
  using IAPScrollerButton::IAPScrollerButton;

 protected:
  void drawRewardLabel() override;
};

}  // namespace tarso

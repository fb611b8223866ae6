/*
 * Defines a header with a fixed title and a solid bar that stays in place under a popup. The copy
 * above the popup has both counters as well, but no back button.
 */
#pragma once

#include "ui/header/HeaderView.h"

namespace tarso {

/// Above the coins screen, which a tap on the counters closes.
class HeaderViewStoreScreen : public HeaderView {
 public:
  HeaderViewStoreScreen()
      : HeaderView({.text = "STORE",
                    .includeCoinsCounter = true,
                    .includeAdsCounter = true,
                    .opensStoreView = false}) {}

  std::shared_ptr<HeaderView> cloneForPopop() const override {
    const auto copy = engine::make<HeaderViewStoreScreen>();
    // Replaces the 1 from getBgAlpha with 0.1, as the solid bar below is still seen.
    copy->setBgAlpha(FAINT);
    copy->hideBackButton();
    return copy;
  }

 protected:
  double getBgAlpha() const override { return 1; }
  bool keepsBgUnderPopup() const override { return true; }
};

}  // namespace tarso

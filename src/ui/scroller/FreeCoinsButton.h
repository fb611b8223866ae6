#pragma once

#include "ui/scroller/IAPScrollerButton.h"

namespace tarso {

class FreeCoinsCountdownTimer;

/// The free coins: counts down to the next ones, or invites to collect them.
class FreeCoinsButton : public IAPScrollerButton {
 public:
  FreeCoinsButton();

  bool readyToCollect() const { return readyToCollect_; }
  /// To be called after they were collected.
  void refresh();

 protected:
  bool shouldDrawHeader() const override { return false; }
  void drawRightHandSide() override;

 private:
  std::shared_ptr<FreeCoinsCountdownTimer> countdown_;
  bool readyToCollect_ = false;
};

}  // namespace tarso

#pragma once

#include "game/hints/HintSystemJigsaw.h"

namespace tarso {

/// Of the jigsaw edition, where hints cost no coins: a token pays, or a video, and for beginners
/// they are free.
class HintSystemJigsaw_MQ : public HintSystemJigsaw {
 public:
  using HintSystemJigsaw::HintSystemJigsaw;

 protected:
  bool shouldShowHintButtonWithoutVideo() const override;
  bool shouldShowFreeHintButton() const override;
  bool shouldEnterFreeHintAsFade() const override { return false; }
  bool allowFreeHintWithoutVideo() const override;
  bool canShowHintButtonNow() const override;

  /// Asks first.
  void handleHintPress() override;
  std::shared_ptr<HintMenu> createHintMenu() override;

 private:
  void onConfirmed(int button, int tokens);
};

}  // namespace tarso

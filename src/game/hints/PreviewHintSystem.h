#pragma once

#include "game/hints/HintSystem.h"

namespace tarso {

/// Beside a finished puzzle that the player looks at once more: it can be shared, if a player made
/// it.
class PreviewHintSystem : public HintSystem {
 public:
  using HintSystem::HintSystem;

  void onResize() override;

 protected:
  void initButtons() override;
  bool shouldShowShareButton() const override;
};

}  // namespace tarso

#pragma once

#include "game/tutorial/Tutorial.h"

namespace tarso {

struct GameMode;

/// Of the jigsaw edition, which also tells how each way to play a jigsaw goes.
class Tutorial_MQ : public Tutorial {
 public:
  std::shared_ptr<TutorialToolTip> createCurrencyTooltip() override;
  std::shared_ptr<TutorialToolTip> createGameStartTooltip(const GameInitData& launch) override;
  bool shouldShowHintButtonsAtStart(const GameInitData& launch) override;

 private:
  static bool isHintLevel(const GameInitData& launch);
  static bool needsInstructions(const GameInitData& launch);
  static std::shared_ptr<TutorialToolTip> createInstructions(const std::string& modeType);
  static std::shared_ptr<TutorialToolTip> createEdgesTooltip(const GameMode& mode);
};

}  // namespace tarso

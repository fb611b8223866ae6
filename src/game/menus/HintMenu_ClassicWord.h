#pragma once

#include "engine/geometry/Point.h"
#include "game/hints/HintStatus.h"
#include "game/menus/HintMenu.h"

namespace tarso {

/// The hints of word puzzles.
class HintMenu_ClassicWord : public HintMenu {
 public:
  HintMenu_ClassicWord(const GameInitData& launch, const HintStatusWord& status)
      : HintMenu(launch), status_(status) {}

  engine::Signal<> askAFriendSignal;
  engine::Signal<> revealWordFreeSignal;     ///< one piece, for which an advert is to pay
  engine::Signal<> revealWordPartialSignal;  ///< one piece
  engine::Signal<> revealWordSignal;
  engine::Signal<engine::Point> revealClueSignal;  ///< where the finger came down, on the stage

 protected:
  void init() override;
  void initSocialButtons() override;
  void initFreeHint() override;
  void initTypesSpecificButtons() override;

 private:
  bool shouldShowAskFriendButton() const;

  const HintStatusWord status_;
  engine::Point fingerTouchPoint_ = {100, 100};
};

}  // namespace tarso

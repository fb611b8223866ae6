#pragma once

#include "game/hints/HintStatus.h"
#include "game/menus/HintMenu.h"

namespace tarso {

/// The one hint of a jigsaw in the word editions: which pieces lie at its edge.
class HintMenu_ClassicJigsaw : public HintMenu {
 public:
  HintMenu_ClassicJigsaw(const GameInitData& launch, const HintStatusJigsaw& status)
      : HintMenu(launch), status_(status) {}

  engine::Signal<> revealEdgesVideoSignal;  ///< an advert is to pay
  engine::Signal<> revealEdgesSignal;

 protected:
  void initFreeHint() override;
  void initTypesSpecificButtons() override;

 private:
  const HintStatusJigsaw status_;
};

}  // namespace tarso

#pragma once

#include "game/menus/HintMenu_ClassicJigsaw.h"

namespace tarso {

/// The same of the jigsaw edition: for nothing, for a token or for a video, whichever comes first.
class HintMenu_MQ : public HintMenu_ClassicJigsaw {
 public:
  using HintMenu_ClassicJigsaw::HintMenu_ClassicJigsaw;

 protected:
  void initFreeHint() override {}
  void initTypesSpecificButtons() override;
};

}  // namespace tarso

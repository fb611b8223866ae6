#pragma once

#include "appearance/Colours.h"
#include "game/tutorial/TutorialToolTipClassic.h"

namespace tarso {

/// For the word editions' jigsaws: white on blue, which stands out from a picture.
class TutorialToolTipClassicJigsaw : public TutorialToolTipClassic {
 public:
  using TutorialToolTipClassic::TutorialToolTipClassic;

 protected:
  engine::Colour getBgColour() const override { return Colours::UI_BLUE; }
  engine::Colour getTextColour() const override { return Colours::WHITE; }
};

}  // namespace tarso

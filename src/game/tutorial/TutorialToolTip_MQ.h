#pragma once

#include "appearance/Colours.h"
#include "game/tutorial/TutorialToolTip.h"

namespace tarso {

/// The jigsaw edition's look: white on a flat pink box.
class TutorialToolTip_MQ : public TutorialToolTip {
 public:
  using TutorialToolTip::TutorialToolTip;

 protected:
  engine::Colour getBgColour() const override { return Colours::QUIZ_PINK; }
  bool shouldShowFilters() const override { return false; }
};

}  // namespace tarso

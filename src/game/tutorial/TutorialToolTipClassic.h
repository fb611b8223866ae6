#pragma once

#include "game/tutorial/TutorialToolTip.h"

namespace engine {
class Image;
}

namespace tarso {

/// The word editions' look: ink on a flat white box, with a drawn spike.
class TutorialToolTipClassic : public TutorialToolTip {
 public:
  using TutorialToolTip::TutorialToolTip;

 protected:
  void drawSpike() override;
  engine::TextFormat getTitleFormat() const override;
  engine::Colour getTextColour() const override;
  bool shouldShowFilters() const override { return false; }

  virtual double getFontSize() const { return 18; }
  virtual std::shared_ptr<engine::Image> getTipUpAsset() const;
};

}  // namespace tarso

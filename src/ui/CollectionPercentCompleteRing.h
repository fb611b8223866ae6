#pragma once

#include "ui/PercentCompleteRing.h"

namespace tarso {

/// The ring of a collection of packs: it shows its percentage also when it is full.
class CollectionPercentCompleteRing : public PercentCompleteRing {
 public:
  using PercentCompleteRing::PercentCompleteRing;

 protected:
  bool shouldDrawTick() const override { return false; }
  engine::Colour getJuiceColour() const override;
  engine::Colour getBgColour() const override;
  std::optional<engine::Colour> getKeyLineColour() const override;
  void scaleImageToSize(engine::Image& image) const override;
};

}  // namespace tarso

#pragma once

#include "ui/ProgressRing.h"

namespace tarso {

/// The small ring beside the player's level: how many of the next level's pieces he has.
class ProgressRingGolden : public ProgressRing {
 public:
  static constexpr double RING_SIZE = 30;
  static constexpr double RING_SIZE_SMALL = 25;  ///< within heights up to 30

  ProgressRingGolden(double completeness, double heightToCenterWithin,
                     engine::Colour bgColour = 0xFFFFFF, double bgAlpha = 0.2,
                     engine::Colour keylineColour = 0x333333);

  void update(int piecesAvailable, int targetPieces);
  void centerWithin(double height) override;
  double getRingSize() const { return ringSize_; }

 protected:
  std::string getBgGraphicName() const override { return "ProgressRingBg"; }

 private:
  double ringSize_ = RING_SIZE;
};

}  // namespace tarso

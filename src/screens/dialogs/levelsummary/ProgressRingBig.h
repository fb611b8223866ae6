#pragma once

#include "engine/base/Signal.h"
#include "ui/ProgressRing.h"

namespace tarso {

/// The ring around the player's level: how many of the next level's pieces he has. Its zero point
/// is its left upper corner.
class ProgressRingBig : public ProgressRing {
 public:
  static constexpr double RING_SIZE = 140;

  explicit ProgressRingBig(double completeness = 0);

  void update(int piecesAvailable, int targetPieces);

  /// Fills from nothing and begins to shine.
  void buildAndShine();
  engine::Signal<> animationFinished;

  double ringAnimationProgress() const { return ringAnimationProgress_; }
  void setRingAnimationProgress(double progress);

 protected:
  std::string getBgGraphicName() const override { return "Circle"; }
  std::string getKeylineGraphicName() const override { return "Circle"; }
  void createRingContent() override;
  void drawRingFg() override;

 private:
  void shine();
  void spin();

  double ringAnimationProgress_ = 0;
  double speed_ = 0;
  std::shared_ptr<engine::Sprite> raysLayer_;
  std::shared_ptr<engine::Image> rays_;
};

}  // namespace tarso

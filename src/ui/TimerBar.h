#pragma once

#include "engine/display/Quad.h"
#include "engine/display/Sprite.h"

namespace tarso {

/// How much time is left: a bar about the middle of its top edge, which shrinks from both ends and
/// turns from green to red. It glides to what it is told.
class TimerBar : public engine::Sprite {
 public:
  static constexpr double WIDTH = 170;
  static constexpr double HEIGHT = 30;
  static constexpr engine::Colour RED = 0xDE4F51;
  static constexpr engine::Colour GREEN = 0xA5CC5F;

  /// An empty bar keeps a width in the middle, for what lies there.
  explicit TimerBar(double portionFull = 1, double spaceToLeaveInTheMiddle = 0);

  /// 0 to 1; less counts as 0.
  void setPortionFull(double portion);

 protected:
  void init() override;

 private:
  std::shared_ptr<engine::Quad> addLayer(engine::Colour colour);
  void onFrame();

  double portionFull_;
  const double middle_;
  double shownWidth_ = WIDTH;
  std::shared_ptr<engine::Quad> red_;
  std::shared_ptr<engine::Quad> green_;
};

}  // namespace tarso

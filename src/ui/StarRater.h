#pragma once

#include <array>

#include "engine/display/Sprite.h"

namespace engine {
class Quad;
}

namespace tarso {

class StarRaterStar;

/// Five stars on which a finger gives a rating, by a touch or by sliding along them. It ends when
/// it leaves the stage.
class StarRater : public engine::Sprite {
 public:
  static constexpr int NUM_STARS = 5;
  static constexpr double STAR_SPACING = 50;  ///< from centre to centre

  /// 1 to 5; 0 before the first touch.
  int getValue() const { return value_; }
  /// A touch has changed the rating.
  engine::Signal<> updated;

 protected:
  void init() override;

 private:
  void onTouched(engine::TouchEvent& event);
  void rateAt(double x);

  std::array<std::shared_ptr<StarRaterStar>, NUM_STARS> stars_;
  std::shared_ptr<engine::Quad> touchBox_;
  double touchBoxWidth_ = 0;
  std::optional<double> touchBoxLeft_;  // on the stage, when the touch began
  int value_ = 0;
};

}  // namespace tarso

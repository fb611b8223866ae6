#include "screens/challenges/HangDirection.h"

#include "appearance/Dimentions.h"

namespace tarso {

using D = Dimentions;

namespace {

constexpr double LEFT = 0.15, RIGHT = 0.85;

/// Down to there a card would reach into the heading, and stands beside its region.
double middleBand() {
  if (!D::IS_LANDSCAPE) return 0.25;
  return D::GAME_HEIGHT <= D::GAME_WIDTH_SKINNY ? 0.6 : 0.7;
}

}  // namespace

HangDirection hangDirectionAt(engine::Point place) {
  constexpr double TOP_BAND = 0.1;
  const bool isAtTheRight = place.x > (D::IS_LANDSCAPE ? 0.7 : 0.5);
  if (D::IS_LANDSCAPE && place.y < TOP_BAND) {
    return isAtTheRight ? HangDirection::DownLeft : HangDirection::DownRight;
  }
  if (place.y < middleBand()) {
    return isAtTheRight ? HangDirection::MidLeft : HangDirection::MidRight;
  }
  if (place.x < LEFT) return HangDirection::UpRight;
  return place.x > RIGHT ? HangDirection::UpLeft : HangDirection::UpMiddle;
}

}  // namespace tarso

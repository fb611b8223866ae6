#include "screens/challenges/ChallengeTooltip.h"

#include <numbers>

#include "appearance/Colours.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/display/filters/ShadowFilter.h"
#include "screens/challenges/PuzzleSelectItemGoldenChallenge.h"

namespace tarso {

using engine::make;

namespace {

constexpr double SPIKE_SIZE = 20;
constexpr double HALF_SPIKE = SPIKE_SIZE * std::numbers::sqrt2 / 2;  // it stands on a corner
constexpr double PAST_SPIKE = 40;

}  // namespace

void ChallengeTooltip::init() {
  Sprite::init();
  spike_ = addChild(make<engine::Quad>(SPIKE_SIZE, SPIKE_SIZE, Colours::ROW_PAPER));
  spike_->setPivot(SPIKE_SIZE / 2, SPIKE_SIZE / 2);
  spike_->setRotation(std::numbers::pi / 4);
  tile_ = addChild(make<PuzzleSelectItemGoldenChallenge>(regionCode_));
  tile_->imageLoaded.add(this, [this] { filterAgain(); });
  // Of card and spike together, to the lower right.
  constexpr double DISTANCE = 4 * std::numbers::sqrt2;
  setFilter(
      engine::ShadowFilter::dropShadow(DISTANCE, std::numbers::pi / 4, Colours::BLACK, 0.3, 0));
  touched.add(this, &ChallengeTooltip::onTouched);
}

void ChallengeTooltip::setHangDirection(HangDirection direction) {
  const double width = tile_->getWidth(), height = tile_->getHeight();
  const auto place = [this](engine::Point spike, engine::Point tile) {
    spike_->setPosition(spike);
    tile_->setPosition(tile);
  };
  const double left = -width - HALF_SPIKE, above = -height - HALF_SPIKE;
  switch (direction) {
    case HangDirection::DownRight:
      return place({HALF_SPIKE, 0}, {HALF_SPIKE, -PAST_SPIKE});
    case HangDirection::DownLeft:
      return place({-HALF_SPIKE, 0}, {left, -PAST_SPIKE});
    case HangDirection::MidRight:
      return place({HALF_SPIKE, 0}, {HALF_SPIKE, -height / 2});
    case HangDirection::MidLeft:
      return place({-HALF_SPIKE, 0}, {left, -height / 2});
    case HangDirection::UpMiddle:
      return place({0, -HALF_SPIKE}, {-width / 2, above});
    case HangDirection::UpLeft:
      return place({0, -HALF_SPIKE}, {PAST_SPIKE - width, above});
    case HangDirection::UpRight:
      return place({0, -HALF_SPIKE}, {-PAST_SPIKE, above});
  }
}

void ChallengeTooltip::onTouched(engine::TouchEvent& event) {
  const auto touch = event.touch(*this);
  if (touch && touch->phase == engine::TouchPhase::Ended) selected.dispatch();
}

}  // namespace tarso

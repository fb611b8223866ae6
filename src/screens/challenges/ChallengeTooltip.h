#pragma once

#include "engine/display/Sprite.h"
#include "screens/challenges/HangDirection.h"

namespace tarso {

class PuzzleSelectItemGoldenChallenge;

/// The card of a region's challenge, with a spike that points at its own origin.
class ChallengeTooltip : public engine::Sprite {
 public:
  explicit ChallengeTooltip(std::string regionCode) : regionCode_(std::move(regionCode)) {}

  engine::Signal<> selected;

  void setHangDirection(HangDirection direction);

 protected:
  void init() override;

 private:
  void onTouched(engine::TouchEvent& event);

  const std::string regionCode_;
  std::shared_ptr<engine::DisplayObject> spike_;
  std::shared_ptr<PuzzleSelectItemGoldenChallenge> tile_;
};

}  // namespace tarso

#pragma once

#include "engine/display/Sprite.h"

namespace engine {
class TextField;
}

namespace tarso {

class ProgressRingBig;

/// The player's level in a ring that fills towards the next one. After a level-up it fills first,
/// and then the number changes.
class LevelSummaryView2 : public engine::Sprite {
 public:
  explicit LevelSummaryView2(bool levelUp = false) : levelUp_(levelUp) {}

  void setLevelAndPositionText(int level, bool pulse = false);

 protected:
  void init() override;

 private:
  std::shared_ptr<engine::TextField> addText(double size);

  const bool levelUp_;
  std::shared_ptr<ProgressRingBig> ring_;
  std::shared_ptr<engine::Sprite> texts_;
  std::shared_ptr<engine::TextField> label_;
  std::shared_ptr<engine::TextField> number_;
};

}  // namespace tarso

#pragma once

#include <memory>

#include "engine/device/GameServices.h"

namespace tarso {

class AchievementsScreen;

/// The desktop's game services, with a screen of what can be earned.
class CardGameServices : public engine::GameServices {
 public:
  void showAchievements() override;

 private:
  void close();

  std::shared_ptr<AchievementsScreen> screen_;  // while it shows
};

}  // namespace tarso

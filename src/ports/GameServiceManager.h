#pragma once

#include <string>

#include "engine/base/Services.h"

namespace tarso {

/// The device's game service, where achievements are kept. It drops names that it doesn't know.
class GameServiceManager : public engine::Object {
 public:
  static GameServiceManager& instance() { return engine::service<GameServiceManager>(); }

  virtual void submitAchievement(const std::string& /*name*/) {}
  virtual void resetAchievements() {}
};

}  // namespace tarso

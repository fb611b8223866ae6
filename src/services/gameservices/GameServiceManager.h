#pragma once

#include <string>

#include "engine/base/Signal.h"

namespace tarso {

/// The player's account with the device's game service, where achievements are kept.
class GameServiceManager : public engine::Object {
 public:
  static GameServiceManager& instance();

  virtual bool isAuthenticated() const { return false; }
  /// Answered by the signal whether it worked or not, perhaps at once.
  virtual void authenticateLocalPlayer() { authenticationFinished.dispatch(); }
  engine::Signal<> authenticationFinished;

  /// Names that the service doesn't know are dropped.
  virtual void submitAchievement(const std::string& /*name*/) {}
  virtual void resetAchievements() {}
};

}  // namespace tarso

#pragma once

#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

/// The system's service for players and their achievements. A desktop has none, so one player of
/// this computer takes its place, with the achievements in a store.
class GameServices : public Object {
 public:
  static GameServices& instance();

  virtual bool isSupported() const { return true; }

  /// False when the service can't be used at present: a part of the system is missing or old.
  virtual bool isAvailable() const { return true; }
  /// Lets the player mend that, where the system knows how.
  virtual void resolveAvailability() {}

  /// Answered by `started`; false when the service refuses.
  virtual bool start(const std::string& service, const std::string& clientId);
  Signal<> started;

  virtual bool isSignedIn() const { return signedIn_; }
  /// Answered by signedIn(whether it worked).
  virtual void signIn();
  Signal<bool> signedIn;
  virtual void signOut();
  Signal<> signedOut;

  /// Empty while signed out.
  virtual std::string playerId() const;

  virtual void unlockAchievement(const std::string& id);
  virtual void resetAchievements();
  std::vector<std::string> unlockedAchievements() const;

  /// The system's own screen; a desktop has none, and it closes at once.
  virtual void showAchievements();
  Signal<> achievementsClosed;

 private:
  bool signedIn_ = false;
};

}  // namespace engine

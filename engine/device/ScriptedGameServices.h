#pragma once

#include <string>
#include <vector>

#include "engine/device/Conduct.h"
#include "engine/device/GameServices.h"
#include "engine/device/SavedGames.h"

namespace engine {

/// The device's own game services, with the manners of phones. Answers need Timers to go on.
class ScriptedGameServices : public GameServices {
 public:
  Conduct conduct;
  bool isThere = true;
  int resolutions = 0;           ///< how often the player was asked to mend the service
  std::string player = "local";  ///< who signs in next

  bool isAvailable() const override { return isThere; }
  void resolveAvailability() override { ++resolutions; }
  /// Refuses at once.
  bool start(const std::string& service, const std::string& clientId) override;
  void signIn() override;
  void signOut() override;
  std::string playerId() const override { return isSignedIn() ? player : ""; }
};

/// Saved games whose service may misbehave, and that another device may write to as well.
class ScriptedSavedGames : public SavedGames {
 public:
  Conduct conduct;
  /// The next game that is opened or saved turns out to have these versions.
  std::vector<SavedGame> versions;
  std::string log;  ///< the names of the calls, each followed by a blank

  void load() override;
  void open(const std::string& name) override;
  void create(const std::string& name) override;
  void save(const SavedGame& game) override;
  void remove(const std::string& name) override;
  void resolve(const std::string& conflict, const SavedGame& kept) override;

 private:
  bool reportsConflict();
};

}  // namespace engine

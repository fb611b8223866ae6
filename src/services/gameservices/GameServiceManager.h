#pragma once

#include <map>
#include <string>

#include "engine/base/Signal.h"

namespace tarso {

struct GameServiceManagerConfig {
  std::string service;                                 ///< one of the ids below; empty: none
  std::string serviceId;                               ///< the game's own id there
  std::map<std::string, std::string> achievementsMap;  ///< from our names to those of the service
};

/// The player's account with the device's game service, where achievements are kept.
class GameServiceManager : public engine::Object {
 public:
  static GameServiceManager& instance();

  static constexpr const char* SERVICE_GOOGLEPLAY = "google:play:game:services";
  static constexpr const char* SERVICE_GAMECENTER = "ios:game:center";
  static constexpr const char* SERVICE_AMAZON_GAMES = "amazon:game:circle";

  /// Answered by `initialised`, perhaps at once, and not at all by a service that stays silent.
  virtual void init(const GameServiceManagerConfig& config);
  engine::Signal<> initialised;

  static bool isSupported();
  const std::string& getServiceType() const { return config_.service; }
  std::string getPlayerId() const;  ///< empty: unknown

  /// Asked of the device each time: a player may turn out to be signed in long after he was asked.
  virtual bool isAuthenticated() const;

  /// Answered by the signal whether it worked or not, perhaps at once and perhaps twice. Only when
  /// the player asked for it himself should he be bothered with what hinders it.
  virtual void authenticateLocalPlayer(bool shouldAttemptResolution = false);
  /// Answered by the same signal.
  virtual void signOut();
  engine::Signal<> authenticationFinished;

  virtual void showAchievements();
  engine::Signal<> gameCenterRemovedSignal;  ///< their screen has closed

  /// Names that the service doesn't know are dropped, and so is what comes while signed out.
  virtual void submitAchievement(const std::string& name);
  virtual void resetAchievements();

 protected:
  using Object::init;

 private:
  bool isAmazon() const { return config_.service == SERVICE_AMAZON_GAMES; }
  void onStarted();
  void startSignIn();
  void onSignInTimeout();
  void finishSignIn();
  static void resolveAvailability();

  GameServiceManagerConfig config_;
  bool isInitialised_ = false;
  int timeout_ = 0;  // of the sign-in that is under way
};

}  // namespace tarso

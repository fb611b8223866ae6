#include "services/gameservices/GameServiceManager.h"

#include "engine/base/Services.h"
#include "engine/data/Timers.h"
#include "engine/device/GameServices.h"

namespace tarso {

using engine::GameServices;
using engine::Timers;

namespace {
constexpr double AUTH_TIMEOUT_INTERVAL = 12000;  // milliseconds
}  // namespace

GameServiceManager& GameServiceManager::instance() { return engine::service<GameServiceManager>(); }

bool GameServiceManager::isSupported() { return GameServices::instance().isSupported(); }

void GameServiceManager::init(const GameServiceManagerConfig& config) {
  config_ = config;
  GameServices& services = GameServices::instance();
  services.achievementsClosed.add(this, [this] { gameCenterRemovedSignal.dispatch(); });
  if (isAmazon()) {  // it may be ready much later, which nobody has to wait for
    services.started.addOnce(this, [this] { isInitialised_ = true; });
    services.start(config.service, config.serviceId);
    return initialised.dispatch();
  }
  if (!services.isSupported() || !services.isAvailable()) return onStarted();

  const bool isKnown = config.service == SERVICE_GOOGLEPLAY || config.service == SERVICE_GAMECENTER;
  services.started.addOnce(this, &GameServiceManager::onStarted);
  if (isKnown && services.start(config.service, config.serviceId)) return;
  services.started.remove(this);
  initialised.dispatch();
}

void GameServiceManager::onStarted() {
  isInitialised_ = true;
  initialised.dispatch();
}

std::string GameServiceManager::getPlayerId() const { return GameServices::instance().playerId(); }

bool GameServiceManager::isAuthenticated() const {
  return isInitialised_ && isSupported() && GameServices::instance().isSignedIn();
}

void GameServiceManager::authenticateLocalPlayer(bool shouldAttemptResolution) {
  if (!isInitialised_ || !isSupported() || isAuthenticated()) {
    return authenticationFinished.dispatch();
  }
  if (isAmazon()) {
    GameServices::instance().signIn();
    return authenticationFinished.dispatch();
  }
  if (!GameServices::instance().isAvailable()) {
    if (shouldAttemptResolution) resolveAvailability();
    return authenticationFinished.dispatch();
  }
  startSignIn();
}

void GameServiceManager::startSignIn() {
  GameServices& services = GameServices::instance();
  services.signedIn.add(this, &GameServiceManager::finishSignIn);
  services.signIn();
  if (config_.service == SERVICE_GAMECENTER) return authenticationFinished.dispatch();
  Timers::instance().cancel(timeout_);
  timeout_ =
      Timers::instance().after(AUTH_TIMEOUT_INTERVAL, this, &GameServiceManager::onSignInTimeout);
}

void GameServiceManager::onSignInTimeout() {
  resolveAvailability();
  finishSignIn();
}

void GameServiceManager::finishSignIn() {
  Timers::instance().cancel(timeout_);
  GameServices::instance().signedIn.remove(this);
  authenticationFinished.dispatch();
}

void GameServiceManager::resolveAvailability() {
  GameServices& services = GameServices::instance();
  if (!services.isAvailable()) services.resolveAvailability();
}

void GameServiceManager::signOut() {
  if (isAmazon() || !isAuthenticated()) return;
  GameServices::instance().signedOut.addOnce(this, [this] { authenticationFinished.dispatch(); });
  GameServices::instance().signOut();
}

void GameServiceManager::showAchievements() {
  if (isInitialised_ && isSupported()) GameServices::instance().showAchievements();
}

void GameServiceManager::submitAchievement(const std::string& name) {
  const auto id = config_.achievementsMap.find(name);
  if (id == config_.achievementsMap.end() || !isAuthenticated()) return;
  GameServices::instance().unlockAchievement(id->second);
}

void GameServiceManager::resetAchievements() {
  if (isInitialised_ && isSupported()) GameServices::instance().resetAchievements();
}

}  // namespace tarso

/*
 * Plays a service for one local player, with achievements in a key-value store. Signals are
 * dispatched from posted jobs rather than within the call, so a caller can count on its answer
 * coming later, as from a real service.
 */
#include "engine/device/GameServices.h"

#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "engine/data/KeyValueStore.h"

namespace engine {
namespace {

std::shared_ptr<KeyValueStore> achievements() { return KeyValueStore::open("device_achievements"); }

}  // namespace

GameServices& GameServices::instance() { return service<GameServices>(); }

bool GameServices::start(const std::string& /*service*/, const std::string& /*clientId*/) {
  Jobs::instance().post(this, [this] { started.dispatch(); });
  return true;
}

void GameServices::signIn() {
  Jobs::instance().post(this, [this] {
    // Changed in the job together with the signal, so until it runs isSignedIn() gives the old
    // answer.
    signedIn_ = true;
    signedIn.dispatch(true);
  });
}

void GameServices::signOut() {
  Jobs::instance().post(this, [this] {
    signedIn_ = false;
    signedOut.dispatch();
  });
}

std::string GameServices::playerId() const { return isSignedIn() ? "local" : ""; }

void GameServices::unlockAchievement(const std::string& id) {
  // Unlocking again keeps the time of the first unlocking.
  if (achievements()->contains(id)) return;
  achievements()->set(id, Time::instance().wallMilliseconds());
  achievements()->flush();
}

void GameServices::resetAchievements() {
  achievements()->clear();
  achievements()->flush();
}

std::vector<std::string> GameServices::unlockedAchievements() const {
  std::vector<std::string> ids;
  // The keys are the ids; the values are times and aren't needed here.
  for (const auto& [id, time] : achievements()->values().items()) ids.push_back(id);
  return ids;
}

void GameServices::showAchievements() {
  // With no screen to show, the closing is reported, so that whoever waits for it goes on.
  Jobs::instance().post(this, [this] { achievementsClosed.dispatch(); });
}

}  // namespace engine

#pragma once

#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "engine/device/ScriptedGameServices.h"
#include "services/gameservices/GameServiceManager.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

/// A phone whose game services do as they are told.
class PhoneFixture : public engine::TemporaryFiles {
 protected:
  /// Lets this many milliseconds pass, with whatever is answered meanwhile.
  static void wait(double milliseconds) {
    constexpr double STEP = 50;
    for (double passed = 0; passed <= milliseconds; passed += STEP) {
      engine::Jobs::instance().finishAll();
      engine::Timers::instance().advance(STEP);
    }
    engine::Jobs::instance().finishAll();
  }

  static void signIn() {
    GameServiceManager::instance().init({.service = GameServiceManager::SERVICE_GOOGLEPLAY});
    wait(0);
    GameServiceManager::instance().authenticateLocalPlayer();
    wait(0);
  }

  const std::shared_ptr<engine::ScriptedGameServices> services =
      engine::provide<engine::GameServices, engine::ScriptedGameServices>();
  const std::shared_ptr<engine::ScriptedSavedGames> games =
      engine::provide<engine::SavedGames, engine::ScriptedSavedGames>();
};

}  // namespace tarso

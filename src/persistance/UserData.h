#pragma once

#include "engine/base/JsonForward.h"
#include "persistance/IGameProgress.h"
#include "persistance/IUserData.h"
#include "persistance/IUserExtras.h"

namespace tarso {

/// Where the rest of the game finds the player's saved data.
struct UserData {
  static IUserData& instance();
  static IGameProgress& gameProgress();
  static IUserExtras& extras();

  /// Each store exists from then on, and hears what the cloud save has and lacks.
  static void openStores();

  /// The content of every store, for reports.
  static engine::Json allUserDataToObject();
};

}  // namespace tarso

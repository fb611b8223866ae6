#pragma once

#include <string>
#include <vector>

#include "engine/base/Object.h"

namespace tarso {

/// What screens remember from one showing to the next, until the game closes or the player's data
/// is reset.
class ScreenMemory : public engine::Object {
 public:
  static ScreenMemory& instance();

  void forget();

  std::vector<int> menuDrillOrder;  ///< places of the collections through which the menu was opened
  int galleryFrame = -1;            ///< of the challenge gallery; -1 for none

  // Of the jigsaw edition.
  std::string selectedTab;  ///< of the main menu
  double feedScrollY = 0;   ///< of the daily feed
  bool pendingQuizReminderDialog = false;
  int offeredSneakPeekDate = -1;  ///< day of the month of the last offer; -1 for none
};

}  // namespace tarso

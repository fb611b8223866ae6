#pragma once

#include <string>
#include <vector>

#include "engine/base/Services.h"

namespace tarso {

/// What screens remember from one showing to the next, until the game closes or the player's data
/// is reset.
class ScreenMemory : public engine::Object {
 public:
  static ScreenMemory& instance() { return engine::service<ScreenMemory>(); }

  void forget();

  std::vector<std::string> menuDrillOrder;  ///< the collections through which the menu was opened
  int galleryFrame = -1;                    ///< of the challenge gallery; -1 for none

  // Of the jigsaw edition.
  std::string selectedTab;  ///< of the main menu
  double feedScrollY = 0;   ///< of the daily feed
  bool pendingQuizReminderDialog = false;
  int offeredSneakPeekDate = -1;  ///< day of the month of the last offer; -1 for none
};

inline void ScreenMemory::forget() {
  menuDrillOrder.clear();
  galleryFrame = -1;
  selectedTab = "feed";
  feedScrollY = 0;
  pendingQuizReminderDialog = false;
  offeredSneakPeekDate = -1;
}

}  // namespace tarso

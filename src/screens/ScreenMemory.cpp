#include "screens/ScreenMemory.h"

#include "engine/base/Services.h"

namespace tarso {

ScreenMemory& ScreenMemory::instance() { return engine::service<ScreenMemory>(); }

void ScreenMemory::forget() {
  menuDrillOrder.clear();
  galleryFrame = -1;
  selectedTab = "feed";
  feedScrollY = 0;
  pendingQuizReminderDialog = false;
  offeredSneakPeekDate = -1;
}

}  // namespace tarso

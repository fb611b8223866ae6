#include "screens/mainmenu/MainMenuScreen.h"

#include "screens/ScreenMemory.h"

namespace tarso {

std::shared_ptr<MainMenuScreen> MainMenuScreen::instantiate(const std::shared_ptr<PackMenuIcons>&) {
  return engine::make<MainMenuScreen>();
}

void MainMenuScreen::resetMenuDrillOrder() { ScreenMemory::instance().menuDrillOrder.clear(); }

void MainMenuScreen::setDrillOrder(const std::vector<int>& collectionIndexList) {
  auto& order = ScreenMemory::instance().menuDrillOrder;
  order = collectionIndexList;
  std::erase(order, -1);
}

void MainMenuScreen::drillToCollectionWithBreadcrumb(const std::vector<std::string>&) {}

}  // namespace tarso

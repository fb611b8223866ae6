#include "screens/mainmenu/MainMenuScreen.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "appconfig/menus/PackMenuTypes.h"
#include "engine/app/Application.h"
#include "locaisation/Lang.h"
#include "models/levels/LevelModel.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "resources/Backgrounds.h"
#include "screens/ScreenMemory.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/mainmenu/TitleScreen.h"
#include "screens/mainmenu/packmenu/PackMenuItemCollection.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"

namespace tarso {

using engine::make;

namespace {

/// Until the jigsaw edition has its menu, it shows the ground on which that will stand.
class PlainMenu : public MainMenuScreen {
 protected:
  void init() override {
    Sprite::init();
    AppMain::instance().resizeSignal.add(this, &PlainMenu::layOut);
    layOut();
  }

 private:
  void layOut() {
    removeChildren();
    addChild(Backgrounds::instance().createMenuBg());
  }
};

}  // namespace

std::shared_ptr<MainMenuScreen> MainMenuScreen::instantiate(const std::shared_ptr<PackMenuIcons>&) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return make<PlainMenu>();
  return make<MainMenuScreen>();
}

void MainMenuScreen::resetMenuDrillOrder() { setDrillOrder({}); }

void MainMenuScreen::setDrillOrder(const std::vector<int>& collectionIndexList) {
  auto& order = ScreenMemory::instance().menuDrillOrder;
  order = collectionIndexList;
  std::erase(order, -1);
}

void MainMenuScreen::init() {
  Sprite::init();
  PackMenuItemCollection::nextIconIndex = 0;
  LevelModel::instance().checkAndUnlockLeveledPacks();
  push(make<TitleScreen>(PackMenuScreen::Options{.contents = MainMenu::instance().root().contents,
                                                 .signalDispatcher = signalDispatcher}));
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>(this, &MainMenuScreen::onBackKey));
  // After the title has laid itself out, which popups show behind them.
  top()->addedToStage.addOnce(this, &MainMenuScreen::reopen);
}

void MainMenuScreen::push(std::shared_ptr<PackMenuScreen> screen) {
  if (!stack_.empty()) {
    top()->isCurrentScreen = false;
    top()->setVisible(false);
  }
  screen->isCurrentScreen = true;
  screen->collectionDrillSignal.add(this, &MainMenuScreen::onCollectionPressed);
  screen->backSignal.add(this, &MainMenuScreen::goBack);
  stack_.push_back(addChild(std::move(screen)));
}

void MainMenuScreen::open(const MenuEntry& collection) {
  engine::guard([] { UserData::gameProgress().load(); });
  push(make<PackMenuScreen>(PackMenuScreen::Options{.contents = collection.contents,
                                                    .headerText = collection.text2,
                                                    .signalDispatcher = signalDispatcher}));
}

void MainMenuScreen::onCollectionPressed(const PackMenuItemCollection& row) {
  Sounds::playSound(Sounds::FORWARD);
  ScreenMemory::instance().menuDrillOrder.push_back(row.collectionIndex);
  open(row.entry());
}

/// As far as the collections of last time are still there.
void MainMenuScreen::reopen() {
  auto& order = ScreenMemory::instance().menuDrillOrder;
  if (order.empty()) return showLaunchOffers();
  for (std::size_t depth = 0; depth < order.size(); ++depth) {
    const auto row = top()->getPackMenuItemCollection(order[depth]);
    if (!row) return order.resize(depth);
    open(row->entry());
  }
}

void MainMenuScreen::drillToCollectionWithBreadcrumb(
    const std::vector<std::string>& collectionIds) {
  if (stack_.empty()) return;
  std::vector<MenuEntry> level = MainMenu::instance().root().contents;
  for (const std::string& id : collectionIds) {
    const auto found = std::find_if(level.begin(), level.end(), [&](const MenuEntry& entry) {
      return entry.type == PackMenuTypes::COLLECTION && entry.collectionId == id;
    });
    if (found == level.end()) continue;
    const MenuEntry collection = *found;
    open(collection);
    level = collection.contents;
  }
}

void MainMenuScreen::goBack() {
  if (stack_.size() < 2) return;
  const auto left = top();
  stack_.pop_back();
  left->destroy();
  auto& order = ScreenMemory::instance().menuDrillOrder;
  if (!order.empty()) order.pop_back();
  top()->isCurrentScreen = true;
  top()->setVisible(true);
  top()->refreshCoins();
  if (stack_.size() == 1) showLaunchOffers();
}

void MainMenuScreen::onBackKey() {
  if (stack_.size() > 1) return goBack();
  PopupManager::instance().showDialog(Lang::t("CONF_EXIT_GAME_TITLE"),
                                      Lang::t("CONF_EXIT_GAME_BODY"), ButtonData::CANCEL_OK(),
                                      [](int button) {
                                        if (button == 1) engine::Application::instance().quit();
                                      });
}

void MainMenuScreen::showLaunchOffers() { PopupManager::instance().checkAndShowLaunchOffers(); }

}  // namespace tarso

#include "screens/mainmenu/MainMenuScreen.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "appconfig/menus/PackMenuTypes.h"
#include "engine/app/Application.h"
#include "locaisation/Lang.h"
#include "models/levels/LevelModel.h"
#include "persistance/UserData.h"
#include "screens/ScreenMemory.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/mainmenu/MainMenuScreen_MQ.h"
#include "screens/mainmenu/TitleScreen.h"
#include "screens/mainmenu/packmenu/PackMenuItemCollection.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"

namespace tarso {

using engine::make;

std::shared_ptr<MainMenuScreen> MainMenuScreen::instantiate(
    const std::shared_ptr<PackMenuIcons>& packMenuIcons) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return make<MainMenuScreen_MQ>(packMenuIcons);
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
  screenHolder_ = addChild(make<engine::Sprite>());
  initStartScreens();
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>(this, &MainMenuScreen::onBackKey));
}

void MainMenuScreen::initStartScreens() {
  pushMenu(make<TitleScreen>(PackMenuScreen::Options{
      .contents = MainMenu::instance().root().contents, .signalDispatcher = signalDispatcher}));
  reopenWhenOnStage();
}

/// After the root has laid itself out, which popups show behind them.
void MainMenuScreen::reopenWhenOnStage() {
  if (topMenu()->stage()) return reopen();
  topMenu()->addedToStage.addOnce(this, &MainMenuScreen::reopen);
}

std::shared_ptr<PackMenuScreen> MainMenuScreen::topMenu() const {
  return stack_.empty() ? nullptr : std::dynamic_pointer_cast<PackMenuScreen>(stack_.back().view);
}

void MainMenuScreen::setCurrent(const Level& level, bool isCurrent) const {
  level.screen->isCurrentScreen = isCurrent;
  level.view->setVisible(isCurrent);
}

void MainMenuScreen::push(Level level) {
  if (!stack_.empty()) setCurrent(stack_.back(), false);
  setCurrent(level, true);
  stack_.push_back(level);
  screenHolder_->addChild(level.view);
  onStackChanged();
}

void MainMenuScreen::pushMenu(const std::shared_ptr<PackMenuScreen>& menu) {
  menu->collectionDrillSignal.add(this, &MainMenuScreen::onCollectionPressed);
  menu->backSignal.add(this, &MainMenuScreen::goBack);
  push(menu);
}

void MainMenuScreen::destroyCurrentScreens() {
  for (const Level& level : std::exchange(stack_, {})) level.view->destroy();
}

void MainMenuScreen::open(const MenuEntry& collection) {
  engine::guard([] { UserData::gameProgress().load(); });
  pushMenu(make<PackMenuScreen>(PackMenuScreen::Options{.contents = collection.contents,
                                                        .headerText = collection.text2,
                                                        .signalDispatcher = signalDispatcher,
                                                        .packMenuIcons = packMenuIcons()}));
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
    const auto row = topMenu()->getPackMenuItemCollection(order[depth]);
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
  const Level left = stack_.back();
  stack_.pop_back();
  left.view->destroy();
  auto& order = ScreenMemory::instance().menuDrillOrder;
  if (!order.empty()) order.pop_back();
  setCurrent(stack_.back(), true);
  stack_.back().screen->refreshCoins();
  onStackChanged();
  if (isAtRoot()) showLaunchOffers();
}

void MainMenuScreen::onBackKey() {
  if (stack_.size() > 1) return goBack();
  PopupManager::instance().showDialog(Lang::t("CONF_EXIT_GAME_TITLE"),
                                      Lang::t("CONF_EXIT_GAME_BODY"), ButtonData::CANCEL_OK(),
                                      [](int button) {
                                        if (button == 0) return Sounds::playSound(Sounds::BACK);
                                        engine::Application::instance().quit();
                                      });
}

void MainMenuScreen::showLaunchOffers() { PopupManager::instance().checkAndShowLaunchOffers(); }

}  // namespace tarso

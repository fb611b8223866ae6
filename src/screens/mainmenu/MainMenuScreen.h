#pragma once

#include <memory>
#include <string>
#include <vector>

#include "appconfig/menus/MenuEntry.h"
#include "engine/display/Sprite.h"
#include "utils/SignalDispatcher.h"

namespace tarso {

class HardwareBackHandler;
class IMainMenuScreen;
class PackMenuIcons;
class PackMenuItemCollection;
class PackMenuScreen;

/// The main menu: the title and, on it, the collections through which the player has gone. It opens
/// nothing but these; what else he chooses it tells by MenuSignalTypes.
///
/// It is made anew for each showing, when the menu's atlas library is there, and opens where it was
/// left, which ScreenMemory::menuDrillOrder knows.
class MainMenuScreen : public engine::Sprite {
 public:
  /// The icons are those of the jigsaw edition.
  static std::shared_ptr<MainMenuScreen> instantiate(
      const std::shared_ptr<PackMenuIcons>& packMenuIcons = nullptr);

  const std::shared_ptr<SignalDispatcher> signalDispatcher = engine::make<SignalDispatcher>();

  // Where the next menu opens.
  static void resetMenuDrillOrder();  ///< at the title
  /// Each is the place of a collection among those of its screen. -1 is left out.
  static void setDrillOrder(const std::vector<int>& collectionIndexList);

  /// From the title through the named collections, on top of what is open. To be called when this
  /// is on the stage. Names that are not found are left out.
  void drillToCollectionWithBreadcrumb(const std::vector<std::string>& collectionIds);

  /// It is not fit to be seen before the signal.
  virtual bool shouldWaitForScreenReady() const { return false; }
  engine::Signal<> screenReadySignal;

 protected:
  void init() override;

  /// What lies below all collections.
  virtual void initStartScreens();
  virtual std::shared_ptr<PackMenuIcons> packMenuIcons() const { return nullptr; }
  /// Other screens lie on each other now.
  virtual void onStackChanged() {}

  // On top of the others.
  template <class Screen>
  void push(const std::shared_ptr<Screen>& screen) {
    push({screen, screen});
  }
  void pushMenu(const std::shared_ptr<PackMenuScreen>& menu);
  /// The collections of last time, once the screen on top has laid itself out.
  void reopenWhenOnStage();
  void destroyCurrentScreens();
  bool isAtRoot() const { return stack_.size() == 1; }
  /// Whenever the player is at the title.
  virtual void showLaunchOffers();

 private:
  /// The same object, as what is seen and as what it does.
  struct Level {
    std::shared_ptr<engine::Sprite> view;
    std::shared_ptr<IMainMenuScreen> screen;
  };

  void push(Level level);
  /// Null when something else lies on top.
  std::shared_ptr<PackMenuScreen> topMenu() const;
  void setCurrent(const Level& level, bool isCurrent) const;
  void open(const MenuEntry& collection);
  void onCollectionPressed(const PackMenuItemCollection& row);
  void reopen();
  void goBack();
  void onBackKey();

  std::shared_ptr<engine::Sprite> screenHolder_;
  std::vector<Level> stack_;
  std::shared_ptr<HardwareBackHandler> backHandler_;
};

}  // namespace tarso

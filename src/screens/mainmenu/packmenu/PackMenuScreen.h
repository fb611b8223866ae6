#pragma once

#include <any>
#include <memory>
#include <string>
#include <vector>

#include "appconfig/menus/MenuEntry.h"
#include "screens/ScrollingScreen.h"
#include "screens/mainmenu/IMainMenuScreen.h"

namespace tarso {

class HeaderView;
class PackData;
class PackMenuIcons;
class PackMenuItemCollection;
class PackMenuRows;
class PackUnlocker;
class SignalDispatcher;

/// One menu: the rows that its entries make, in a list. What the player chooses it tells by
/// MenuSignalTypes.
class PackMenuScreen : public ScrollingScreen, public IMainMenuScreen {
 public:
  struct Options {
    std::vector<MenuEntry> contents;
    std::string headerText = {};
    std::shared_ptr<SignalDispatcher> signalDispatcher;
    std::shared_ptr<PackMenuIcons> packMenuIcons = {};  ///< of the jigsaw edition, or nothing
  };
  explicit PackMenuScreen(Options options);
  ~PackMenuScreen() override;

  engine::Signal<const PackMenuItemCollection&> collectionDrillSignal;  ///< its row was pressed
  engine::Signal<> backSignal;

  /// By its place among the collections of this menu; null when there are not as many.
  std::shared_ptr<PackMenuItemCollection> getPackMenuItemCollection(int collectionIndex) const;

  /// As if the pack's row had been pressed.
  void handlePackPress(const std::shared_ptr<PackData>& pack);

  void refreshCoins() override;

 protected:
  void draw() override;
  void addItems() override;
  void initHeader() override;
  virtual std::shared_ptr<HeaderView> createHeader();
  void handleAddedToStage() override;
  double getItemSpace() const override { return 12; }
  void handleSelectItem(ScrollerButton& row) override;
  void handleBackGesture() override;

  /// Every row anew, from what the stores hold now. Does nothing while the game is in the
  /// background.
  void redraw();

  const std::shared_ptr<HeaderView>& header() const { return header_; }
  void report(const char* menuSignalType, const std::any& value = {});

 private:
  void addRows();
  void scrollToRow(const engine::DisplayObject& row);

  const Options options_;
  const int firstIconIndex_;
  std::unique_ptr<PackMenuRows> rows_;
  std::shared_ptr<HeaderView> header_;
  const std::shared_ptr<PackUnlocker> unlocker_;
};

}  // namespace tarso

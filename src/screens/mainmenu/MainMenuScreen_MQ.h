#pragma once

#include "screens/mainmenu/MainMenuScreen.h"

namespace tarso {

class HeaderViewMainMenu;
class MainMenuTabs;

/// The jigsaw edition's main menu: in place of a title one of several tabs, which stays chosen for
/// the next menu (ScreenMemory::selectedTab). Collections lie on it as elsewhere.
class MainMenuScreen_MQ : public MainMenuScreen {
 public:
  explicit MainMenuScreen_MQ(std::shared_ptr<PackMenuIcons> packMenuIcons)
      : packMenuIcons_(std::move(packMenuIcons)) {}

 protected:
  void init() override;
  void initStartScreens() override;
  bool shouldWaitForScreenReady() const override;
  std::shared_ptr<PackMenuIcons> packMenuIcons() const override { return packMenuIcons_; }
  void onStackChanged() override;
  void showLaunchOffers() override {}  // there is no title, and no coins to tell of

 private:
  void initHeader();
  void handleSelectTab(const std::string& tabName, bool userInitiated);
  void showGallery();
  void onLevelShown();
  void offerQuiz();  ///< over the home alone
  void showNewDay();

  const std::shared_ptr<PackMenuIcons> packMenuIcons_;
  std::shared_ptr<MainMenuTabs> tabs_;
  std::shared_ptr<HeaderViewMainMenu> header_;
  bool waitsForGallery_ = false;
  double noon_ = 0;  ///< of the day that the tab shows, in milliseconds since 1970
};

}  // namespace tarso

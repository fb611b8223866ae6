#pragma once

#include <memory>
#include <string>
#include <vector>

#include "screens/ScrollingScreen.h"
#include "utils/SignalDispatcher.h"

namespace tarso {

class HardwareBackHandler;
class HeaderViewPackMenu;
class SettingsScrollerButton;
class TitleAdminButtons;

/// The player's switches, and the ways to support, to the makers and to a new beginning.
class SettingsScreen : public ScrollingScreen {
 public:
  ~SettingsScreen() override;

  engine::Signal<> backSignal;
  engine::Signal<> aboutSignal;
  engine::Signal<> unratedUGCSignal;
  engine::Signal<> promoCodeSignal;  ///< he wants to type a code; jigsaw edition
  /// The player wants to begin anew, and has confirmed it twice.
  engine::Signal<> resetSignal;

  /// The bitmap font to load; empty when only the device's own has changed. Silent until the button
  /// for it is here.
  engine::Signal<const std::string&> switchFontSignal;
  /// What an admin wants: RESET_DATA or UPDATE_PACKLIST of MenuSignalTypes.
  const std::shared_ptr<SignalDispatcher> adminSignalDispatcher = engine::make<SignalDispatcher>();

  /// After a change of the language.
  void updateButtonLabels();

  void destroy() override;

 protected:
  void draw() override;
  void addItems() override;
  void initHeader() override;
  void onResize() override;
  void handleBackGesture() override { goBack(); }

 private:
  using Handler = void (SettingsScreen::*)();
  using Row = std::shared_ptr<SettingsScrollerButton>;

  Row addRow(const std::string& key, const std::string& icon, Handler pressed, bool ticked = false);
  void addPlayersRows();
  void addAdvancedRows();

  void toggleSound();
  void openSupport();
  void openAbout();
  void rateGame();
  void showAchievements();
  void togglePopups();
  void toggleReminders();
  void refreshReminders();
  void playUnrated();
  void togglePortions();
  void enterCode();
  void askToClearUp();
  void clearUp();
  void askToRestart();
  void askAgainToRestart();
  void restart();
  void toggleSignIn();
  void handleAuthenticationFinished();

  /// Calls `confirmed` once the dialog has gone. Anything else than the second button, a tap beside
  /// the dialog too, only closes it.
  void askToConfirm(const std::string& titleKey, const std::string& caption, Handler confirmed);
  void goBack();

  std::vector<Row> rows_;
  Row sound_;
  Row popups_;  // or none, as all below
  Row reminders_;
  Row portions_;
  Row signIn_;
  std::shared_ptr<HeaderViewPackMenu> header_;
  std::shared_ptr<HardwareBackHandler> backHandler_;
  std::shared_ptr<TitleAdminButtons> adminButtons_;
  bool authenticating_ = false;  // because the player asked for it here
};

}  // namespace tarso

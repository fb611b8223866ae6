#include "screens/SettingsScreen.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/GameConfig.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "appearance/Dimentions.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/controls/ListArranger.h"
#include "engine/device/Device.h"
#include "engine/motion/AnimationClock.h"
#include "external/WebExits.h"
#include "locaisation/Lang.h"
#include "notifications/LocalNotifications.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "persistance/reset/DataClearer.h"
#include "persistance/store/Settings.h"
#include "screens/dialogs/PopupManager.h"
#include "services/gameservices/GameServiceManager.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"
#include "ui/MenuGround.h"
#include "ui/TitleAdminButtons.h"
#include "ui/header/HeaderViewPackMenu.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace tarso {

using engine::make;

namespace {

bool isJigsawEdition() { return AppConfig::APP_TYPE == CommonConfig::MQ; }

bool isSignedIn() { return GameServiceManager::instance().isAuthenticated(); }

bool getsPopups() {
  return engine::toNumber(UserData::extras().getExtraData(UserExtras::DONT_NAG)) == 0;
}

bool getsReminders() {
  return Settings::instance().remindersEnabled() &&
         LocalNotifications::instance().hasAuthorisation();
}

void storeExtra(const char* name, int value) {
  UserData::extras().setExtraData(name, value);
  UserData::instance().saveUserData();
}

}  // namespace

SettingsScreen::~SettingsScreen() = default;

void SettingsScreen::draw() {
  UserData::instance().loadFromICloud();
  addChild(make<MenuGround>());
  ScrollingScreen::draw();
  adminButtons_ = addChild(make<TitleAdminButtons>(adminSignalDispatcher));
  GameServiceManager::instance().authenticationFinished.add(
      this, &SettingsScreen::handleAuthenticationFinished);
  LocalNotifications::instance().authorisationChanged.add(this, &SettingsScreen::refreshReminders);
}

void SettingsScreen::initHeader() {
  header_ = addChild(make<HeaderViewPackMenu>(Lang::t("MENU_SETTINGS")));
  header_->hideWhenShowingPopups();
  header_->buttonPressed.add(this, &SettingsScreen::goBack);
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>(this, &SettingsScreen::goBack));
}

void SettingsScreen::onResize() {
  ScrollingScreen::onResize();
  adminButtons_->setY(Dimentions::GAME_HEIGHT - adminButtons_->height());
}

void SettingsScreen::goBack() {
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch();
}

void SettingsScreen::destroy() {
  backHandler_->destroy();
  ScrollingScreen::destroy();
}

void SettingsScreen::addItems() {
  addPlayersRows();
  addAdvancedRows();
  updateListSize();
}

void SettingsScreen::addPlayersRows() {
  using S = SettingsScreen;
  const MainMenu& menu = MainMenu::instance();
  sound_ = addRow("SETTINGS_SOUND", "IconSound", &S::toggleSound, !Sounds::isSfxMuted());
  addRow("SETTINGS_SUPPORT", "IconSupport", &S::openSupport);
  addRow("MENU_ABOUT", "IconAbout", &S::openAbout);
  if (menu.includeSettingsRateGame() && engine::Device::instance().hasStore()) {
    addRow("CTA_RATE", "IconRate", &S::rateGame);
  }
  if (menu.includeSettingsGameCenter() && isSignedIn()) {
    addRow("SETTINGS_ACHIEVEMENTS", "IconRate", &S::showAchievements);
  }
  if (menu.includeSettingsNaggingPopups()) {
    popups_ = addRow("SETTINGS_POPUPS", "IconNag", &S::togglePopups, getsPopups());
  }
  if (LocalNotifications::instance().isEnabled() || PlatformConfig::IS_SIMULATOR) {
    reminders_ =
        addRow("SETTINGS_REMINDERS", "IconReminders", &S::toggleReminders, getsReminders());
  }
  if (menu.includeSettingsUnplayed()) {
    addRow("SETTINGS_UNPLAYED", "IconUnplayed", &S::playUnrated);
  }
}

void SettingsScreen::addAdvancedRows() {
  using S = SettingsScreen;
  if (GameConfig::instance().usesPortionControl()) {
    portions_ = addRow("SETTINGS_PORTION_CONTROL", "IconPortions", &S::togglePortions,
                       Settings::instance().portionControlEnabled());
  }
  if (isJigsawEdition()) {
    addRow("ADVANCED_REDEEM_CODE", "IconEnterCode", &S::enterCode);
    addRow("ADVANCED_CLEAR_UP", "IconDelete", &S::askToClearUp);
  }
  addRow("ADVANCED_RESTART_GAME", "IconRestart", &S::askToRestart);
  if (GameServiceManager::isSupported()) {
    signIn_ =
        addRow("SETTINGS_GOOGLE_PLAY_GAMES", "IconGoogleGames", &S::toggleSignIn, isSignedIn());
  }
}

SettingsScreen::Row SettingsScreen::addRow(const std::string& key, const std::string& icon,
                                           Handler pressed, bool ticked) {
  const auto row =
      make<SettingsScrollerButton>(Lang::t(key), key, Lang::instance().getFont(), icon, ticked);
  row->triggered.add(this, pressed);
  rows_.push_back(row);
  list().add(row);
  return row;
}

void SettingsScreen::updateButtonLabels() {
  for (const Row& row : rows_) {
    row->updateLabel(engine::toUpper(Lang::t(row->labelKey())), Lang::instance().getFont());
  }
  header_->updateTextFormats();
  header_->setContent(Lang::t("MENU_SETTINGS"));
}

void SettingsScreen::toggleSound() {
  const bool on = !sound_->ticked;
  Sounds::muteSfx(!on);
  Sounds::playSound(Sounds::FORWARD);
  sound_->showTick(on);
}

void SettingsScreen::openSupport() {
  Sounds::playSound(Sounds::FORWARD);
  WebExits::instance().gotoSupportPage();
}

void SettingsScreen::openAbout() {
  Sounds::playSound(Sounds::FORWARD);
  aboutSignal.dispatch();
}

void SettingsScreen::rateGame() {
  Sounds::playSound(Sounds::FORWARD);
  WebExits::instance().rateAppLegacy();
}

void SettingsScreen::showAchievements() {
  Sounds::playSound(Sounds::FORWARD);
  if (isSignedIn()) GameServiceManager::instance().showAchievements();
}

void SettingsScreen::togglePopups() {
  Sounds::playSound(Sounds::FORWARD);
  storeExtra(UserExtras::DONT_NAG, getsPopups() ? 1 : 0);
  popups_->showTick(getsPopups());
}

void SettingsScreen::toggleReminders() {
  Sounds::playSound(Sounds::FORWARD);
  const bool on = !reminders_->ticked;
  Settings::instance().setRemindersEnabled(on);
  LocalNotifications& notifications = LocalNotifications::instance();
  on ? notifications.queueDailyNotifications() : notifications.queueReengagmentNotifications();
  refreshReminders();
}

void SettingsScreen::refreshReminders() {
  if (reminders_) reminders_->showTick(getsReminders());
}

void SettingsScreen::playUnrated() {
  Sounds::playSound(Sounds::FORWARD);
  unratedUGCSignal.dispatch();
}

void SettingsScreen::togglePortions() {
  Sounds::playSound(Sounds::FORWARD);
  Settings& settings = Settings::instance();
  settings.setPortionControlEnabled(!settings.portionControlEnabled());
  portions_->showTick(settings.portionControlEnabled());
}

void SettingsScreen::enterCode() {
  Sounds::playSound(Sounds::FORWARD);
  promoCodeSignal.dispatch();
}

void SettingsScreen::askToConfirm(const std::string& titleKey, const std::string& caption,
                                  Handler confirmed) {
  Sounds::playSound(Sounds::FORWARD);
  const auto answer = [this, confirmed](int button) {
    if (button == 0) return Sounds::playSound(Sounds::BACK);
    engine::delay(0, this, confirmed);
  };
  PopupManager::instance().showDialog(
      Lang::t(titleKey), caption,
      ButtonData::listFromLabels({Lang::t("CTA_CANCEL"), Lang::t("CTA_YES")}),
      engine::Callback<int>(this, answer), {.tapOutsideDefaultsToFirstButton = true});
}

void SettingsScreen::askToClearUp() {
  askToConfirm("ADVANCED_CLEAR_UP", Lang::t("ADVANCED_CLEAR_UP_BODY"), &SettingsScreen::clearUp);
}

void SettingsScreen::clearUp() {
  Sounds::playSound(Sounds::SUCCESS);
  DataClearer::instance().clearStorage();
}

void SettingsScreen::askToRestart() {
  // Golden pieces go with the progress, coins stay.
  askToConfirm("ADVANCED_RESTART_GAME",
               isJigsawEdition() ? Lang::t("ADVANCED_RESTART_GAME_BODY")
                                 : "Really delete your game progress?\n(You will keep your coins.)",
               &SettingsScreen::askAgainToRestart);
}

void SettingsScreen::askAgainToRestart() {
  askToConfirm("ADVANCED_RESTART_GAME_CONF2", Lang::t("ADVANCED_RESTART_GAME_CONF2_BODY"),
               &SettingsScreen::restart);
}

void SettingsScreen::restart() {
  Sounds::playSound(Sounds::SUCCESS);
  resetSignal.dispatch();
}

void SettingsScreen::toggleSignIn() {
  Sounds::playSound(Sounds::FORWARD);
  authenticating_ = true;
  if (!isSignedIn()) return GameServiceManager::instance().authenticateLocalPlayer(true);
  storeExtra(UserExtras::SKIP_GAME_SERVICE_LOGIN, 1);
  GameServiceManager::instance().signOut();
}

void SettingsScreen::handleAuthenticationFinished() {
  if (!std::exchange(authenticating_, false)) return;
  signIn_->showTick(isSignedIn());
  if (isSignedIn()) storeExtra(UserExtras::SKIP_GAME_SERVICE_LOGIN, 0);
  backSignal.dispatch();
}

}  // namespace tarso

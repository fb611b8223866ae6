/*
 * Builds a title block with a stack of wide buttons below it, keeping the next free y in height_,
 * which the base then reads as the panel's height. The rating button depends on mayAskForRating(),
 * the line back to the menu on a constructor argument. Rating ends in handleBgPress() like the
 * continue button, so continueSignal goes out after it as well.
 */
#include "screens/dialogs/PackCompleteDialog.h"

#include "appconfig/AppConfig.h"
#include "appconfig/menus/MainMenu.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Json.h"
#include "engine/device/Device.h"
#include "engine/text/TextField.h"
#include "external/WebExits.h"
#include "locaisation/Lang.h"
#include "persistance/UserExtras.h"
#include "persistance/store/StoreExtras.h"
#include "resources/Fonts.h"
#include "sound/Sounds.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

namespace {

constexpr double TITLE_HEIGHT = 100;

/// Whoever knows the game from an older version was asked before.
bool mayAskForRating() {
  return engine::Device::instance().hasStore() &&
         StoreExtras::instance().getExtraData(UserExtras::ORIGINAL_VERSION) ==
             AppConfig::APP_VERSION;
}

}  // namespace

void PackCompleteDialog::drawContent() {
  addContentBg(TITLE_HEIGHT);
  drawTitle();
  // 7 + 100 + 7 = 114 is the upper edge of the first button. Each one adds 57, so two of them
  // leave height_ at 228.
  height_ = OUTER_PADDING + TITLE_HEIGHT + INNER_PADDING;
  if (mayAskForRating()) {
    addButton("CTA_RATE", engine::Callback<>(this, &PackCompleteDialog::rate));
  }
  addButton("CTA_CONTINUE", engine::Callback<>(this, &PackCompleteDialog::handleBgPress));
  if (showBackToMenu_) drawBackToMenu();
}

void PackCompleteDialog::drawTitle() {
  const auto addLine = [this](const char* key, double size, std::string_view colour,
                              double middle) {
    const auto line = addText(
        Lang::t(key), Fonts::getTextFormat(size, SkinTheme::instance().getColour(colour)), 0);
    line->setY(middle - line->height() / 2);
  };
  addLine("POPUP_COMPLETE_PACK_TITLE", Fonts::FONT_SIZE_SMALL,
          ThemeKeys::PACK_COMPLETE_TEXT2_COLOUR, 42);
  addLine(isStarterPack_ ? "POPUP_COMPLETE_PACK_STARTER_SUB" : "POPUP_COMPLETE_PACK_SUB",
          Fonts::FONT_SIZE_MEDIUM, ThemeKeys::PACK_COMPLETE_TEXT1_COLOUR, 70);
}

void PackCompleteDialog::addButton(const char* key, const engine::Callback<>& pressed) {
  addWideButton(Lang::t(key), height_)->released.add(pressed);
  height_ += BUTTON_HEIGHT + INNER_PADDING;
}

void PackCompleteDialog::drawBackToMenu() {
  const bool hasHome = MainMenu::instance().hasHomeScreen();
  drawClose(Lang::t(hasHome ? "MENU_HOME" : "PAUSE_MENU_BACK_TO_MENU"),
            engine::Rect{0, height_, PANEL_WIDTH, BUTTON_HEIGHT}, engine::Callback<>(this, [this] {
              Sounds::playSound(Sounds::FORWARD);
              backToMenuSignal.dispatch();
            }));
  // No gap follows, because the base aligns this area to the panel's lower edge: from 228 the
  // panel grows to 278, and 278 - 50 is 228 again.
  height_ += BUTTON_HEIGHT;
}

void PackCompleteDialog::rate() {
  WebExits::instance().rateAppLegacy();
  handleBgPress();
}

void PackCompleteDialog::handleBgPress() {
  Sounds::playSound(Sounds::FORWARD);
  continueSignal.dispatch();
}

}  // namespace tarso

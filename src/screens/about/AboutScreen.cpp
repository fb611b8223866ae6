/*
 * Builds the common part of the about page and leaves texts and pictures to the edition's class.
 * draw() sets up the scrolling area with an empty content sprite in it, then calls initContent(),
 * where the edition stacks its parts from the top. The helpers for that take a y and return where
 * their part ends, so one result feeds the next call. The header button, the device's back key and
 * the back gesture all end in goBack(), which reports through backSignal and leaves the closing to
 * the listener.
 */
#include "screens/about/AboutScreen.h"

#include <cmath>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/text/TextField.h"
#include "external/WebExits.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"
#include "screens/ScrollingContent.h"
#include "screens/about/AboutScreen_KT.h"
#include "screens/about/AboutScreen_LQX.h"
#include "screens/about/AboutScreen_MQ.h"
#include "screens/dialogs/PanelBase.h"
#include "services/gameservices/GameServiceManager.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"
#include "ui/MenuGround.h"
#include "ui/header/HeaderView.h"
#include "ui/scroller/FooterScrollerButton.h"

namespace tarso {

using engine::make;

namespace {

constexpr double CONTENT_TOP = 10;  // below the header
constexpr double LINK_GAP = 7;

struct MakersPage {
  const char* labelKey;
  // Called on the WebExits instance when the link is tapped, not when the table is built.
  void (WebExits::*open)();
  bool isProductName = false;  // which is written alike in all languages
};

constexpr MakersPage MAKERS_PAGES[] = {{"WEBSITE", &WebExits::gotoWebsite},
                                       {"ABOUT_FACEBOOK", &WebExits::gotoFacebookPage, true},
                                       {"ABOUT_TWITTER", &WebExits::gotoTwitterPage, true},
                                       {"SUB_PRIVACY", &WebExits::gotoPrivacyPage},
                                       {"SUB_TERMS", &WebExits::gotoTermsPage}};

}  // namespace

std::shared_ptr<AboutScreen> AboutScreen::instantiate() {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return make<AboutScreen_MQ>();
  if (AppConfig::APP_TYPE == CommonConfig::LQX) return make<AboutScreen_LQX>();
  // Also the page for an app type that has no line above.
  return make<AboutScreen_KT>();
}

AboutScreen::~AboutScreen() = default;

void AboutScreen::draw() {
  addChild(make<MenuGround>());
  ScrollingScreen::draw();
  content_ = scrollingContent()->addChild(make<engine::Sprite>());
  // The helpers add to content_, so the sprite has to exist before this call.
  initContent();
  GameServiceManager::instance().submitAchievement("aboutpageDone");
}

void AboutScreen::initHeader() {
  const auto header =
      addChild(make<HeaderView>(HeaderView::Options{.text = Lang::t("MENU_ABOUT")}));
  header->setBgAlpha(1);
  header->buttonPressed.add(this, &AboutScreen::goBack);
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>(this, &AboutScreen::goBack));
}

void AboutScreen::goBack() {
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch();
}

void AboutScreen::destroy() {
  // Made in initHeader(), which must have run before the screen is destroyed.
  backHandler_->destroy();
  ScrollingScreen::destroy();
}

double AboutScreen::getContentWidth() const { return PanelBase::PANEL_WIDTH; }

void AboutScreen::updateListAndContent() {
  // Rounded down to keep the left edge on a whole unit: 25 of spare width gives 12, not 12.5.
  content_->setPosition(std::floor((Dimentions::GAME_WIDTH - getContentWidth()) / 2),
                        Dimentions::HEADER_HEIGHT + CONTENT_TOP);
}

double AboutScreen::addCentred(const std::shared_ptr<engine::DisplayObject>& object, double y) {
  // Width and height are read only here, so scale and text must be final before the call.
  content_->addChild(object)->setPosition((getContentWidth() - object->width()) / 2, y);
  return y + object->height();
}

double AboutScreen::addText(const std::string& text, double size, double y) {
  const auto format =
      Fonts::getTextFormat(size, SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR),
                           engine::HorizontalAlign::Centre, engine::VerticalAlign::Top, true);
  const auto field = make<engine::TextField>(getContentWidth(), 0, text, format);
  // The height was given as 0 and now follows the lines; addCentred() needs it for the end that it
  // returns.
  field->setSizing(engine::TextField::Sizing::Height);
  return addCentred(field, y);
}

double AboutScreen::drawFooterButtons(double y) {
  for (const MakersPage& page : MAKERS_PAGES) {
    const auto link = make<FooterScrollerButton>(Lang::t(page.labelKey), getContentWidth(),
                                                 getFooterButtonColour(), page.isProductName);
    link->triggered.add([open = page.open] { (WebExits::instance().*open)(); });
    content_->addChild(link)->setY(y);
    y += FooterScrollerButton::HEIGHT + LINK_GAP;
  }
  // The loop adds a gap after the last link too; five links take five heights and four gaps of 7.
  return y - LINK_GAP;
}

}  // namespace tarso

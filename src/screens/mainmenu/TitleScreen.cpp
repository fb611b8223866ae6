#include "screens/mainmenu/TitleScreen.h"

#include <cmath>

#include "appconfig/menus/PackMenuTypes.h"
#include "appearance/Dimentions.h"
#include "engine/base/Json.h"
#include "external/NewsController.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "screens/ScrollingContent.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "screens/mainmenu/TitleHeader.h"
#include "sound/Sounds.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

using D = Dimentions;

namespace {
constexpr double ART_HEIGHT = 160;
constexpr double ART_CENTRE = 124;       // without its shades
constexpr double ART_TOP_LANDSCAPE = 4;  // between the buttons of the header

double artTop() { return D::IS_LANDSCAPE ? ART_TOP_LANDSCAPE : D::HEADER_HEIGHT + 1; }

}  // namespace

void TitleScreen::init() {
  PackMenuScreen::init();
  UserData::instance().loadFromICloud();
  NewsController& news = NewsController::instance();
  news.successSignal.add(this, &TitleScreen::onNewsReceived);
  if (news.shouldCheck()) news.getNewsAndScheduleNotifications();
  AppMain::instance().stageActivated.add(this, &TitleScreen::redraw);  // it may be another day
}

void TitleScreen::initList() {
  PackMenuScreen::initList();
  art_ = scrollingContent()->addChild(Atlases::mcMenu().createMovie("TitleContent"));
  art_->setTouchable(false);
}

std::shared_ptr<HeaderView> TitleScreen::createHeader() {
  titleHeader_ = engine::make<TitleHeader>();
  titleHeader_->settingsPressed.add(this, [this] {
    Sounds::playSound(Sounds::FORWARD);
    report(MenuSignalTypes::SELECT_SETTINGS);
  });
  titleHeader_->newsPressed.add(this, &TitleScreen::showNews);
  hasUnread_ = !NewsController::instance().hasReadLatestReceivedArticle();
  titleHeader_->showNewsNumber(hasUnread_);
  return titleHeader_;
}

double TitleScreen::getListOffsetFromEdge() const { return artTop() + ART_HEIGHT; }

void TitleScreen::onResize() {
  art_->setPosition(std::floor(D::GAME_WIDTH / 2) - ART_CENTRE, artTop());
  PackMenuScreen::onResize();
}

/// After every movement of the list.
void TitleScreen::optimizeScrolling() {
  PackMenuScreen::optimizeScrolling();
  titleHeader_->fadeFor(getScrollingContentPosition());
}

void TitleScreen::handleSelectItem(ScrollerButton& row) {
  if (row.buttonId != PackMenuTypes::NEWS) return PackMenuScreen::handleSelectItem(row);
  showNews();
}

void TitleScreen::showNews() {
  Sounds::playSound(Sounds::FORWARD);
  titleHeader_->showNewsNumber(false);
  report(MenuSignalTypes::SELECT_NEWS);
  if (!isDestroyed()) redraw();
}

/// The row of the news goes once they are read. It doesn't come under a finger.
void TitleScreen::onNewsReceived() {
  const bool wasUnread =
      std::exchange(hasUnread_, !NewsController::instance().hasReadLatestReceivedArticle());
  titleHeader_->showNewsNumber(hasUnread_);
  if (wasUnread && !hasUnread_) redraw();
}

}  // namespace tarso

#include "screens/mainmenu/MainMenuTabs.h"

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/display/Quad.h"
#include "locaisation/Lang.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "screens/mainmenu/MainMenuTabButton.h"
#include "sound/Sounds.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

using D = Dimentions;

namespace {

constexpr double FOOTER_STEP = 70;
constexpr double SIDE_STEP = 51;
constexpr double SIDE_PADDING = 5;

}  // namespace

void MainMenuTabs::init() {
  Sprite::init();
  bg_ = addChild(engine::make<engine::Quad>(1, 1, Colours::STRIP));
  holder_ = addChild(engine::make<engine::Sprite>());
  addTab(HOME, "IconHome", "MENU_HOME");
  addTab(FEED, "IconFeed", "MENU_FEED");
  addTab(PACKS, "IconPacks", "MENU_PACKS");
  addTab(GALLERY, "IconGallery", "MENU_CHALLENGES");
  updateStartbursts();
  UserData::gameProgress().unlockPackSignal.add(this, &MainMenuTabs::updateStartbursts);
  GoldenPuzzlePacks::instance().pendingPresentationUpdated.add(this,
                                                               &MainMenuTabs::updateStartbursts);
  AppMain::instance().resizeSignal.add(this, &MainMenuTabs::onResize);
  onResize();
}

void MainMenuTabs::addTab(const std::string& name, const char* iconName, const char* textKey) {
  const auto button = holder_->addChild(
      engine::make<MainMenuTabButton>(iconName, Lang::t(textKey), TAB_BAR_HEIGHT));
  button->pressed.add(this, [this, name] { onPressed(name); });
  buttons_[name] = button;
}

void MainMenuTabs::onPressed(const std::string& tabName) {
  selectTab(tabName);
  Sounds::playSound(Sounds::FORWARD);
  selectSignal.dispatch(tabName);
}

void MainMenuTabs::selectTab(const std::string& tabName) {
  for (const auto& [name, button] : buttons_) {
    name == tabName ? button->setViewSelected() : button->setViewDeselected();
  }
}

void MainMenuTabs::updateStartbursts() {
  const auto show = [this](const char* tab, int number) {
    if (const auto button = buttons_.find(tab); button != buttons_.end()) {
      button->second->showNumberBadge(number);
    }
  };
  show(PACKS, PackUtils::instance().getNumNewPacks());
  show(GALLERY, GoldenPuzzlePacks::instance().pendingRegionPresentation() ? 1 : 0);
}

// Layout

double MainMenuTabs::getHeight() {
  if (D::isShortLandscape()) return SIDE_BAR_HEIGHT;
  return TAB_BAR_HEIGHT + (D::ALLOW_FOR_HOME_BAR ? D::HOME_BAR_HEIGHT : 0);
}

void MainMenuTabs::onResize() { D::isShortLandscape() ? layOutSideBar() : layOutFooter(); }

void MainMenuTabs::layOutFooter() {
  bg_->setSize(D::GAME_WIDTH, getHeight());
  setPosition(0, D::GAME_HEIGHT - getHeight());
  double x = 0;
  for (const auto& button : holder_->children()) {
    button->setPosition(x, 0);
    x += FOOTER_STEP;
  }
  const double width = x - FOOTER_STEP + MainMenuTabButton::WIDTH;
  holder_->setPosition((D::GAME_WIDTH - width) / 2, 0);
}

void MainMenuTabs::layOutSideBar() {
  const double notch = D::NOTCH_ON_RIGHT ? D::NOTCH_HEIGHT : 0;
  bg_->setSize(SIDE_BAR_WIDTH + notch, SIDE_BAR_HEIGHT);
  setPosition(D::GAME_WIDTH - SIDE_BAR_WIDTH - notch,
              D::HEADER_HEIGHT + (D::GAME_HEIGHT - D::HEADER_HEIGHT - SIDE_BAR_HEIGHT) / 2);
  double y = 0;
  for (const auto& button : holder_->children()) {
    button->setPosition(0, y);
    y += SIDE_STEP;
  }
  const double height = y - SIDE_STEP + TAB_BAR_HEIGHT;
  holder_->setPosition(SIDE_PADDING, (SIDE_BAR_HEIGHT - height) / 2);
}

}  // namespace tarso

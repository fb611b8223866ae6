/*
 * Arranges what a scene adds in lines from left to right, under a header that closes the page.
 * addItems lets the scene build itself, and add and offer both end in addCell, which only records
 * a cell; its place comes from layOut at each resize. setGround and startLine leave state for
 * addCell: the ground holds until it is changed, the new line for one cell. News and covers lie on
 * the page itself, outside the scrolling content.
 */
#include "gallery/GalleryPage.h"

#include <algorithm>
#include <utility>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "gallery/GalleryScene.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "screens/ScrollingContent.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/ButtonWrapper3.h"
#include "ui/HardwareBackHandler.h"
#include "ui/UIFactory.h"
#include "ui/header/HeaderView.h"

namespace tarso {

using engine::make;
using D = Dimentions;

namespace {
constexpr double EDGE = 8;
constexpr double GAP = 12;
constexpr double CAPTION_HEIGHT = 15;

/// Without a colour: on the menu's ground.
engine::Colour inkOn(std::optional<engine::Colour> ground) {
  if (!ground) return SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
  // Green alone decides how light the ground is: 129 gives black ink, 128 white.
  return engine::greenOf(*ground) > 128 ? Colours::BLACK : Colours::WHITE;
}
}  // namespace

void GalleryPage::addItems() { scene_.build(*this); }

void GalleryPage::initHeader() {
  const auto header = addChild(make<HeaderView>(HeaderView::Options{.text = scene_.name()}));
  header->setBgAlpha(1);
  header->buttonPressed.add(this, &GalleryPage::close);
  backHandler_ = make<HardwareBackHandler>(engine::Callback<>(this, &GalleryPage::close));
}

void GalleryPage::close() {
  Sounds::playSound(Sounds::BACK);
  // The handler goes first, because the gallery answers the signal by destroying this page.
  // Nothing here may touch a member after the dispatch.
  backHandler_->destroy();
  closed.dispatch();
}

void GalleryPage::say(const std::string& news) {
  // The field is made at the first news and reused after that. It takes no touches, so it does not
  // block what lies under it.
  if (!news_) {
    news_ = addChild(make<engine::TextField>(
        D::GAME_WIDTH, 20, "",
        Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER_LEGACY, Colours::RED)));
    news_->setTouchable(false);
    news_->setY(D::GAME_HEIGHT - 20);
  }
  news_->setText(news);
}

void GalleryPage::popUp(const std::shared_ptr<engine::DisplayObject>& popup,
                        const std::vector<engine::Signal<>*>& closers) {
  PopupManager::instance().showAsPopup(popup, {.blur = true});
  // These closures capture nothing of the page, so a late signal is harmless to it; Gallery::clear
  // also hides the popup when the page is left.
  for (auto* signal : closers) signal->add([] { PopupManager::instance().hidePopup(); });
}

void GalleryPage::startLine() { startsLine_ = true; }

void GalleryPage::offer(const std::string& label, std::function<void()> action) {
  const auto text =
      UIFactory::createLine(label, Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, Colours::WHITE));
  const auto button = make<Sprite>();
  // The 16 is a margin of 8 on both sides. A text 18 high is set at y 4 in the 26 of the button.
  button->addChild(make<engine::Quad>(text->width() + 16, 26, Colours::UI_BLUE));
  button->addChild(text)->setPosition(8, (26 - text->height()) / 2);
  make<ButtonWrapper3>(button, ButtonWrapper3::NONE)->pressed.add(std::move(action));
  addCell("", button);
}

void GalleryPage::addCell(const std::string& caption,
                          const std::shared_ptr<engine::DisplayObject>& object) {
  // The exchange uses up the request for a new line, so only this cell gets it.
  Cell cell = {scrollingContent()->addChild(make<Sprite>()), nullptr, object, 0,
               std::exchange(startsLine_, false)};
  // Added before the caption and the object, so that it lies behind them; arrange() gives it its
  // size.
  if (ground_) cell.ground = cell.shown->addChild(make<engine::Quad>(1, 1, *ground_));
  if (!caption.empty()) {
    cell.top = CAPTION_HEIGHT;
    const auto text = cell.shown->addChild(
        UIFactory::createLine(caption, Fonts::getTextFormat(12, inkOn(ground_)), CAPTION_HEIGHT));
    // layOut puts an object this wide at the very edge, so its caption needs its own margin.
    if (object->width() >= D::GAME_WIDTH) text->setX(EDGE);
  }
  cell.shown->addChild(object);
  cells_.push_back(cell);
}

engine::Rect GalleryPage::Cell::arrange() const {
  const engine::Rect area = object->bounds(shown.get());
  // Moves the object by its drawn bounds, so a pivot or a rotation does not matter: one that
  // begins at x -35 is moved 35 to the right. Once it is in place, a further call changes nothing.
  object->setPosition(object->x() - area.x, object->y() - area.y + top);
  if (!ground) return shown->bounds(shown.get());
  // The ground is part of what is measured next. Left at its last size, it would grow by the
  // margin at each layout.
  ground->setPosition(0, 0);
  ground->setSize(1, 1);
  const engine::Rect all = shown->bounds(shown.get()).grownBy(4);
  ground->setPosition(all.x, all.y);
  ground->setSize(all.width, all.height);
  return all;
}

void GalleryPage::onResize() {
  layOut();
  ScrollingScreen::onResize();
}

void GalleryPage::layOut() {
  double x = EDGE, y = getListOffsetFromEdge() + GAP, lineHeight = 0;
  for (const Cell& cell : cells_) {
    const engine::Rect area = cell.arrange();
    // The first cell of a line never wraps, however wide it is, or it would leave an empty line
    // above. After a cell 100 wide, x is 8 + 100 + 12 = 120.
    const bool isFull = x > EDGE && x + area.width > D::GAME_WIDTH - EDGE;
    if (isFull || cell.startsLine) {
      x = EDGE;
      y += lineHeight + GAP;
      lineHeight = 0;
    }
    const bool fillsLine = area.width >= D::GAME_WIDTH;
    cell.shown->setPosition(fillsLine ? 0 : x - area.x, y - area.y);
    x += area.width + GAP;
    lineHeight = std::max(lineHeight, area.height);
  }
}

}  // namespace tarso

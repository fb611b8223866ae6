#include "screens/ScrollingScreen.h"

#include <algorithm>
#include <cmath>

#include "appearance/Dimentions.h"
#include "engine/controls/ListArranger.h"
#include "engine/controls/ListItem.h"
#include "engine/controls/Scroller.h"
#include "engine/display/Quad.h"
#include "engine/motion/AnimationClock.h"
#include "ports/AppMain.h"
#include "screens/ScrollingContent.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

using engine::make;
using engine::TouchPhase;
using D = Dimentions;

namespace {

constexpr double SWIPE_LENGTH = 25;
constexpr double SWIPE_HEIGHT = 40;

/// Rows that draw themselves when they are first shown are measured then.
constexpr double SECOND_LAYOUT = 0.1;

/// Of horizontal lists, for what stands behind their last item.
constexpr double ROOM_AT_THE_RIGHT = 130;

}  // namespace

void ScrollingScreen::init() {
  Sprite::init();
  draw();
  AppMain::instance().resizeSignal.add(this, &ScrollingScreen::onResize);
  addedToStage.addOnce(this, &ScrollingScreen::handleAddedToStage);
}

void ScrollingScreen::draw() {
  body_ = addChild(make<Sprite>());
  touched.add(this, &ScrollingScreen::onTouched);
  margin_ = getMargin();
  numRows_ = getNumRows();
  initList();
  addItems();
  initHeader();
}

void ScrollingScreen::initList() {
  content_ = body_->addChild(make<ScrollingContent>());
  touchSurface_ = content_->addChild(make<engine::Quad>(getTouchAreaWidth(), getTouchAreaHeight()));
  touchSurface_->setY(getTouchTextureY());
  touchSurface_->setAlpha(0);

  listHolder_ = content_->addChild(make<engine::ListItem>());
  listHolder_->setSize(getBoundsWidth(), D::GAME_HEIGHT);
  listHolder_->setY(getListOffsetFromEdge());
  list_ = make<engine::ListArranger>(listHolder_, make<Sprite>(), getListOrientation());
  list_->setItemsPerLine(numRows_);
  list_->setGap(getItemSpace());

  scroll_ = make<engine::Scroller>(content_, getListOrientation());
  scroll_->updated.add(this, &ScrollingScreen::onScrollerUpdate);
  scroll_->moved.add(this, &ScrollingScreen::onScrollerMove);
  scroll_->down.add(this, &ScrollingScreen::onScrollerDown);
  scroll_->up.add(this, &ScrollingScreen::onScrollerUp);
  scroll_->setBounds(getBoundsWidth(), getBoundsHeight());
}

void ScrollingScreen::handleAddedToStage() {
  onResize();
  engine::delay(SECOND_LAYOUT, this, &ScrollingScreen::onResize);
}

void ScrollingScreen::onResize() {
  updateListAndContent();
  updateListHolderYPosition();
  optimizeScrolling();
  resizeTouchSurface();
  onResizeScroller();  // last, so that it knows how long the content is now
}

void ScrollingScreen::onResizeScroller() {
  scroll_->setBounds(getBoundsWidth(), getBoundsHeight());
}

void ScrollingScreen::updateListAndContent() {
  listHolder_->setSize(getBoundsWidth(), D::GAME_HEIGHT);
  list_->container()->setX(std::floor((D::GAME_WIDTH - getContentWidth()) / 2));
}

void ScrollingScreen::updateListHolderYPosition() { listHolder_->setY(getListOffsetFromEdge()); }

void ScrollingScreen::resizeTouchSurface() {
  // Made small first, so that it doesn't count in what it is to cover.
  constexpr double SMALL = 5;
  if (isVertical()) {
    touchSurface_->setHeight(SMALL);
    touchSurface_->setHeight(content_->height() + getBottomPadding());
  } else {
    touchSurface_->setWidth(SMALL);
    touchSurface_->setWidth(content_->width() + getBottomPadding());
  }
}

double ScrollingScreen::getBoundsWidth() const { return D::GAME_WIDTH; }
double ScrollingScreen::getBoundsHeight() const { return D::GAME_HEIGHT - body_->y(); }
double ScrollingScreen::getListOffsetFromEdge() const { return D::HEADER_HEIGHT; }
double ScrollingScreen::getContentWidth() const { return D::MAIN_MENU_ITEM_WIDTH; }

double ScrollingScreen::getTouchAreaWidth() const {
  return std::max(D::GAME_WIDTH, D::GAME_HEIGHT);
}
double ScrollingScreen::getTouchAreaHeight() const { return getTouchAreaWidth(); }

double ScrollingScreen::getListHeight() const { return list_->container()->height() + 2 * margin_; }

void ScrollingScreen::updateListSize() {
  list_->arrange();
  engine::Sprite& items = *list_->container();
  listHolder_->setHeight(getListHeight());
  listHolder_->setWidth(items.width() + 2 * margin_);
  items.setPosition(std::floor((listHolder_->width() - items.width()) / 2),
                    std::floor((listHolder_->height() - items.height()) / 2));
  if (!stage()) return;  // it is laid out when it is shown
  updateListAndContent();
  resizeTouchSurface();
  scroll_->settle();
}

void ScrollingScreen::optimizeScrolling() {
  for (const auto& item : list_->items()) {
    isOnscreen(dynamic_cast<const IListItem&>(*item)) ? showItem(*item) : hideItem(*item);
  }
}

bool ScrollingScreen::isOnscreen(const IListItem& item) const {
  const double top = item.globalPosition().y;
  return top > -item.getHeight() && top + item.getContentYOffset() < D::GAME_HEIGHT;
}

void ScrollingScreen::showItem(engine::DisplayObject& item) { item.setVisible(true); }
void ScrollingScreen::hideItem(engine::DisplayObject& item) { item.setVisible(false); }

void ScrollingScreen::scrollTo(double dest) {
  const double lowest = isVertical() ? D::GAME_HEIGHT - content_->height()
                                     : D::GAME_WIDTH - content_->width() - ROOM_AT_THE_RIGHT;
  scroll_->jumpTo(std::min(std::max(dest, lowest), 0.0));
  optimizeScrolling();
}

double ScrollingScreen::getScrollingContentPosition() const { return scroll_->offset(); }

void ScrollingScreen::onTouched(engine::TouchEvent& event) {
  const auto touch = event.touch(*this);
  if (!touch) return;
  if (touch->phase == TouchPhase::Began) touchBegan(*touch);
  if (touch->phase == TouchPhase::Moved) touchMoved(*touch);
  if (!touch->isOver()) return;
  const bool goesBack = touch->phase == TouchPhase::Ended && isBackGesture();
  touchDownPoint_.reset();
  if (touch->phase == TouchPhase::Ended && !goesBack) return touchEnded(*touch);
  touchLost(*touch);
  if (goesBack) handleBackGesture();
}

void ScrollingScreen::onScrollerDown() { touchDownPoint_ = scroll_->touchPoint(); }

bool ScrollingScreen::isBackGesture() const {
  if (!isVertical() || !touchDownPoint_) return false;
  const engine::Point way = scroll_->touchPoint() - *touchDownPoint_;
  return touchDownPoint_->x < D::GAME_WIDTH / 2 && way.x > SWIPE_LENGTH &&
         std::abs(way.y) < SWIPE_HEIGHT;
}

void ScrollingScreen::touchLost(const engine::Touch& touch) {
  auto* row = getObjectOfTypeFromTouchTarget<ScrollerButton>(touch);
  if (row && row->isOver()) row->out();
  scroll_->letGo();
}

void ScrollingScreen::touchBegan(const engine::Touch& touch) {
  scroll_->drag(touch.positionIn(*this));
  if (auto* row = getObjectOfTypeFromTouchTarget<ScrollerButton>(touch)) row->over();
}

void ScrollingScreen::touchMoved(const engine::Touch& touch) {
  scroll_->drag(touch.positionIn(*this));
  auto* row = getObjectOfTypeFromTouchTarget<ScrollerButton>(touch);
  if (row && scroll_->isHoldPassed()) row->out();
  optimizeScrolling();
}

void ScrollingScreen::touchEnded(const engine::Touch& touch) {
  scroll_->fling();
  auto* row = getObjectOfTypeFromTouchTarget<ScrollerButton>(touch);
  if (!row || !row->isOver()) return;
  row->out();
  handleSelectItem(*row);
}

void ScrollingScreen::handleSelectItem(ScrollerButton& row) { row.triggered.dispatch(); }

}  // namespace tarso

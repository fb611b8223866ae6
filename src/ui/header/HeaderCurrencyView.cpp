/*
 * Takes a store's new total either straight into the display or as a swarm of pictures that fly
 * along a curve to the counter. handleCurrecnyUpdate() chooses, fly() splits the sum, launch()
 * starts a picture and land() pays its value into the display through the subclass's hooks. Two
 * counts go along: the pictures in flight decide when the end is signalled, and their worth lets a
 * subclass leave out what has not landed. A list shared by all instances tells which view the
 * pictures fly to.
 */
#include "ui/header/HeaderCurrencyView.h"

#include <algorithm>
#include <vector>

#include "engine/base/Random.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "game/tutorial/UpsellTooltip.h"
#include "sound/Sounds.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::Point;

namespace {

constexpr double TOOLTIP_OVERLAP = 6;  // of its spike with the header
constexpr double FLIGHT_SECONDS = 1;
constexpr double FASTEST_SPIN = 0.04;  // radians a frame

/// All that were built and not destroyed, the newest last.
std::vector<const HeaderCurrencyView*>& liveCurrencyViews() {
  static std::vector<const HeaderCurrencyView*> views;
  return views;
}

/// How much one picture stands for, so that large sums don't take too many.
int worthOfOne(int items) {
  // The steps keep the swarm small: 299 items make 299 pictures, but 300 make 100, 500 make 100
  // and 3000 make 200.
  if (items >= 3000) return 15;
  if (items >= 500) return 5;
  return items >= 300 ? 3 : 1;
}

/// Of pictures that follow each other closely only some are heard.
int soundsEvery(double stagger) {
  // At 0.02 seconds apart every fifth is heard, at 0.05 every second one: a sound each 0.1 seconds
  // in both cases.
  if (stagger >= 0.1) return 1;
  return stagger >= 0.05 ? 2 : 5;
}

double between(double from, double to) { return from + (to - from) * engine::random(); }

/// Somewhere in the middle of the way.
Point wayPoint(Point from, Point to) {
  // Meant for a target above and to the right of the start, since the distances are added to the
  // start's x and to the target's y. From (100, 400) to (300, 0) the point has an x between 140
  // and 260 and a y between 80 and 320.
  const double width = std::abs(to.x - from.x), height = std::abs(to.y - from.y);
  const double x = between(from.x + 0.2 * width, from.x + 0.8 * width);
  return {x, between(to.y + 0.2 * height, to.y + 0.8 * height)};
}

}  // namespace

HeaderCurrencyView::~HeaderCurrencyView() { leaveList(); }

void HeaderCurrencyView::leaveList() { std::erase(liveCurrencyViews(), this); }

bool HeaderCurrencyView::isNewest() const {
  return !liveCurrencyViews().empty() && liveCurrencyViews().back() == this;
}

void HeaderCurrencyView::init() {
  Sprite::init();
  liveCurrencyViews().push_back(this);
  const auto button = UIFactory::createInvisButton(WIDTH, 43);
  button->released.add(this, &HeaderCurrencyView::handleCurrencyViewPress);
  button->firstFingerOnly = true;  // what opens would cover what the other finger chooses
  // Added before initView(), because getHeight() reads it and the subclass's content must lie
  // above it.
  bg_ = addChild(button->display());
  initView();
  // Comes after the subclass's content, so that the pictures fly over it.
  currencyHolder_ = addChild(engine::make<Sprite>());
  refreshViewFromData();
  listenForDataUpdates();
}

void HeaderCurrencyView::setHeight(double height) {
  bg_->setHeight(height);
  if (upsellTooltip_) upsellTooltip_->setY(height - TOOLTIP_OVERLAP);
}

void HeaderCurrencyView::showTooltip(const std::string& text) {
  const auto belowFlight = static_cast<std::size_t>(childIndex(currencyHolder_.get()));
  upsellTooltip_ = addChildAt(engine::make<UpsellTooltip>(text, true), belowFlight);
  // Asks bg_ for the height, since a subclass may return its counter's height from getHeight().
  upsellTooltip_->setPosition(getWidth() - UpsellTooltip::WIDTH, bg_->height() - TOOLTIP_OVERLAP);
  upsellTooltip_->pressed.add(this, [this] { storeOpenedSignal.dispatch(); });
}

void HeaderCurrencyView::handleCurrecnyUpdate(int items, int oldItems,
                                              const CurrencyFlight& flight) {
  if (flight.from && isNewest()) {
    if (items > oldItems) fly(items - oldItems, flight);
  } else {
    updateDisplayedValue(items);
  }
}

void HeaderCurrencyView::fly(int items, const CurrencyFlight& flight) {
  const double stagger = flight.forceStagger == -1 ? getStagger(items) : flight.forceStagger;
  const Point start = toLocal(*flight.from);
  const int worth = worthOfOne(items);
  for (int i = 0; items > 0; ++i, items -= worth) {
    const Point from = {start.x + flight.startSpreadX * (engine::random() - 0.5),
                        start.y + flight.startSpreadY * (engine::random() - 0.5)};
    // The last picture takes what remains: 302 items make 100 pictures worth 3 and one worth 2.
    launch(std::min(worth, items), i % soundsEvery(stagger) == 0, flight.delay + stagger * i, from,
           wayPoint(start, getBesierDestination()));
  }
}

void HeaderCurrencyView::launch(int value, bool sounds, double delay, Point from, Point through) {
  auto item = getCoinGraphic();
  // Without a drawing an empty sprite flies, so that the value still lands.
  if (!item) item = engine::make<Sprite>();
  item->setTouchable(false);
  item->setVisible(false);
  item->setPosition(from);
  currencyHolder_->addChildAt(item, 0);  // what was launched before flies above
  // Counted now and not when the delay is over, so that pictures still waiting hold back the end
  // signal.
  ++numCurrencyItems_;
  itemsInFlight_ += value;

  auto* flying = item.get();
  engine::tween(item, FLIGHT_SECONDS)
      .through(engine::X, engine::Y, {through, getBesierDestination()})
      .to(engine::SCALE, getBesierDestScale())
      .ease(engine::ease::quadIn)
      .delay(delay)
      .onStart(flying, [flying] { flying->setVisible(true); })
      .onStep(flying,
              [flying, spin = between(-FASTEST_SPIN, FASTEST_SPIN)] {
                flying->setRotation(flying->rotation() + spin);
              })
      .onEnd(this, &HeaderCurrencyView::land, flying, value, sounds);
}

void HeaderCurrencyView::land(engine::DisplayObject* item, int value, bool sounds) {
  item->destroy();
  itemsInFlight_ -= value;
  incrementDisplayedValue(value);
  if (sounds) Sounds::playSound(Sounds::GET_COIN);
  if (--numCurrencyItems_ > 0) return;
  currencyAnimationFinishedSignal.dispatch();
  // Who waited for this may have closed the screen, or earned something that flies already.
  const auto& live = liveCurrencyViews();
  // The list is searched by address alone, and the count is read only if the view is still in it.
  const bool isLive = std::find(live.begin(), live.end(), this) != live.end();
  if (isLive && numCurrencyItems_ == 0) handleFinalCoinHit();
}

void HeaderCurrencyView::destroy() {
  // Leaves before the teardown, so that the view built before it is the newest from here on. The
  // destructor's second call then finds nothing to remove.
  leaveList();
  Sprite::destroy();
}

}  // namespace tarso

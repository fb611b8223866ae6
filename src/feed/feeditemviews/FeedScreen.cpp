/*
 * Shows the feed as one list of rows, in which a day's heading is followed by its cards. FeedModel
 * answers getFeed() through signals: handleFeedUpdated either rebuilds rows_ or swaps single
 * cards, a failure shows the strip, and each of these ends in repositionAllItems(), which lays out
 * the whole list again. Presses come in as a card, are traced back to their row by rowOf(), and
 * leave as reports to the menu, except quiz answers, which the touch handlers pass straight to the
 * quiz. The scroll position outlives the screen in ScreenMemory.
 */
#include "feed/feeditemviews/FeedScreen.h"

#include <cmath>

#include "appconfig/DevBuild.h"
#include "appconfig/PlatformConfig.h"
#include "appearance/Dimentions.h"
#include "engine/data/Timers.h"
#include "engine/motion/AnimationClock.h"
#include "external/Tracking.h"
#include "feed/FeedItemTypes.h"
#include "feed/FeedModel.h"
#include "feed/GameDate.h"
#include "feed/feeditemviews/DailyQuizFeedItemView.h"
#include "feed/feeditemviews/DateLabel.h"
#include "feed/feeditemviews/FeedItemViewCreator.h"
#include "feed/feeditemviews/NoInternetStrip.h"
#include "feed/feeditemviews/PuzzleSelectItemSneakPeek.h"
#include "game/PuzzleReferer.h"
#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "screens/ScreenMemory.h"
#include "screens/ScrollingContent.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/SelectGameModeDialog.h"
#include "screens/mainmenu/MainMenuTabs.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "services/adverts/VideoAds.h"
#include "sound/Sounds.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/UIFactory.h"
#include "utils/DateUtils.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

using engine::make;
using D = Dimentions;
using Items = FeedItemTypes;

namespace {

constexpr double INITIAL_FEED_Y_OFFSET = 20;
constexpr double FEED_SPACING = 10;
constexpr double DAY_SPACING = 10;
constexpr double DAY_BUTTON_WIDTH = 60, DAY_BUTTON_HEIGHT = 30;
constexpr double RIGHT_COLUMN = 159;  // so that it ends with the wide cards

bool isOfTheDay(const FeedItemModel& item) {
  return item.type == Items::DAILY_PUZZLE || item.type == Items::BONUS_DAILY_PUZZLE;
}

// Null for a heading too, since a dynamic_cast of a null pointer gives null; loops over rows_ need
// no test of their own.
PuzzleSelectItemSneakPeek* asSneakPeek(const std::shared_ptr<ScrollerButton>& card) {
  return dynamic_cast<PuzzleSelectItemSneakPeek*>(card.get());
}

PuzzleSelectItemFeed* asNarrow(const std::shared_ptr<ScrollerButton>& card) {
  return dynamic_cast<PuzzleSelectItemFeed*>(card.get());
}

}  // namespace

void FeedScreen::init() {
  PackMenuScreen::init();
  if (DevBuild::instance().adminMode()) addDayButtons();
  Tracking::instance().logScreenView("s_feed");
}

void FeedScreen::addItems() {
  PackMenuScreen::addItems();
  // The holder and both listeners have to be there before getFeed(), because an answer that comes
  // during the call would otherwise find no place for its cards or go unheard.
  holder_ = scrollingContent()->addChild(make<engine::Sprite>());
  FeedModel::instance().feedUpdated.add(this, &FeedScreen::handleFeedUpdated);
  FeedModel::instance().serverUpdateFailed.add(this, &FeedScreen::showNoInternetStrip);
  FeedModel::instance().getFeed();
}

void FeedScreen::handleAddedToStage() {
  PackMenuScreen::handleAddedToStage();
  const double y = ScreenMemory::instance().feedScrollY;
  // Zero is the top, where a new list stands anyway.
  if (y != 0) scrollTo(y);
  constexpr double ADVERTS_DELAY = 0.5;
  engine::delay(ADVERTS_DELAY, this, &FeedScreen::prepareVideos);
}

void FeedScreen::destroy() {
  // Kept before the base class is destroyed, while the content still has its position;
  // handleAddedToStage() of the next feed screen scrolls back to it.
  ScreenMemory::instance().feedScrollY = getScrollingContentPosition();
  PackMenuScreen::destroy();
}

/// They take the whole game to another day.
void FeedScreen::addDayButtons() {
  constexpr double GAP = 10;
  dayButtons_ = addChild(make<AdminButtonHolder>());
  for (const int days : {-1, 1}) {
    const auto button = UIFactory::createAdminButton(days < 0 ? "- DAY" : "+ DAY", DAY_BUTTON_WIDTH,
                                                     DAY_BUTTON_HEIGHT);
    // The minus button starts at -60 - 10 = -70 and the plus button at 0. As onResize() puts the
    // holder 60 from the right edge, the plus button ends at that edge.
    if (days < 0) button->setX(-DAY_BUTTON_WIDTH - GAP);
    button->released.add(this, [days] {
      Sounds::playSound(Sounds::CONFIRM);
      GameDate& date = GameDate::instance();
      date.forceToday(DateUtils::addDays(date.getToday(), days));
      // Asked for after the day is forced, so that the rows follow the new day.
      FeedModel::instance().getFeed();
    });
    dayButtons_->addButton(button);
  }
}

// A server that can't be reached

void FeedScreen::showNoInternetStrip() {
  // Made at the first failure, then only shown and hidden, so selected gets its listener once.
  if (!noInternetStrip_) {
    noInternetStrip_ = addChild(make<NoInternetStrip>());
    noInternetStrip_->selected.add(this, &FeedScreen::refresh);
    if (dayButtons_) addChild(dayButtons_);  // above it
  }
  noInternetStrip_->setVisible(true);
  repositionAllItems();
}

// Called only by the strip's own signal, so the strip exists. It is hidden before the layout,
// which reads its visibility to decide where the rows start; another failure brings it back.
void FeedScreen::refresh() {
  Sounds::playSound(Sounds::FORWARD);
  noInternetStrip_->setVisible(false);
  repositionAllItems();
  FeedModel::instance().getFeed(true);
}

// Cards

void FeedScreen::handleFeedUpdated(const FeedDays& days) {
  // Only the first day of each list is compared. Both are tested for emptiness before front() is
  // called, and an empty one counts as another day: drawDays() then clears the old rows.
  const bool isSameDay = !rows_.empty() && !days.empty() &&
                         DateUtils::datesAreEqual(rows_.front().date, days.front()->date);
  isSameDay ? updateExistingFeedItems(days) : drawDays(days);
}

void FeedScreen::drawDays(const FeedDays& days) {
  // rows_ is emptied before the first view is destroyed, so whatever runs during destroy() finds
  // no row that points to a dying card.
  for (const Row& row : std::exchange(rows_, {})) row.view->destroy();
  for (const auto& day : days) {
    // A heading's row has neither card nor item, and the missing card is how the other methods
    // recognise it.
    rows_.push_back({.view = make<DateLabel>(day->date), .date = day->date});
    for (const auto& item : day->feedItems) {
      const auto card = FeedItemViewCreator::createFeedItemView(*item, day->date);
      // View and card are the same object here: one pointer to place and destroy it, the other to
      // ask it as a button.
      if (card) rows_.push_back({card, card, item, day->date});
    }
  }
  repositionAllItems();
}

/// Only what has arrived: the player may be reading the others.
void FeedScreen::updateExistingFeedItems(const FeedDays& days) {
  for (const auto& day : days) {
    for (Row& row : rows_) {
      const auto* sneakPeek = asSneakPeek(row.card);
      // Only cards of the daily puzzles and sneak peeks are replaced, and only within their own
      // day. The test for an item comes first, as headings have none to read a type from.
      if (!row.item || !(isOfTheDay(*row.item) || sneakPeek) ||
          !DateUtils::datesAreEqual(row.date, day->date)) {
        continue;
      }
      const auto item = day->getFeedItemWithType(row.item->type);
      const bool waited = sneakPeek && !sneakPeek->hasPuzzle();  // its item is filled in place
      // Comparing pointers shows whether the model has put another item in place. It can't show
      // that the same item has gained its puzzle, so a sneak peek built without one is always made
      // anew.
      if (!item || (item == row.item && !waited)) continue;
      row.view->destroy();
      // The new card has no parent yet, by which repositionAllItems() knows that it must add it to
      // the holder.
      row.card = FeedItemViewCreator::createFeedItemView(*item, row.date);
      row.view = row.card;
      row.item = item;
    }
  }
  repositionAllItems();
}

/// Cards draw themselves when they come to the stage, so they get their height before.
void FeedScreen::repositionAllItems() {
  const bool hasStrip = noInternetStrip_ && noInternetStrip_->visible();
  // The rows start at 20, or at 50 while the strip of 30 is visible.
  double y = INITIAL_FEED_Y_OFFSET + (hasStrip ? NoInternetStrip::HEIGHT : 0);
  PuzzleSelectItemFeed* left = nullptr;  // waits for a neighbour
  for (const Row& row : rows_) {
    PuzzleSelectItemFeed* narrow = asNarrow(row.card);
    // A narrow card that waits hasn't moved y yet. When a heading or a wide card follows, it stays
    // alone in its line, and y first has to pass below it, or the two would overlap.
    if (left && !narrow) y += std::exchange(left, nullptr)->getHeight() + FEED_SPACING;
    // Extra room above a heading: the first one stands at 20 + 10 = 30 when there is no strip.
    if (!row.card) y += DAY_SPACING;
    row.view->setPosition(left ? RIGHT_COLUMN : 0, y);
    if (narrow && !left) {
      // y stays as it is, so that a narrow card that comes next lands at the same height in the
      // right column.
      left = narrow;
      continue;
    }
    if (left) {
      // The order matters: the right card is first raised to the left one's height, then the left
      // one to the result, so both end as high as the higher. With 200 on the left and 220 on the
      // right, the right stays at 220 and the left grows to 220.
      narrow->setMinHeight(left->getHeight());
      left->setMinHeight(narrow->getHeight());
      left = nullptr;
    }
    // Headings and cards share only Sprite as the type of view, so the height is asked through
    // IListItem. The cast is to a reference: a view that isn't a list item would throw
    // std::bad_cast.
    const auto& measured = dynamic_cast<const IListItem&>(*row.view);
    y += measured.getHeight() + FEED_SPACING;
  }
  for (const Row& row : rows_) {
    // Done after the loop above has set positions and least heights. Cards already in the holder
    // are passed over and keep what they have drawn.
    if (!row.view->parent()) holder_->addChild(row.view);
  }
  updateListSize();
}

// Finds a card by its address; null for one that has been replaced. The result points into rows_,
// so it holds only until the rows change.
const FeedScreen::Row* FeedScreen::rowOf(const ScrollerButton& card) const {
  for (const Row& row : rows_) {
    if (row.card.get() == &card) return &row;
  }
  return nullptr;
}

// Layout

void FeedScreen::onResize() {
  // Rounded down so that the centred column starts on a whole coordinate.
  holder_->setPosition(std::floor((D::GAME_WIDTH - D::MAIN_MENU_ITEM_WIDTH) / 2), D::HEADER_HEIGHT);
  if (dayButtons_) dayButtons_->setPosition(D::GAME_WIDTH - DAY_BUTTON_WIDTH, D::HEADER_HEIGHT);
  PackMenuScreen::onResize();
}

double FeedScreen::getBottomPadding() const {
  return PackMenuScreen::getBottomPadding() +
         (D::isShortLandscape() ? 0 : MainMenuTabs::getHeight());
}

void FeedScreen::optimizeScrolling() {
  for (const Row& row : rows_) {
    // Headings are left visible; only cards are switched off while they lie outside the screen.
    if (row.card) row.view->setVisible(isOnscreen(*row.card));
  }
}

// Videos that pay for a puzzle

void FeedScreen::prepareVideos() {
  constexpr double INTERVAL = 3000;  // milliseconds
  VideoAds& videos = VideoAds::instance();
  // Another video is asked for only when none is waiting.
  if (videos.enabled() && !videos.hasRewardedVideo()) videos.cacheVideo();
  const auto check = [this] {
    VideoAds& adverts = VideoAds::instance();
    // The simulator is asked for no video: there the sneak peeks depend on noAdsVIP() alone.
    updateSneakPeeks(PlatformConfig::IS_SIMULATOR
                         ? !VideoAdsModel::instance().noAdsVIP()
                         : adverts.enabled() && adverts.hasRewardedVideo());
  };
  check();
  // Whether a video is ready is polled, so a sneak peek can lag behind by up to three seconds.
  engine::Timers::instance().every(INTERVAL, this, check);
  // A video that starts is used up, so the sneak peeks are disabled at once without waiting for
  // the next check, which enables them again if another is ready.
  videos.startSignal.add(this, [this] { updateSneakPeeks(false); });
}

void FeedScreen::updateSneakPeeks(bool hasVideo) {
  for (const Row& row : rows_) {
    if (auto* sneakPeek = asSneakPeek(row.card)) sneakPeek->checkAndUpdateEnabled(hasVideo);
  }
}

// What a press leads to

std::shared_ptr<DailyQuizFeedItemView> FeedScreen::quizBelow(const engine::Touch& touch) const {
  const auto* quiz = getObjectOfTypeFromTouchTarget<DailyQuizFeedItemView>(touch);
  // The touch gives a bare pointer; going through the row turns it into a shared one, which keeps
  // the card alive while the caller works with it. A quiz that isn't over doesn't count, nor does
  // one without a row.
  const Row* row = quiz && quiz->isOver() ? rowOf(*quiz) : nullptr;
  return row ? std::dynamic_pointer_cast<DailyQuizFeedItemView>(row->card) : nullptr;
}

void FeedScreen::touchBegan(const engine::Touch& touch) {
  // The base class goes first, because quizBelow() accepts only a quiz that is already over.
  PackMenuScreen::touchBegan(touch);
  if (const auto quiz = quizBelow(touch)) quiz->touchAt(touch.positionIn(*quiz));
}

void FeedScreen::touchEnded(const engine::Touch& touch) {
  const auto quiz = quizBelow(touch);
  // Read before the base class handles the release, while the quiz can still be over, and acted on
  // afterwards. A choice exists only if there is a quiz, so the last line needs no test for null.
  const auto choice = quiz ? quiz->choiceAt(touch.positionIn(*quiz)) : std::nullopt;
  PackMenuScreen::touchEnded(touch);
  if (choice) quiz->answer(*choice);
}

void FeedScreen::handleSelectItem(ScrollerButton& card) {
  const Row* row = rowOf(card);
  // A row found by its card has an item, since drawDays() fills both together; the lines below
  // rely on that.
  if (!row) return;
  if (isOfTheDay(*row->item)) return playDaily(*row);
  // Asked before asNarrow(), so that a sneak peek never reaches playFromPack() and its video isn't
  // passed by.
  if (asSneakPeek(row->card)) return playSneakPeek(*row);
  if (asNarrow(row->card)) return playFromPack(*row->item);
  // Given a pointer, any_cast answers null for another type and doesn't throw, so the kinds of
  // extraData can be tried in turn.
  if (const auto* pack = std::any_cast<std::shared_ptr<PackData>>(&card.extraData)) {
    return handlePackPress(*pack);
  }
  if (const auto* follow = std::any_cast<engine::Callback<>>(&card.extraData)) (*follow)();
}

void FeedScreen::playDaily(const Row& row) {
  const auto& puzzle = asNarrow(row.card)->puzzleData();
  if (puzzle->jigsawTextureName.empty()) return;  // it has not arrived
  Sounds::playSound(Sounds::FORWARD);
  const bool isBonus = row.item->type == Items::BONUS_DAILY_PUZZLE;
  report(MenuSignalTypes::SELECT_DAILY_PUZZLE,
         MenuSignalTypes::DailyPuzzle{puzzle, row.date, isBonus, PuzzleReferer::FEED_DAILY_PUZZLE});
}

void FeedScreen::playSneakPeek(const Row& row) {
  const auto* card = asSneakPeek(row.card);
  // updateSneakPeeks() keeps this state; without a video the press ends in a message and reports
  // nothing.
  if (!card->enabled()) {
    Sounds::playSound(Sounds::REFUSAL);
    return PopupManager::instance().showDialog(Lang::t("ERROR_VIDEO_UNAVAILABLE_TITLE"),
                                               Lang::t("ERROR_VIDEO_UNAVAILABLE_BODY"),
                                               ButtonData::OK());
  }
  Sounds::playSound(Sounds::FORWARD);
  const PackPuzzleReference place = *PackPuzzleReference::parse(row.item->data);
  report(MenuSignalTypes::SELECT_SNEAK_PEEK_PUZZLE,
         MenuSignalTypes::SneakPeek{card->puzzleData(), place, PuzzleReferer::FEED_SNEAK_PEEK});
}

/// In the only game mode, or in the one that the player chooses.
void FeedScreen::playFromPack(const FeedItemModel& item) {
  const auto place = PackPuzzleReference::parse(item.data);
  const auto pack = place ? PackDataManager::instance().getPackById(place->packId) : nullptr;
  if (!pack) return;
  Sounds::playSound(Sounds::FORWARD);
  // The place is captured by value, because the dialog may call this after playFromPack() has
  // returned.
  const auto play = [this, place](int mode) {
    report(MenuSignalTypes::SELECT_PACK_PUZZLE,
           MenuSignalTypes::PackPuzzle{{place->packId, place->puzzleIndex, mode},
                                       PuzzleReferer::FEED_PACK_PUZZLE});
  };
  const engine::Json& modes = engine::member(engine::member(item.data, "puzzle_data"), "gameModes");
  // The player is asked only if both the item and the pack offer two modes or more. An item with
  // three modes in a pack with one starts in mode 0 straight away, as does an item whose gameModes
  // isn't an array.
  if (!modes.is_array() || modes.size() < 2 || pack->getNumModes() < 2) return play(0);
  SelectGameModeDialog::ask(
      {modes.begin(), modes.end()},
      PackUtils::getGameModeCompleteStatuses(place->packId, place->puzzleIndex),
      pack->getNumModes(), {this, play});
}

}  // namespace tarso

/*
 * Makes the feed card of a pack's puzzle, which may ask for a video before play. The constructor
 * reads the item and the saved progress once and settles whether a puzzle is there and whether a
 * video is due. If one is due, init() makes the card higher and draw() puts the bar into that
 * room. checkAndUpdateEnabled() may come before or after draw(), because enabled_ keeps the state
 * until there is a bar to show it.
 */
#include "feed/feeditemviews/PuzzleSelectItemSneakPeek.h"

#include <cmath>

#include "appconfig/menus/MainMenu.h"
#include "appearance/Dimentions.h"
#include "feed/FeedItemTypes.h"
#include "feed/feeditemviews/WatchVideoButton.h"
#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "resources/Fonts.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

namespace {

constexpr double VIDEO_BUTTON_BOTTOM = 10;

bool isBegun(const PackPuzzleReference& place) {
  return MidPuzzleProgressManager::isPackPuzzleInProgress(place.packId, place.puzzleIndex, 0);
}

/// Of the one mode that is offered.
std::vector<int> statusOf(const PackPuzzleReference& place) {
  if (isBegun(place)) return {PuzzleCompleteStatus::MID_PUZZLE};
  const auto all = PackUtils::getGameModeCompleteStatuses(place.packId, place.puzzleIndex);
  // With 3 statuses, index 2 gives the last one and index 3 falls back to UNLOCKED; a negative
  // index counts as 0.
  const auto mode = static_cast<std::size_t>(std::max(0, place.modeIndex));
  return {mode < all.size() ? all[mode] : PuzzleCompleteStatus::UNLOCKED};
}

}  // namespace

// place_ has to stay declared before hasPuzzle_ and needsVideo_: members are set in the order of
// their declaration, and both read it.
PuzzleSelectItemSneakPeek::PuzzleSelectItemSneakPeek(const FeedItemModel& item)
    : PuzzleSelectItemFeed(puzzleOf(item), statusOf(placeOf(item))),
      type_(item.type),
      place_(placeOf(item)),
      hasPuzzle_(engine::member(item.data, "puzzle_data").is_object() &&
                 PackDataManager::instance().getPackById(place_.packId, true)),
      needsVideo_(!isBegun(place_) && !VideoAdsModel::instance().noAdsVIP()) {}

void PuzzleSelectItemSneakPeek::init() {
  constexpr double GAP = 7, STEP = 5;
  PuzzleSelectItemFeed::init();
  if (!needsVideo_) return;
  // Rounded up to a multiple of STEP: a height of 200 gives 197 / 5 = 39.4, so y is 200 and the
  // card becomes 200 + 30 + 10 = 240 high.
  const double y = std::ceil((getHeight() - VIDEO_BUTTON_BOTTOM + GAP) / STEP) * STEP;
  setMinHeight(y + WatchVideoButton::HEIGHT + VIDEO_BUTTON_BOTTOM);
}

void PuzzleSelectItemSneakPeek::draw() {
  PuzzleSelectItemFeed::draw();
  if (!needsVideo_) return;
  videoButton_ = addChild(engine::make<WatchVideoButton>(Dimentions::THUMBNAIL_IMAGE_SIZE));
  // Measured from the foot, so the bar moves down with it if a neighbour has made the card higher
  // since init().
  videoButton_->setPosition(PAD, getHeight() - WatchVideoButton::HEIGHT - VIDEO_BUTTON_BOTTOM);
  // Gives the new bar the alpha of the state known so far. Passing enabled_ back in leaves it
  // unchanged.
  checkAndUpdateEnabled(enabled_);
}

void PuzzleSelectItemSneakPeek::checkAndUpdateEnabled(bool videoReady) {
  constexpr double DIMMED = 0.2;
  enabled_ = hasPuzzle_ && (videoReady || !needsVideo_);
  if (videoButton_) videoButton_->setAlpha(enabled_ ? 1 : DIMMED);
}

PuzzleSelectItemFeed::Heading PuzzleSelectItemSneakPeek::heading() const {
  return {Lang::t("FEED_SNEAKPEEK_ARCHIVE"), 108, Fonts::FONT_SIZE_MEDIUM};
}

std::string PuzzleSelectItemSneakPeek::getCaptionText() const {
  if (type_ == FeedItemTypes::SNEAK_ARCHIVE) return Lang::t("FEED_SNEAKPEEK_ARCHIVE_BODY");
  return Lang::t("FEED_SNEAKPEEK_SPECIAL_BODY", "<PACK_NAME>",
                 MainMenu::instance().getPackName(place_.packId));
}

void PuzzleSelectItemSneakPeek::updateThumbnailResourceData() {
  if (puzzleData()->jigsawTextureName.empty()) return;
  thumbnailResourceData = ResourceData::createRemotePuzzleThumbResourceData(
      puzzleData()->imagesUrl, place_.packId, puzzleData()->jigsawTextureName);
}

std::string PuzzleSelectItemSneakPeek::getGameModeTypeToDisplay() const {
  const auto* jigsaw = dynamic_cast<const PuzzleData_MQ*>(puzzleData().get());
  const auto mode = static_cast<std::size_t>(std::max(0, place_.modeIndex));
  // Another kind of puzzle, or an index past its modes, gives an empty text.
  if (!jigsaw || mode >= jigsaw->gameModes.size()) return {};
  return engine::toText(engine::member(jigsaw->gameModes[mode], "type"));
}

}  // namespace tarso

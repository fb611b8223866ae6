/*
 * Builds the feed's narrow puzzle cards, with a heading above the thumbnail and a caption below
 * it. The shared class does the layout, while the cards for daily puzzles and for puzzles of packs
 * supply the heading, the caption and the source of the thumbnail. The caption is made in init()
 * but added only in initRegionText(), because the feed needs the card's height before the card is
 * drawn.
 */
#include "feed/feeditemviews/PuzzleSelectItemFeed.h"

#include "appconfig/packs/PackIds.h"
#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Calendar.h"
#include "engine/text/TextField.h"
#include "feed/FeedItemTypes.h"
#include "locaisation/Lang.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "resources/Fonts.h"
#include "services/cache/ImageCacheBuckets.h"
#include "utils/DateUtils.h"
#include "utils/StringUtils.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

using engine::Json;
using engine::make;
using engine::member;

namespace {

constexpr double FEED_IMAGE_SIZE = Dimentions::THUMBNAIL_IMAGE_SIZE;
constexpr double FEED_HEADER_Y = 8;
constexpr double FEED_HEADER_Y_OF_DEVICE_FONT = 3;
constexpr double FEED_HEADER_HEIGHT = 30;
constexpr double FEED_CAPTION_GAP = 8;
constexpr double FEED_CARD_BOTTOM = 10;

std::string archiveOf(double date, bool isBonus) {
  return PackIds::instance().getArchivePackId(date, isBonus);
}

}  // namespace

// Without a puzzle in the data the card gets a blank one and not null, so its fields can be read
// before the real puzzle has arrived.
std::shared_ptr<PuzzleData> PuzzleSelectItemFeed::puzzleOf(const FeedItemModel& item) {
  const Json& puzzle = member(item.data, "puzzle_data");
  return puzzle.is_object() ? PuzzleDataParser::instance().parse(puzzle)
                            : std::make_shared<PuzzleData_MQ>();
}

// Data that doesn't parse gives a default reference, so the constructor below can read packId and
// puzzleIndex without a test.
PackPuzzleReference PuzzleSelectItemFeed::placeOf(const FeedItemModel& item) {
  return PackPuzzleReference::parse(item.data).value_or(PackPuzzleReference{});
}

void PuzzleSelectItemFeed::init() {
  PuzzleSelectItemRemote::init();
  // Made after the base class's init(), and measured at once: the card ends 10 below the caption,
  // however many lines that takes.
  caption_ = createCaption();
  height_ = caption_->y() + caption_->height() + FEED_CARD_BOTTOM;
}

void PuzzleSelectItemFeed::initHeaderText() {
  const Heading heading = this->heading();
  const auto line = addChild(make<engine::TextField>(
      heading.width, FEED_HEADER_HEIGHT, heading.text,
      Fonts::getTextFormat(heading.size, Colours::BLACK, engine::HorizontalAlign::Left,
                           engine::VerticalAlign::Top)));
  // Lets a long translation fit the fixed width that heading() gives.
  line->setShrinking(true);
  // With a device font the heading sits 5 higher, at 3 instead of 8.
  line->setPosition(
      PAD, Lang::instance().useDeviceFont().empty() ? FEED_HEADER_Y : FEED_HEADER_Y_OF_DEVICE_FONT);
}

/// As narrow as it takes for two even lines.
std::shared_ptr<engine::TextField> PuzzleSelectItemFeed::createCaption() const {
  constexpr double ONE_LINE = 20, NARROW = 0.8, WIDE = 10;
  const auto caption = make<engine::TextField>(
      FEED_IMAGE_SIZE, 1, getCaptionText(),
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, Colours::BLACK, engine::HorizontalAlign::Left,
                           engine::VerticalAlign::Top));
  // The height of 1 above is only a start; from here on the field takes the height of its text.
  caption->setSizing(engine::TextField::Sizing::Height);
  // Up to three widths are tried. Text higher than one line is narrowed, which evens out its two
  // lines; if that makes a third, the field becomes wider than the image. For an image of 100 the
  // widths would be 100, 80 and 110.
  if (caption->height() > ONE_LINE) caption->setWidth(NARROW * FEED_IMAGE_SIZE);
  if (caption->layout().lines().size() > 2) caption->setWidth(FEED_IMAGE_SIZE + WIDE);
  caption->setPosition(PAD, getImageY() + FEED_IMAGE_SIZE + FEED_CAPTION_GAP);
  return caption;
}

// init() must have made the caption before this runs.
void PuzzleSelectItemFeed::initRegionText() { addChild(caption_); }

std::string PuzzleSelectItemFeed::getCaptionText() const {
  // Only a PuzzleData_MQ has caption1; for another kind of puzzle, or an empty caption,
  // resultsText takes its place.
  const auto* jigsaw = dynamic_cast<const PuzzleData_MQ*>(puzzleData().get());
  const std::string caption = jigsaw ? Lang::getLocalisedFromObject(jigsaw->caption1) : "";
  return caption.empty() ? puzzleData()->resultsText : caption;
}

std::string PuzzleSelectItemFeed::getGameModeTypeToDisplay() const {
  // A call by the class's name isn't virtual, so this is that class's answer, whatever a class in
  // between would say.
  return PuzzleSelectItemJigsaw::getGameModeTypeToDisplay();
}

// The puzzles of a day

PuzzleSelectItemFeedDailyPuzzle::PuzzleSelectItemFeedDailyPuzzle(const FeedItemModel& item,
                                                                 double date)
    : PuzzleSelectItemFeed(puzzleOf(item),
                           PackUtils::getGameModeCompleteStatuses(
                               archiveOf(date, item.type == FeedItemTypes::BONUS_DAILY_PUZZLE),
                               engine::localTime(date).day - 1)),
      date_(date),
      isBonus_(item.type == FeedItemTypes::BONUS_DAILY_PUZZLE) {}

PuzzleSelectItemFeed::Heading PuzzleSelectItemFeedDailyPuzzle::heading() const {
  if (isBonus_) return {Lang::t("FEED_BONUS_DAILY_PUZZLE"), 108, Fonts::FONT_SIZE_SMALL};
  return {Lang::t("FEED_DAILY_PUZZLE"), 108, Fonts::FONT_SIZE_MEDIUM};
}

std::string PuzzleSelectItemFeedDailyPuzzle::getCaptionText() const {
  // An empty thumbnailResourceData means that updateThumbnailResourceData() found no texture name,
  // so it has to run before the caption is made.
  if (!thumbnailResourceData) return "";  // nothing is known of it
  const std::string caption = PuzzleSelectItemFeed::getCaptionText();
  if (!caption.empty()) return caption;
  // English alone has these texts.
  const std::string* general =
      Lang::find(isBonus_ ? "FEED_DEFAULT_BONUS_DAILY_CAPTION" : "FEED_DEFAULT_DAILY_CAPTION");
  // find() gives null where the language lacks the text, and the card then has no caption.
  return general ? StringUtils::replaceFirst(*general, "<DATE>", DateUtils::formatDate(date_)) : "";
}

void PuzzleSelectItemFeedDailyPuzzle::updateThumbnailResourceData() {
  // Returning here leaves the resource unset, which getCaptionText() takes as the sign of a puzzle
  // that hasn't arrived.
  if (puzzleData()->jigsawTextureName.empty()) return;
  thumbnailResourceData = ResourceData::createRemotePuzzleThumbResourceData(
      puzzleData()->imagesUrl, archiveOf(date_, isBonus_), puzzleData()->jigsawTextureName);
}

/// Which a refresh of the feed empties.
std::string PuzzleSelectItemFeedDailyPuzzle::cacheBucket() const { return ImageCacheBuckets::FEED; }

// A puzzle of a pack

PuzzleSelectItemFeedPlayNow::PuzzleSelectItemFeedPlayNow(const FeedItemModel& item)
    : PuzzleSelectItemFeed(puzzleOf(item), PackUtils::getGameModeCompleteStatuses(
                                               placeOf(item).packId, placeOf(item).puzzleIndex)),
      place_(placeOf(item)) {}

PuzzleSelectItemFeed::Heading PuzzleSelectItemFeedPlayNow::heading() const {
  return {Lang::t(isOfTheArchive() ? "FEED_ARCHIVE_HEADER" : "FEED_PACK_PUZZLE"), 95,
          Fonts::FONT_SIZE_MEDIUM};
}

bool PuzzleSelectItemFeedPlayNow::isOfTheArchive() const {
  return PackIds::instance().isArchive(place_.packId);
}

std::string PuzzleSelectItemFeedPlayNow::getCaptionText() const {
  const auto month = PackIds::instance().getDateFromArchiveId(place_.packId);
  // Only a pack of the archive that also yields a month gets a caption with its date; others use
  // the puzzle's own.
  if (!month || !isOfTheArchive()) return PuzzleSelectItemFeed::getCaptionText();
  // The index counts from 0, as the daily puzzle's constructor does with day - 1: from the first
  // of a month, index 4 leads to the 5th.
  const double date = DateUtils::addDays(*month, place_.puzzleIndex);
  return Lang::t("FEED_ARCHIVE_CAPTION", "<DATE>",
                 Lang::instance().processDate(date, Lang::t("DATE_FORMAT_RESULTS")));
}

void PuzzleSelectItemFeedPlayNow::updateThumbnailResourceData() {
  const auto pack = PackDataManager::instance().getPackById(place_.packId);
  // An unknown pack has no asset folder to name, so the thumbnail stays unset.
  if (!pack) return;
  thumbnailResourceData = ResourceData::createJigsawThumbResourceData(
      puzzleData()->jigsawTextureName, PackDataManager::getAssetFolderByPack(*pack));
}

}  // namespace tarso

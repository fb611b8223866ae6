/*
 * Builds one day of the feed by turning each configured place into an item. The days already there
 * matter: their packs and puzzles are collected and passed to PackUtils as the ones to leave out.
 * generateDay() stores the date and the days first, since the generators read them from the
 * members. Where a generator finds nothing, it falls back on another kind of item or leaves the
 * place empty.
 */
#include "feed/FeedDayMaker.h"

#include <optional>

#include "appconfig/AppConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Random.h"
#include "feed/FeedItemTypes.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "utils/DateUtils.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

using engine::Json;
using Types = FeedItemTypes;

namespace {

using Item = std::shared_ptr<FeedItemModel>;

Item makeItem(const std::string& type, Json data = nullptr) {
  return std::make_shared<FeedItemModel>(FeedItemModel{.type = type, .data = std::move(data)});
}

// Without an id the item is still made, with a null pack_id; callers that want no item in that
// case check beforehand.
Item makePackItem(const std::string& type, const std::optional<std::string>& packId) {
  return makeItem(type, {{"pack_id", packId ? Json(*packId) : Json()}});
}

/// Null when the pack's file lacks the puzzle.
Item makePuzzleItem(const std::string& type, const PackPuzzleReference& place) {
  const auto puzzle = PackDataManager::instance().getPuzzleData(place.packId, place.puzzleIndex);
  if (!puzzle) return nullptr;
  return makeItem(type, {{"puzzle_data", PuzzleDataParser::instance().serialise(*puzzle)},
                         {"pack_id", place.packId},
                         {"puzzle_index", place.puzzleIndex}});
}

// The puzzle at index 0 of the first pack after the starter. It has a type of its own,
// PLAY_NOW_FIRST, and is therefore kept out of the ordinary PLAY_NOW choice.
PackPuzzleReference firstPuzzleToPlay() {
  return {PackIds::instance().getFirstPackAfterStarter(), 0, -1};
}

std::vector<PackPuzzleReference> puzzlesOf(const FeedDays& days, const std::string& type) {
  std::vector<PackPuzzleReference> puzzles;
  for (const auto& day : days) {
    for (const Item& item : day->getFeedItemsWithType(type)) {
      // Items whose data names no puzzle are passed over.
      if (const auto puzzle = PackPuzzleReference::parse(item->data)) puzzles.push_back(*puzzle);
    }
  }
  return puzzles;
}

}  // namespace

std::shared_ptr<FeedDayModel> FeedDayMaker::generateDay(double date,
                                                        const FeedDaysConfig::Places& places,
                                                        const FeedDays& others) {
  const auto day = std::make_shared<FeedDayModel>(date);
  day->appVersion = AppConfig::APP_VERSION;
  date_ = date;
  days_ = others;
  // The new day joins the list while still empty, and as it is shared, items added below are seen
  // by later places. With two LOCKED_PACK places, the second search is given the first one's pack
  // id as already used.
  days_.push_back(day);
  for (const std::string& place : places) {
    const Item item = generateFeedItemModel(place);
    // A place without an item is left out, so a day can hold fewer items than there are places.
    if (!item) continue;
    // Keeps the place that was asked for, because the item's own type may differ: a SOCIAL_PROMO
    // place can end up with an OWNED_PACK item.
    item->orderType = place;
    day->feedItems.push_back(item);
  }
  return day;
}

Item FeedDayMaker::generateFeedItemModel(const std::string& place) const {
  if (place == Types::SNEAK_SPECIAL || place == Types::SNEAK_ARCHIVE)
    return generateSneakSpecialFeedItem();
  if (place == Types::PLAY_NOW) return generatePlayNowFeedItem(days_);
  if (place == Types::PLAY_NOW_FIRST) return generatePlayNowFeedItemFirst();
  if (place == Types::OWNED_PACK) return generateOwnedPackItem();
  if (place == Types::LOCKED_PACK) return generateLockedPackItem();
  if (place == Types::SPECIAL_PACK) return generateSpecialPackItem();
  if (place == Types::SOCIAL_PROMO) return generateSocialPromoItem();
  if (place == Types::ZR_CROSS_PROMO) return nullptr;
  return makeItem(place);  // what it shows comes from the server or follows from the day
}

/// From the special pack that the next day presents.
Item FeedDayMaker::generateSneakSpecialFeedItem() const {
  const PackUtils& packs = PackUtils::instance();
  const auto packId = packs.getPromoPackIdByDate(DateUtils::addDays(date_, 1), true);
  const auto puzzle =
      packId ? packs.getPuzzleToPlayInPack(*packId, puzzlesOf(days_, Types::SNEAK_SPECIAL))
             : std::nullopt;
  // Reached both when the next day has no special pack and when that pack offers no puzzle.
  if (!puzzle) return generatePlayNowFeedItem(days_);
  // Carries only the reference and the mode, with puzzle_data null, whereas makePuzzleItem() puts
  // the whole serialised puzzle in.
  return makeItem(Types::SNEAK_SPECIAL, {{"puzzle_data", nullptr},
                                         {"pack_id", puzzle->packId},
                                         {"puzzle_index", puzzle->puzzleIndex},
                                         {"mode_index", puzzle->modeIndex}});
}

// Works on the days it is given and not on days_. Returns null when no puzzle is left or its pack
// lacks it.
Item FeedDayMaker::generatePlayNowFeedItem(const FeedDays& days) {
  auto exclude = puzzlesOf(days, Types::PLAY_NOW);
  exclude.push_back(firstPuzzleToPlay());
  const auto puzzle = PackUtils::instance().getAvailablePuzzleToPlay(exclude);
  return puzzle ? makePuzzleItem(Types::PLAY_NOW, *puzzle) : nullptr;
}

Item FeedDayMaker::generatePlayNowFeedItemFirst() {
  return makePuzzleItem(Types::PLAY_NOW_FIRST, firstPuzzleToPlay());
}

// Unlike the locked and special packs, this always returns an item, with a null pack_id if no
// owned pack is found.
Item FeedDayMaker::generateOwnedPackItem() const {
  return makePackItem(Types::OWNED_PACK, PackUtils::instance().getOwnedPackIdByDate(
                                             date_, packIdsOf(Types::OWNED_PACK)));
}

Item FeedDayMaker::generateLockedPackItem() const {
  const auto pack = PackUtils::instance().getNextLockedPack(packIdsOf(Types::LOCKED_PACK));
  return pack ? makePackItem(Types::LOCKED_PACK, pack->id) : nullptr;
}

Item FeedDayMaker::generateSpecialPackItem() const {
  const auto packId = PackUtils::instance().getPromoPackIdByDate(date_, true);
  return packId ? makePackItem(Types::SPECIAL_PACK, packId) : nullptr;
}

/// By chance one of the two that the player has not followed yet.
Item FeedDayMaker::generateSocialPromoItem() const {
  struct Promo {
    const char* type;
    const char* followed;
  };
  std::vector<Promo> promos = {{Types::MAILINGLIST_PROMO, UserExtras::DONT_SHOW_MAILINGLIST},
                               {Types::FACEBOOK_PROMO, UserExtras::DONT_SHOW_FACEBOOK_LIKE}};
  // The swap only decides which promo is tried first. If one is already marked as followed, the
  // loop goes on to the other, whatever the chance said.
  if (engine::random() > 0.5) std::swap(promos.front(), promos.back());
  for (const auto& [type, followed] : promos) {
    if (!engine::isTruthy(UserData::extras().getExtraData(followed))) return makeItem(type);
  }
  // Both are marked, so an owned pack fills the place.
  return generateOwnedPackItem();
}

std::vector<std::string> FeedDayMaker::packIdsOf(const std::string& type) const {
  std::vector<std::string> ids;
  for (const auto& day : days_) {
    for (const Item& item : day->getFeedItemsWithType(type)) {
      // The id is looked for under both spellings; makePackItem() writes the second. Null ids, as
      // an owned pack item may have, fail the string test and are skipped.
      for (const char* key : {"packId", "pack_id"}) {
        const Json& id = engine::member(item->data, key);
        if (id.is_string()) ids.push_back(id.get<std::string>());
      }
    }
  }
  return ids;
}

}  // namespace tarso

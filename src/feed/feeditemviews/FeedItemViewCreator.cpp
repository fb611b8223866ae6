/*
 * Turns one feed item into a card by comparing its type with the known ones from the top down,
 * then tags the card with that type. Cards of packs and promotions also carry in extraData what a
 * press needs, which FeedScreen tells apart by the stored type. An item of another type, or a pack
 * that can't be found, gives null, and FeedScreen::drawDays then adds no row for it.
 */
#include "feed/feeditemviews/FeedItemViewCreator.h"

#include "appconfig/URLs.h"
#include "engine/base/Signal.h"
#include "engine/device/Browser.h"
#include "external/WebExits.h"
#include "feed/FeedItemTypes.h"
#include "feed/feeditemviews/DailyQuizFeedItemView.h"
#include "feed/feeditemviews/PromoFeedItemView.h"
#include "feed/feeditemviews/PuzzleSelectItemFeed.h"
#include "feed/feeditemviews/PuzzleSelectItemSneakPeek.h"
#include "locaisation/Lang.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "models/packs/PackPuzzleReference.h"
#include "screens/mainmenu/packmenu/PackMenuItemPack.h"

namespace tarso {

using engine::make;
using Items = FeedItemTypes;

namespace {

using Card = std::shared_ptr<ScrollerButton>;

Card createPack(const FeedItemModel& item) {
  const auto place = PackPuzzleReference::parse(item.data);
  // Data that doesn't parse and an id without a pack end the same way, in null.
  const auto pack = place ? PackDataManager::instance().getPackById(place->packId) : nullptr;
  if (!pack) return nullptr;
  const auto card = PackMenuItemPack::getPackMenuItemPack(pack);
  card->extraData = pack;
  return card;
}

Card createPromo(PromoFeedItemView::Content content, std::function<void()> follow) {
  const auto card = make<PromoFeedItemView>(std::move(content));
  // Stored as exactly engine::Callback<>, since std::any_cast finds a value only under the type it
  // was stored with.
  card->extraData = engine::Callback<>(std::move(follow));
  return card;
}

Card createCard(const FeedItemModel& item, double date) {
  const std::string& type = item.type;
  if (type == Items::DAILY_PUZZLE || type == Items::BONUS_DAILY_PUZZLE) {
    return make<PuzzleSelectItemFeedDailyPuzzle>(item, date);
  }
  if (type == Items::PLAY_NOW || type == Items::PLAY_NOW_FIRST) {
    return make<PuzzleSelectItemFeedPlayNow>(item);
  }
  if (type == Items::SNEAK_SPECIAL || type == Items::SNEAK_ARCHIVE) {
    return make<PuzzleSelectItemSneakPeek>(item);
  }
  // A prefix is enough here, so the card is handed the full type as well.
  if (type.starts_with(Items::DAILY_QUIZ)) return make<DailyQuizFeedItemView>(type, date);
  if (type.ends_with("_pack")) return createPack(item);
  if (type == Items::MAILINGLIST_PROMO) {
    return createPromo(
        {"mailinglist_promo", Lang::t("MAILING_LIST_PROMO_1"), Lang::t("MAILING_LIST_PROMO_2")},
        [] { WebExits::instance().gotoMailingListSignupPage(); });
  }
  if (type == Items::FACEBOOK_PROMO) {
    return createPromo({"fb_promo", Lang::t("FEED_FB_PROMO_1"), Lang::t("FEED_FB_PROMO_2")},
                       [] { WebExits::instance().gotoFacebookPage(); });
  }
  if (type == Items::CROSS_PROMO) {
    return createPromo(
        {"crosspromo", Lang::t("FEED_LQX_PROMO_1"), Lang::t("FEED_LQX_PROMO_2")}, [] {
          engine::Browser::instance().open(URLs::instance().getURL("LQX_DOWNLOAD_REDIRECT_URL"));
        });
  }
  return nullptr;
}

}  // namespace

Card FeedItemViewCreator::createFeedItemView(const FeedItemModel& item, double date) {
  const Card card = createCard(item, date);
  // Set here for all kinds of card alike; FeedScreen later uses the item's type to look for a
  // newer version.
  if (card) card->buttonId = item.type;
  return card;
}

}  // namespace tarso

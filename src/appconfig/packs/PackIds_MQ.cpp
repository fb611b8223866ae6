/*
 * Generates the jigsaw edition's pack ids, bundles and promotions from short word lists, and turns
 * archive ids into dates and back. The constructor passes everything to the base class as one
 * table, whose parts are filled in order because later ones read earlier ones. Archive ids are
 * written by monthly() and taken apart again from the end by takeLastNumber(), so a change to
 * their form has to be made in both. Promotion links are looked up directly in a constant array.
 */
#include "appconfig/packs/PackIds_MQ.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Calendar.h"
#include "utils/NumberUtils.h"

namespace tarso {

namespace {

constexpr const char* MONTHS[] = {"jan", "feb", "mar", "apr", "may", "jun",
                                  "jul", "aug", "sep", "oct", "nov", "dec"};

constexpr const char* REGIONS[] = {"aus", "tha", "can", "jpn", "esp",    "idn", "ita",
                                   "ind", "irl", "chn", "rus", "mar",    "mex", "bra",
                                   "zaf", "grc", "deu", "arg", "irn",    "vnm", "uk_eng",
                                   "fra", "nor", "isr", "mdg", "usa_ut", "bol", "usa_ca"};

constexpr const char* SPECIAL_THEMES[] = {
    "cats",     "flowers",    "transport",       "sunsets",      "birds",         "cities",
    "dance",    "dwellings",  "cuisine",         "illustration", "toys",          "landmarks",
    "handmade", "gardens",    "usnationalparks", "dogs",         "blue",          "red",
    "yellow",   "green",      "sweet",           "ancient",      "beachvacation", "flags",
    "autumn",   "winter",     "spring",          "summer",       "primates",      "festivals",
    "reptiles", "agriculture"};

struct Promotion {
  const char* packId;
  const char* link;
  const char* linkDroid;
};

constexpr Promotion PROMOTIONS[] = {
    {"mq_special_promozorvane", "https://apps.example.com/ios/zorvane?campaign=jigsaw", ""},
    {"mq_special_promoquillo", "https://go.example.com/quillo", "https://go.example.com/quillo"},
    {"mq_special_promobrindle", "https://apps.example.com/ios/brindle",
     "https://apps.example.com/android/brindle"}};

constexpr int LISTED_GOLDEN = 6;
constexpr int ALL_GOLDEN = 10;  // the others are held back

std::string numbered(const std::string& prefix, int number) {
  return prefix + "_" + NumberUtils::zeroPad(number, 2);
}

// The month counts from 0, as an index into MONTHS, but is written from 1: "mq_daily", 2020 and 5
// give "mq_daily_2020_06_jun". It has to lie from 0 to 11, since the array is read unchecked.
std::string monthly(const std::string& prefix, int year, int month) {
  return numbered(prefix + "_" + std::to_string(year), month + 1) + "_" + MONTHS[month];
}

void addMonths(std::vector<std::string>& ids, const std::string& prefix, int year, int month) {
  // Resetting the month in the outer step makes only the first year start late. From 2018 and 0
  // this adds 144 ids; from 2020 and 5 it adds 7 for the first year and 108 for the next nine, 115
  // in all. The last is December 2029.
  for (; year < 2030; ++year, month = 0) {
    for (; month < 12; ++month) ids.push_back(monthly(prefix, year, month));
  }
}

std::vector<std::string> allPacksMQ() {
  std::vector<std::string> ids;
  for (int i = 0; i <= 28; ++i) ids.push_back(numbered(PackIds_MQ::PREFIX_MQ_CLASSIC, i));
  addMonths(ids, PackIds_MQ::PREFIX_MQ_DAILY, 2018, 0);
  addMonths(ids, PackIds_MQ::PREFIX_MQ_BONUS_DAILY, 2020, 5);
  // Held as std::string because a literal and a char pointer can't be joined with a plus.
  for (const std::string region : REGIONS) ids.push_back("mq_destination_" + region);
  for (const std::string theme : SPECIAL_THEMES) ids.push_back("mq_special_" + theme);
  for (const Promotion& promotion : PROMOTIONS) ids.push_back(promotion.packId);
  for (int i = 1; i <= LISTED_GOLDEN; ++i) {
    ids.push_back(numbered(PackIds_MQ::PREFIX_MQ_GOLDEN, i));
  }
  for (int i = 1; i <= 4; ++i) ids.push_back(numbered(PackIds_MQ::PREFIX_MQ_SECRET, i));
  return ids;
}

// These themes repeat entries of SPECIAL_THEMES, four to a bundle, and must be spelled the same
// for the bundle's ids to match listed packs.
std::vector<BundleRecord> bundles() {
  const std::vector<std::vector<std::string>> themes = {
      {"cats", "flowers", "transport", "sunsets"},
      {"birds", "cities", "dance", "dwellings"},
      {"cuisine", "illustration", "landmarks", "toys"},
      {"handmade", "gardens", "usnationalparks", "dogs"},
      {"blue", "red", "yellow", "green"},
      {"sweet", "ancient", "beachvacation", "flags"},
      {"autumn", "winter", "spring", "summer"},
      {"primates", "festivals", "reptiles", "agriculture"}};
  std::vector<BundleRecord> bundles;
  for (const auto& packs : themes) {
    // Taken before the bundle is appended, so the first is "mq_bundle_01" and the eighth
    // "mq_bundle_08".
    const int number = static_cast<int>(bundles.size()) + 1;
    BundleRecord bundle{numbered("mq_bundle", number), "Bundle " + std::to_string(number),
                        "noIcon"};
    for (const std::string& theme : packs) bundle.packsList.push_back("mq_special_" + theme);
    bundles.push_back(std::move(bundle));
  }
  return bundles;
}

// Compares the text, not the pointers, because packId is a string_view. The result points into the
// constant array and stays valid; it is null for an unknown id.
const Promotion* findPromotion(std::string_view packId) {
  const auto found =
      std::find_if(std::begin(PROMOTIONS), std::end(PROMOTIONS),
                   [&](const auto& promotion) { return promotion.packId == packId; });
  return found == std::end(PROMOTIONS) ? nullptr : found;
}

/// Takes the last part of an id off its end and reads it as a number, 0 for none.
int takeLastNumber(std::string_view& id) {
  // When nothing is found, rfind gives the largest std::size_t, and adding 1 wraps it round to 0.
  const std::size_t begin = id.rfind('_') + 1;  // 0 when there is no further part
  int number = 0;
  // On text that doesn't start with a number, from_chars leaves the 0 in place: "06" gives 6,
  // "jun" gives 0.
  std::from_chars(id.data() + begin, id.data() + id.size(), number);
  // Drops the underscore too, so that the next call finds the part before it. Once the id is used
  // up it is empty, and further calls return 0.
  id = id.substr(0, begin == 0 ? 0 : begin - 1);
  return number;
}

}  // namespace

PackIds_MQ::PackIds_MQ() : PackIds(table()) {}

PackIds::Table PackIds_MQ::table() {
  Table table;
  table.families = {{.prefix = PREFIX_MQ_CLASSIC, .levelLocked = true},
                    {.prefix = PREFIX_MQ_DESTINATION, .levelLocked = true},
                    {.prefix = PREFIX_MQ_SPECIAL, .startsUnlocked = true},
                    {.prefix = PREFIX_MQ_GOLDEN, .startsUnlocked = true, .golden = true},
                    {.prefix = PREFIX_MQ_DAILY, .startsUnlocked = true, .archive = true},
                    {.prefix = PREFIX_MQ_BONUS_DAILY, .startsUnlocked = true, .bonusArchive = true},
                    {.prefix = PREFIX_MQ_SECRET, .secret = true}};
  table.packIds = allPacksMQ();
  table.starterPackId = MQ_STARTER;
  table.firstPackAfterStarter = "mq_classic_01";
  table.secondPackAfterStarter = "mq_destination_aus";
  table.startUnlocked = {table.starterPackId, table.firstPackAfterStarter};
  table.premiumPrefix = PREFIX_MQ_SPECIAL;
  // All ten golden ids are known to the table, but only 1 to 6 are in packIds; 7 to 10 go into
  // omitFromUserBuild as well.
  for (int i = 1; i <= ALL_GOLDEN; ++i) {
    table.goldenPackIds.push_back(numbered(PREFIX_MQ_GOLDEN, i));
    if (i > LISTED_GOLDEN) table.omitFromUserBuild.push_back(table.goldenPackIds.back());
  }
  // Goes by position: the first promotion is the one with an empty linkDroid, so reordering the
  // array changes which pack is left out.
  table.omitFromDroid = {PROMOTIONS[0].packId};
  for (const Promotion& promotion : PROMOTIONS) table.omitFromPromo.push_back(promotion.packId);
  table.bundles = bundles();
  BundleRecord mega{.id = "mq_megabundle_01"};
  // Needs table.bundles filled already. The mega bundle takes the first five of the eight, by id.
  for (int i = 0; i < 5; ++i) mega.bundlesList.push_back(table.bundles[i].id);
  table.megaBundles = {mega};
  table.supportsWords = false;
  return table;
}

std::optional<double> PackIds_MQ::getDateFromArchiveId(std::string_view archivePackId) const {
  // Looked up before the id is shortened, because takeLastNumber() changes this very view.
  const PackFamily& family = familyOf(archivePackId);
  if (!family.archive && !family.bonusArchive) return {};
  takeLastNumber(archivePackId);  // the month's name
  // Reading from the end makes the length of the prefix irrelevant: both "mq_daily_2020_06_jun"
  // and "mq_daily_bonus_2020_06_jun" yield 6, then 2020.
  const int month = takeLastNumber(archivePackId);
  const int year = takeLastNumber(archivePackId);
  // A missing or unreadable part arrives as 0 and is turned away here. The month goes on as 0 to
  // 11.
  if (month < 1 || month > 12 || year < 1970 || year > 9999) return {};
  return engine::millisecondsOf({.year = year, .month = month - 1});
}

std::string PackIds_MQ::getArchivePackId(double date, bool isBonus) const {
  // The calendar's month counts from 0, just as monthly() expects. The id isn't checked against
  // the list of packs.
  const engine::LocalTime day = engine::localTime(date);
  return monthly(isBonus ? PREFIX_MQ_BONUS_DAILY : PREFIX_MQ_DAILY, day.year, day.month);
}

std::string PackIds_MQ::getPromoLink(std::string_view packId) {
  const Promotion* promotion = findPromotion(packId);
  return promotion ? promotion->link : "";
}

std::string PackIds_MQ::getPromoLinkDroid(std::string_view packId) {
  const Promotion* promotion = findPromotion(packId);
  // Empty for two reasons: the pack is no promotion, or its promotion has no link for this
  // platform.
  return promotion ? promotion->linkDroid : "";
}

}  // namespace tarso

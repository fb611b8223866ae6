#include "appconfig/menus/MainMenu_MQ.h"

#include "appconfig/menus/PackMenuTypes.h"
#include "appconfig/packs/PackIds_MQ.h"
#include "debug/Debug.h"
#include "engine/base/Calendar.h"
#include "engine/base/Text.h"
#include "locaisation/Lang.h"
#include "utils/StringUtils.h"

namespace tarso {

using Types = PackMenuTypes;

namespace {

MenuEntry collection(const char* id, const char* key, const char* icon,
                     std::vector<MenuEntry> contents) {
  return {.type = Types::COLLECTION,
          .text2 = Lang::t(key),
          .icon = icon,
          .collectionId = id,
          .contents = std::move(contents)};
}

/// The month of an archive pack as the language writes it.
std::string monthOf(const std::string& archivePackId) {
  const std::optional<double> month = PackIds::instance().getDateFromArchiveId(archivePackId);
  return month ? Lang::instance().processDate(*month, Lang::t("DATE_FORMAT_ARCHIVE_PACK"))
               : std::string();
}

/// A year is listed from a certain month of it on.
bool isListed(int year, int firstYear, int firstMonth, const engine::LocalTime& today) {
  if (year < firstYear) return false;
  return year < today.year ||
         (year == today.year && (year > firstYear || today.month >= firstMonth));
}

}  // namespace

MenuEntry MainMenu_MQ::root() const {
  const auto label = [](const char* key) {
    return MenuEntry{.type = Types::LABEL, .text1 = Lang::t(key)};
  };
  const auto lockedPacks = [](const char* prefix) {
    return MenuEntry{.type = Types::LOCKED_PACKS_STARTING_WITH, .startingWith = prefix};
  };
  const MenuEntry specialPacks = {.type = Types::ALL_PACKS_STARTING_WITH,
                                  .startingWith = PackIds_MQ::PREFIX_MQ_SPECIAL,
                                  .ownedAtTop = true};
  const MenuEntry secretPacks = {.type = Types::ALL_PACKS_STARTING_WITH,
                                 .startingWith = PackIds_MQ::PREFIX_MQ_SECRET,
                                 .onlyUnlocked = true};

  MenuEntry archive =
      collection(COLLECTION_ARCHIVE_PACKS, "PACK_MENU_ARCHIVE_PACKS", "QuadPicArchivePacks", {});
  archive.type = Types::COLLECTION_ARCHIVES;
  MenuEntry secret = collection(COLLECTION_SECRET_PACKS, "PACK_MENU_SECRET_PACKS",
                                "QuadPicSecretPacks", {secretPacks});
  secret.requiresUnlockedContents = true;

  return collection(
      COLLECTION_PUZZLE_PACKS, "PACK_MENU_PUZZLE_PACKS", "QuadPicPuzzlePacks",
      {
          label("PACK_MENU_CONTINUE"),
          {.type = Types::PLAY_NOW_PACK},
          label("PACK_MENU_FEATURED"),
          {.type = Types::FEATURED_PACK},
          label("PACK_MENU_ALL_PACKS"),
          collection(COLLECTION_CLASSIC_PACKS, "PACK_MENU_CLASSIC_PACKS", "QuadPicClassicPacks",
                     {lockedPacks(PackIds_MQ::PREFIX_MQ_CLASSIC)}),
          collection(COLLECTION_DESTINATION_PACKS, "PACK_MENU_DESTINATION_PACKS",
                     "QuadPicRegionalPacks", {lockedPacks(PackIds_MQ::PREFIX_MQ_DESTINATION)}),
          collection(COLLECTION_SPECIAL_PACKS, "PACK_MENU_SPECIAL_PACKS", "QuadPicThemedPacks",
                     {specialPacks}),
          archive,
          secret,
          {.type = Types::SPACER, .size = 50},
      });
}

std::vector<std::string> MainMenu_MQ::getCollectionContentsPrefixes(
    const std::string& collectionId) const {
  const char* classic = PackIds_MQ::PREFIX_MQ_CLASSIC;
  const char* destination = PackIds_MQ::PREFIX_MQ_DESTINATION;
  const char* special = PackIds_MQ::PREFIX_MQ_SPECIAL;
  const char* daily = PackIds_MQ::PREFIX_MQ_DAILY;
  if (collectionId == COLLECTION_PUZZLE_PACKS) return {classic, destination, special, daily};
  if (collectionId == COLLECTION_CLASSIC_PACKS) return {classic};
  if (collectionId == COLLECTION_DESTINATION_PACKS) return {destination};
  if (collectionId == COLLECTION_SPECIAL_PACKS) return {special};
  if (collectionId == COLLECTION_ARCHIVE_PACKS) return {daily};
  if (collectionId == COLLECTION_SECRET_PACKS) return {PackIds_MQ::PREFIX_MQ_SECRET};
  if (collectionId.find(COLLECTION_ARCHIVE_PACKS) != std::string::npos) {
    return {daily + collectionId.substr(collectionId.rfind('_'))};
  }
  return {};
}

std::vector<MenuEntry> MainMenu_MQ::getArchivePackData(int latestYear, double today) const {
  constexpr int FIRST_YEAR = 2018, FIRST_MONTH = 1;              // February
  constexpr int FIRST_BONUS_YEAR = 2020, FIRST_BONUS_MONTH = 6;  // July
  const engine::LocalTime now = engine::localTime(today);

  std::vector<MenuEntry> years;
  for (int year = latestYear; year >= FIRST_YEAR; --year) {
    if (!isListed(year, FIRST_YEAR, FIRST_MONTH, now)) continue;
    const std::string name = std::to_string(year);
    const auto packsOfYear = [&](const char* id, const char* prefix) {
      return MenuEntry{.type = Types::COLLECTION,
                       .text2 = Lang::t("PACK_MENU_ARCHIVE_PACKS_FROM", "<2018>", name),
                       .icon = "ArchivePacks" + name,
                       .collectionId = id + ("_" + name),
                       .contents = {{.type = Types::ARCHIVE_PACKS_STARTING_WITH,
                                     .startingWith = prefix + ("_" + name)}}};
    };
    years.push_back(packsOfYear(COLLECTION_ARCHIVE_PACKS, PackIds_MQ::PREFIX_MQ_DAILY));
    if (Debug::SHOW_BONUS_ARCHIVE && isListed(year, FIRST_BONUS_YEAR, FIRST_BONUS_MONTH, now)) {
      years.push_back(
          packsOfYear(COLLECTION_ARCHIVE_BONUS_PACKS, PackIds_MQ::PREFIX_MQ_BONUS_DAILY));
      years.back().text1 = Lang::t("PACK_MENU_BONUS");
    }
  }
  return years;
}

std::string MainMenu_MQ::getPackName(const std::string& packId) const {
  const std::string& prefix = PackIds::getPrefix(packId);
  const int index = PackIds::instance().getIndexWithinPacksOfSamePrefix(packId);
  if (prefix == PackIds_MQ::PREFIX_MQ_CLASSIC) {
    if (packId == PackIds::instance().starterPackId()) return Lang::t("PACK_MENU_STARTER_PACK");
    return Lang::t("PACK_NAME_CLASSIC_PACK_NUMBER", "<NUMBER>", std::to_string(index));
  }
  if (prefix == PackIds_MQ::PREFIX_MQ_GOLDEN) {
    return Lang::t("PACK_NAME_GOLDEN_PACK_NUMBER", "<NUMBER>", std::to_string(index + 1));
  }
  if (prefix == PackIds_MQ::PREFIX_MQ_DESTINATION) {
    return Lang::instance().getCountryName(StringUtils::afterFirst(packId, prefix + "_"));
  }
  if (prefix == PackIds_MQ::PREFIX_MQ_SPECIAL || prefix == PackIds_MQ::PREFIX_MQ_SECRET) {
    return Lang::t("PACK_NAME_" + engine::toUpper(packId));
  }
  return engine::toUpper(monthOf(packId));
}

std::string MainMenu_MQ::getPackHeader(const std::string& packId) const {
  static const std::map<std::string_view, const char*> KEYS = {
      {PackIds_MQ::PREFIX_MQ_CLASSIC, "PACK_MENU_HEADER_CLASSIC"},
      {PackIds_MQ::PREFIX_MQ_DESTINATION, "PACK_MENU_HEADER_DESTINATION"},
      {PackIds_MQ::PREFIX_MQ_SPECIAL, "PACK_MENU_HEADER_SPECIAL"},
      {PackIds_MQ::PREFIX_MQ_DAILY, "PACK_MENU_HEADER_ARCHIVE"},
      {PackIds_MQ::PREFIX_MQ_BONUS_DAILY, "PACK_MENU_HEADER_BONUS_ARCHIVE"},
      {PackIds_MQ::PREFIX_MQ_SECRET, "PACK_MENU_HEADER_SECRET"},
  };
  const auto key = KEYS.find(PackIds::getPrefix(packId));
  return key == KEYS.end() ? std::string() : Lang::t(key->second);
}

std::string MainMenu_MQ::getPackOrBundleCaption(const std::string& id) const {
  const std::string key = "PACK_DESCRIPTION_" + engine::toUpper(id);
  const std::string& prefix = PackIds::getPrefix(id);
  const PackIds& packs = PackIds::instance();
  if (!Lang::find(key)) {
    if (packs.isBonusArchivePrefix(prefix)) {
      return Lang::t("PACK_DESCRIPTION_MQ_DAILY_BONUS", "<MONTH> <YEAR>", monthOf(id));
    }
    if (packs.isArchivePrefix(prefix)) {
      return Lang::t("PACK_DESCRIPTION_MQ_DAILY", "<MONTH> <YEAR>", monthOf(id));
    }
  }
  return Lang::t(key);
}

}  // namespace tarso

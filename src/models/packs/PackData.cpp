#include "models/packs/PackData.h"

#include <algorithm>
#include <cmath>

#include "appconfig/SoftCurrencyKeys.h"
#include "appconfig/menus/MainMenu.h"
#include "appconfig/packs/PackIds.h"
#include "appearance/BackgroundNames.h"
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "utils/SafeIds.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

int priceOfTier(int tier) {
  switch (tier) {
    case 1:
      return currencyValue(SoftCurrencyKeys::CURRENCY_COST_UNLOCK_PACK_TIER_1);
    case 2:
      return currencyValue(SoftCurrencyKeys::CURRENCY_COST_UNLOCK_PACK_TIER_2);
    case 3:
      return currencyValue(SoftCurrencyKeys::CURRENCY_COST_UNLOCK_PACK_TIER_3);
    case 4:
      return currencyValue(SoftCurrencyKeys::CURRENCY_COST_UNLOCK_PACK_TIER_4);
    default:
      return 0;
  }
}

int readTotalPuzzles(const Json& entry) {
  const Json& puzzles = member(entry, "packPuzzles");  // older lists
  const double count = puzzles.is_array() ? static_cast<double>(puzzles.size())
                                          : engine::toNumber(member(entry, "totalPuzzles"));
  return count > 0 ? static_cast<int>(std::min<double>(count, PackData::MAX_PUZZLES)) : 0;
}

std::optional<double> readMonth(const Json& entry) {
  const int month = engine::toWhole(member(entry, "month"));
  const int year = engine::toWhole(member(entry, "year"));
  if (month < 1 || month > 12 || year < 1970 || year > 9999) return {};
  return engine::millisecondsOf({.year = year, .month = month - 1});
}

std::vector<std::string> readTexts(const Json& list) {
  std::vector<std::string> texts;
  if (!list.is_array()) return texts;
  for (const Json& value : list) texts.push_back(engine::toText(value));
  return texts;
}

template <class Value>
void writeList(Json& entry, const char* name, const std::vector<Value>& list) {
  if (!list.empty()) entry[name] = list;
}

}  // namespace

PackData::~PackData() = default;

PackData::PackData(int index, std::string id) : id(std::move(id)), index(index) {
  const int tier = PackIds::instance().getCoinTier(this->id);
  unlockableWithCoins = tier != 0;
  coinCost = priceOfTier(tier);
}

std::shared_ptr<PackData> PackData::parse(const Json& entry, int index) {
  const Json& id = member(entry, "id");
  if (!id.is_string() || !isSafeId(id.get_ref<const std::string&>())) return nullptr;

  auto pack = std::make_shared<PackData>(index, id.get<std::string>());
  const Json& name = member(entry, "name");
  pack->name = engine::isTruthy(name) ? engine::toText(name) : pack->getPackName();
  pack->totalPuzzles = readTotalPuzzles(entry);
  const double modified = engine::toNumber(member(entry, "modified"));
  if (std::isfinite(modified) && modified != 0) pack->modified = modified * 1000;
  pack->date = readMonth(entry);
  pack->embeddedIcons = engine::isTruthy(member(entry, "embeddedIcons"));
  pack->puzzleRegions = readTexts(member(entry, "puzzleRegions"));
  pack->puzzleTypes = readTexts(member(entry, "puzzleTypes"));
  pack->imageTextures = readTexts(member(entry, "imageTextures"));
  if (const Json& sizes = member(entry, "puzzleSizes"); sizes.is_array()) {
    pack->puzzleSizes = sizes.get_ref<const Json::array_t&>();
  }
  return pack;
}

Json PackData::serialise(const PackData& pack) {
  Json entry = {{"id", pack.id}, {"name", pack.name}, {"totalPuzzles", pack.totalPuzzles}};
  writeList(entry, "puzzleRegions", pack.puzzleRegions);
  writeList(entry, "puzzleTypes", pack.puzzleTypes);
  writeList(entry, "imageTextures", pack.imageTextures);
  writeList(entry, "puzzleSizes", pack.puzzleSizes);
  if (pack.embeddedIcons) entry["embeddedIcons"] = 1;
  if (pack.modified) entry["modified"] = std::round(*pack.modified / 1000);
  if (pack.date) {
    const engine::LocalTime date = engine::localTime(*pack.date);
    entry["month"] = date.month + 1;
    entry["year"] = date.year;
  }
  return entry;
}

bool PackData::isArchive() const {
  const std::string& prefix = PackIds::getPrefix(id);
  return PackIds::instance().isArchivePrefix(prefix) ||
         PackIds::instance().isBonusArchivePrefix(prefix);
}

bool PackData::isGolden() const {
  const PackIds& packs = PackIds::instance();
  return packs.isGoldenPack(id) && engine::contains(packs.getGoldenPackIds(), id);
}

bool PackData::shouldStartUnlocked() const { return PackIds::instance().shouldStartUnlocked(id); }

int PackData::getNumModes() const {
  return id == PackIds::instance().starterPackId() || isArchive() || isGolden() ? 1 : 2;
}

std::string PackData::getCategoryName() const { return MainMenu::instance().getPackHeader(id); }
std::string PackData::getPackName() const { return MainMenu::instance().getPackName(id); }

std::string PackData::getDefaultBgName(bool isJigsaw, bool large, bool tiled) const {
  return isJigsaw ? BackgroundNames::getDefaultJigsawTexture(large)
                  : BackgroundNames::getBgTextureByIndex(index, large, tiled);
}

std::string PackData::getPuzzleRegion(int puzzleIndex) const {
  const bool known = puzzleIndex >= 0 && puzzleIndex < static_cast<int>(puzzleRegions.size());
  return known ? puzzleRegions[puzzleIndex] : std::string();
}

void PackData::updateFromPackData(const PackData& newer) {
  name = newer.name;
  totalPuzzles = newer.totalPuzzles;
  modified = newer.modified;
}

PackDataDailyGenerated::PackDataDailyGenerated(std::string archivePackId)
    : PackData(-1, std::move(archivePackId)) {
  date = PackIds::instance().getDateFromArchiveId(id);
  if (!date) return;
  const engine::LocalTime month = engine::localTime(*date);
  totalPuzzles = engine::daysInMonth(month.year, month.month);
}

}  // namespace tarso

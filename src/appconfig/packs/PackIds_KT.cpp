#include "appconfig/packs/PackIds_KT.h"

#include "utils/NumberUtils.h"

namespace tarso {

namespace {

constexpr int VOLUMES = 4;
constexpr int THEMES_A_VOLUME = 5;
constexpr int JIGSAWS = 8;

std::string twoDigits(int number) { return NumberUtils::zeroPad(number, 2); }

std::string themedPack(int volume, int theme) {
  return "trv_b" + twoDigits(volume) + "_" + twoDigits(theme);
}

BundleRecord bundle(int volume) {
  BundleRecord record{"trv_bundle_" + twoDigits(volume), "BUNDLE " + std::to_string(volume),
                      "BundleIcon"};
  for (int theme = 1; theme <= THEMES_A_VOLUME; ++theme) {
    record.packsList.push_back(themedPack(volume, theme));
  }
  return record;
}

std::vector<std::string> allPacksKT() {
  std::vector<std::string> ids = {PackIds_KT::TRV_STARTER};
  for (int volume = 1; volume <= VOLUMES; ++volume) {
    for (int theme = 1; theme <= THEMES_A_VOLUME; ++theme) ids.push_back(themedPack(volume, theme));
  }
  for (int i = 1; i <= JIGSAWS; ++i) ids.push_back("trv_jigsaw_" + twoDigits(i));
  // One a month, to February 2017.
  for (int month = 0; month < 26; ++month) {
    ids.push_back("trv_dp" + std::to_string(2015 + month / 12) + "_" + twoDigits(month % 12 + 1));
  }
  return ids;
}

}  // namespace

PackIds_KT::PackIds_KT() : PackIds(table()) {}

PackIds::Table PackIds_KT::table() {
  Table table;
  table.families = {{.prefix = PREFIX_KTQ_THEMED, .coinTier = 1},
                    {.prefix = PREFIX_KTQ_SHOWCASE, .coinTier = 1},
                    {.prefix = PREFIX_KTQ_JIGSAW, .jigsawsOnly = true, .coinTier = 4}};
  table.packIds = allPacksKT();
  table.startUnlocked = table.packIds;
  table.starterPackId = TRV_STARTER;
  table.firstPackAfterStarter = themedPack(1, 1);
  table.secondPackAfterStarter = themedPack(1, 2);
  table.premiumPrefix = PREFIX_KTQ_THEMED;
  table.omitFromUserBuild = {JIGSAW_UGC};
  table.bundles = {bundle(2), bundle(3), bundle(4)};
  return table;
}

}  // namespace tarso

#pragma once

#include "appconfig/menus/MainMenu.h"

namespace tarso {

/// The jigsaw edition's menus: the packs tab beside a home screen, with an archive of daily
/// puzzles.
class MainMenu_MQ : public MainMenu {
 public:
  static constexpr const char* COLLECTION_DESTINATION_PACKS = "collection_destination_packs";
  static constexpr const char* COLLECTION_SPECIAL_PACKS = "collection_special_packs";
  /// With "_" and a year, the packs of that year.
  static constexpr const char* COLLECTION_ARCHIVE_PACKS = "collection_archive_packs";
  static constexpr const char* COLLECTION_ARCHIVE_BONUS_PACKS = "collection_archive_bonus_packs";
  static constexpr const char* COLLECTION_SECRET_PACKS = "collection_secret_packs";

  MenuEntry root() const override;
  std::vector<std::string> getCollectionContentsPrefixes(
      const std::string& collectionId) const override;
  std::vector<MenuEntry> getArchivePackData(int latestYear, double today) const override;

  std::string getPackName(const std::string& packId) const override;
  std::string getPackHeader(const std::string& packId) const override;
  std::string getPackOrBundleCaption(const std::string& id) const override;
  int getNumIconsPerPack() const override { return 6; }

  bool hasHomeScreen() const override { return true; }
  bool showPackNamesWhenDownloading() const override { return true; }
  bool usesPackBgsForPuzzleSelect() const override { return false; }
  bool shouldRemindAboutDailyPuzzles() const override { return false; }
  bool includeSettingsGameCenter() const override { return false; }
  bool includeSettingsUnplayed() const override { return false; }
};

}  // namespace tarso

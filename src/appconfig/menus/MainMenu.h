#pragma once

#include <string>
#include <vector>

#include "appconfig/menus/GuestDesigner.h"
#include "appconfig/menus/MenuEntry.h"
#include "engine/base/Object.h"

namespace tarso {

/// What the menus of an edition hold, and how they call its packs. Texts are in the current
/// language, so they are asked for anew when a menu is built.
class MainMenu : public engine::Object {
 public:
  static MainMenu& instance();

  static constexpr const char* COLLECTION_PUZZLE_PACKS = "collection_puzzle_packs";
  static constexpr const char* COLLECTION_CLASSIC_PACKS = "collection_classic_packs";
  static constexpr const char* COLLECTION_SHOWCASE_PACKS = "collection_showcase_packs";

  virtual MenuEntry root() const { return {}; }

  /// Which packs a collection holds, as beginnings of their ids.
  virtual std::vector<std::string> getCollectionContentsPrefixes(const std::string&) const {
    return {};
  }

  /// Collections of the daily packs of each year, newest first. `latestYear` is that of the last
  /// listed one; `today` is in milliseconds since 1970.
  virtual std::vector<MenuEntry> getArchivePackData(int /*latestYear*/, double /*today*/) const {
    return {};
  }

  // Packs. What a pack doesn't have is empty.

  virtual std::string getPackName(const std::string& /*packId*/) const { return {}; }
  /// What the pack's family is called.
  virtual std::string getPackHeader(const std::string& /*packId*/) const { return {}; }
  virtual std::string getPackOrBundleCaption(const std::string& /*id*/) const { return {}; }
  /// Nothing for a pack of our own.
  virtual const GuestDesigner* getExtraData(const std::string& /*packId*/) const { return nullptr; }

  /// The atlas symbol of a pack that stands at `index` of the pack list; -1 when it isn't there.
  virtual std::string getPackIconAtlasReference(const std::string& packId, int index) const;
  virtual int getNumIconsPerPack() const { return 1; }

  /// The pack whose unlocking the pack menu is still to celebrate.
  std::string pendingPackPresentationId;

  // Other apps: rows with two lines, an icon and links.

  virtual MenuEntry getCrossPromoData() const;
  MenuEntry getCrossPromoMqData() const;
  MenuEntry getCrossPromoZrData() const;

  // How the edition's screens differ.

  virtual bool hasHomeScreen() const { return false; }
  virtual bool showPackNamesWhenDownloading() const { return false; }
  virtual bool usesPackBgsForPuzzleSelect() const { return true; }
  virtual bool shouldRemindAboutDailyPuzzles() const { return true; }
  virtual bool shouldUseNativeRater() const { return true; }

  virtual bool includeSettingsRateGame() const { return true; }
  virtual bool includeSettingsGameCenter() const { return true; }
  virtual bool includeSettingsNaggingPopups() const { return false; }
  virtual bool includeSettingsUnplayed() const { return true; }

 protected:
  /// The links to an app's store pages, for a row that is given its texts and icon.
  static MenuEntry linkTo(const std::string& app, const std::string& type);
};

}  // namespace tarso

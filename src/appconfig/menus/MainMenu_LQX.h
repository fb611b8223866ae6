#pragma once

#include "appconfig/menus/MainMenu.h"

namespace tarso {

/// The word edition's menus: classic, showcase and jumbo packs, and those of guest designers.
class MainMenu_LQX : public MainMenu {
 public:
  static constexpr const char* COLLECTION_JUMBO_PACKS = "collection_jumbo_packs";
  static constexpr const char* COLLECTION_GUEST_DESIGNER_PACKS = "collection_guest_designer_packs";

  MenuEntry root() const override;
  std::vector<std::string> getCollectionContentsPrefixes(
      const std::string& collectionId) const override;

  std::string getPackName(const std::string& packId) const override;
  std::string getPackHeader(const std::string& packId) const override;
  const GuestDesigner* getExtraData(const std::string& packId) const override;
  std::string getPackIconAtlasReference(const std::string& packId, int index) const override;

  MenuEntry getCrossPromoData() const override;
};

}  // namespace tarso

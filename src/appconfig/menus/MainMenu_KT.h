#pragma once

#include "appconfig/menus/MainMenu.h"

namespace tarso {

/// The partner edition's menus: themed, showcase and jigsaw packs.
class MainMenu_KT : public MainMenu {
 public:
  static constexpr const char* COLLECTION_THEMED_PACKS = "collection_themed_packs";
  static constexpr const char* COLLECTION_JIGSAW_PACKS = "collection_jigsaw_packs";

  MenuEntry root() const override;
  std::vector<std::string> getCollectionContentsPrefixes(
      const std::string& collectionId) const override;
  std::string getPackName(const std::string& packId) const override;
  std::string getPackHeader(const std::string& packId) const override;
};

}  // namespace tarso

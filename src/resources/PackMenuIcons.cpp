/*
 * Finds the loaded icon textures of a pack by building their names from its id.
 */
#include "resources/PackMenuIcons.h"

#include "appconfig/menus/MainMenu.h"
#include "appconfig/packs/PackIds.h"

namespace tarso {

std::vector<std::shared_ptr<engine::Texture>> PackMenuIcons::getIconTexturesForPack(
    const std::string& packId) const {
  const bool isStarter = packId == PackIds::instance().starterPackId();
  const int count = isStarter ? 4 : MainMenu::instance().getNumIconsPerPack();
  // A single icon bears the bare id. Several are numbered from 1, so four icons of "A" are "A_1"
  // to "A_4".
  if (count == 1) return {getAsset(packId)};
  std::vector<std::shared_ptr<engine::Texture>> icons;
  for (int number = 1; number <= count; ++number) {
    icons.push_back(getAsset(packId + "_" + std::to_string(number)));
  }
  return icons;
}

}  // namespace tarso

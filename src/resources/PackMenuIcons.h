#pragma once

#include <memory>
#include <string>
#include <vector>

#include "resources/ImageLoader.h"

namespace tarso {

/// The icons of packs, for the menus that list them. One that isn't loaded is null.
class PackMenuIcons : public ImageLoader {
 public:
  /// As many as the edition shows for a pack. The starter pack always has four.
  std::vector<std::shared_ptr<engine::Texture>> getIconTexturesForPack(
      const std::string& packId) const;
};

}  // namespace tarso

#pragma once

#include "game/models/TileGroupManager.h"

namespace tarso {

/// The groups that it loads hold squares of a picture.
class TileGroupsManagerJigsaw : public TileGroupManager {
 protected:
  std::shared_ptr<TileGroup> createTileGroup(const engine::Json& tileGroupData) const override;
};

}  // namespace tarso

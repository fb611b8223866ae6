/*
 * Loads each stored group as a jigsaw group by handing that type to the shared group factory.
 */
#include "game/models/TileGroupsManagerJigsaw.h"

#include "engine/base/Json.h"
#include "game/GameTypes.h"

namespace tarso {

std::shared_ptr<TileGroup> TileGroupsManagerJigsaw::createTileGroup(
    const engine::Json& tileGroupData) const {
  return TileGroup::createTileGroupFromSerialisedData(tileGroupData, GameTypes::JIGSAW);
}

}  // namespace tarso

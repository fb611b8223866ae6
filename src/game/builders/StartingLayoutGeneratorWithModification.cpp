/*
 * Gives each piece a random turn and mirroring before places are sought, as far as the mode has
 * them.
 */
#include "game/builders/StartingLayoutGeneratorWithModification.h"

#include "engine/base/Random.h"
#include "game/models/PieceModel.h"

namespace tarso {

void StartingLayoutGeneratorWithModification::applyStartingModifiers(
    const TileGroups& randomisedTileGroups) {
  for (const auto& group : randomisedTileGroups) {
    PieceModification modification;
    if (gameMode_.rotation) {
      modification.rotationIndex = static_cast<int>(engine::Random::instance().index(4));
    }
    if (gameMode_.mirroring) modification.flipped = engine::random() > 0.5;
    modification.shelled = gameMode_.golden;
    modification.outOfPlay = gameMode_.dripFeeding;
    // Stored twice: as the start, and on the piece itself, from which `settle` later takes the
    // start again.
    group->setStartingModification(modification);
    group->piece()->modification() = modification;
  }
}

}  // namespace tarso

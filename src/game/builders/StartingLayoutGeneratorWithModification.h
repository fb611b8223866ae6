#pragma once

#include "game/builders/StartingLayoutGenerator.h"
#include "gamemodes/GameMode.h"

namespace tarso {

/// First turns, mirrors, shells and puts out of play the pieces, as the game mode asks.
class StartingLayoutGeneratorWithModification : public StartingLayoutGenerator {
 public:
  StartingLayoutGeneratorWithModification(TileGroups tileGroups, int rows, int cols,
                                          GameMode gameMode)
      : StartingLayoutGenerator(std::move(tileGroups), rows, cols),
        gameMode_(std::move(gameMode)) {}

 protected:
  void applyStartingModifiers(const TileGroups& randomisedTileGroups) override;

 private:
  GameMode gameMode_;
};

}  // namespace tarso

#pragma once

#include <string>

#include "game/models/TileModel.h"

namespace tarso {

/// A false solution of the puzzle in the editor: tiles that could spell one of its answers, and
/// those of the answer itself. Both lists are in the order of its letters.
class Herring {
 public:
  Herring(std::string name, Tiles tiles, Tiles solutionTiles, int weight = 0)
      : name_(std::move(name)),
        tiles_(std::move(tiles)),
        solutionTiles_(std::move(solutionTiles)),
        weight_(weight) {}

  /// The letters of its pieces, as in "[CA] [T]".
  const std::string& getName() const { return name_; }
  const Tiles& getTiles() const { return tiles_; }
  const Tiles& getSolutionTiles() const { return solutionTiles_; }
  int getWeight() const { return weight_; }  ///< as HerringNew weighs

 private:
  std::string name_;
  Tiles tiles_;
  Tiles solutionTiles_;
  int weight_;
};

}  // namespace tarso

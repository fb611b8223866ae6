#pragma once

#include <memory>

#include "game/builders/Spiraliser.h"
#include "game/models/ModelMap.h"
#include "game/models/TileGroup.h"

namespace tarso {

/// Scatters the groups round the centre of the play area, where they lie when the puzzle begins:
/// none touches another or the border, and none lies where the hint buttons will be.
class StartingLayoutGenerator {
 public:
  /// Every group must be alone in its piece.
  StartingLayoutGenerator(TileGroups tileGroups, int rows, int cols);
  virtual ~StartingLayoutGenerator() = default;

  /// Moves the groups, and stores where each lies as its start. False as soon as one finds no
  /// place; those before it stay where they were put.
  virtual bool applyRandomStartingLayout();

 protected:
  const TileGroups& tileGroups() const { return tileGroups_; }
  int rows() const { return rows_; }
  int cols() const { return cols_; }

  virtual void applyStartingModifiers(const TileGroups& /*randomisedTileGroups*/) {}

 private:
  bool place(TileGroup& group, ModelMap& map) const;
  static bool fits(const TileGroup& group, const ModelMap& map);
  static void settle(TileGroup& group, ModelMap& map);

  TileGroups tileGroups_;
  int rows_;
  int cols_;
};

}  // namespace tarso

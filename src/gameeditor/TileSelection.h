#pragma once

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "game/models/TileModel.h"

namespace tarso {

class GameModel;

/// The tiles on the editor's board that the next tool will work on. They are lit.
class TileSelection : public engine::Object {
 public:
  /// The model must live as long.
  explicit TileSelection(const GameModel& model) : model_(model) {}

  engine::Signal<int> changed;  ///< with the number of tiles

  /// In the order of picking. Clear it before any of them leaves the board.
  const Tiles& tiles() const { return tiles_; }

  /// A finger is on that cell. Over neighbours of selected tiles it takes them in; elsewhere it
  /// begins anew. Where it has just come down it can also leave tiles out.
  void touch(const Coords& cell, bool hasJustBegun);
  /// These in place of the others.
  void select(const Tiles& tiles);
  void clear() { select({}); }

 private:
  bool isNextToSelected(const TileModel& tile) const;
  void replace(const Tiles& tiles);
  void add(const std::shared_ptr<TileModel>& tile);

  const GameModel& model_;
  Tiles tiles_;
};

}  // namespace tarso

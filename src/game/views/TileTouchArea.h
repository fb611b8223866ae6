#pragma once

#include <span>

#include "engine/display/Quad.h"
#include "game/Coords.h"

namespace tarso {

/// Where a tile takes touches, itself unseen: its cell, and 20 points around it where no other tile
/// lies. So a finger on a tile always finds that one.
class TileTouchArea : public engine::Quad {
 public:
  static constexpr double REACH = 20;

  TileTouchArea();

  /// `neighbours` are the directions, in the piece's own frame, in which other tiles lie.
  void reachBetween(std::span<const Coords> neighbours);
  void shrinkToCell();

 protected:
  DisplayObject* hitInside(engine::Point local) override;

 private:
  bool taken_[3][3] = {};  // by rows; the tile itself is in the middle
};

}  // namespace tarso

#pragma once

#include "engine/display/Mesh.h"
#include "game/views/TileView.h"

namespace tarso {

/// White light over a whole jigsaw piece: a single object however many tiles there are.
class PieceFlash : public engine::Mesh {
 public:
  /// As they lie in their piece.
  explicit PieceFlash(const TileViews& tileViews);

 protected:
  engine::Rect ownArea() const override { return area_; }

 private:
  engine::Rect area_;
};

}  // namespace tarso

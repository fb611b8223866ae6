#pragma once

#include "engine/display/Mesh.h"

namespace tarso {

/// What one tile shows of a surface that runs on within its piece: its own square, and the gaps to
/// its neighbours that it closes.
struct TileSurface {
  bool right = false;
  bool below = false;
  bool corner = false;  ///< where four tiles meet

  bool operator==(const TileSurface&) const = default;

  /// In the tile's cell, without overlaps.
  std::vector<engine::Rect> areas(double padFromGrid) const;
};

/// A tile's part of a jigsaw's picture.
class TilePicture : public engine::Mesh {
 public:
  /// The texture covers just the tile's cell; around it lies the rest of the picture.
  TilePicture(std::shared_ptr<engine::Texture> cell, double padFromGrid);

  void cover(const TileSurface& surface);

 protected:
  void init() override;
  engine::Rect ownArea() const override;

 private:
  void layOut();

  const double padFromGrid_;
  TileSurface surface_;
};

}  // namespace tarso

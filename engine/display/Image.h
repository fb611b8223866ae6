#pragma once

#include <optional>

#include "engine/display/Mesh.h"

namespace engine {

/// Shows a texture at its own size, stretched, in nine slices or as a repeated tile. Its top left
/// corner is at (0, 0) unless a pivot is set.
class Image : public Mesh {
 public:
  explicit Image(std::shared_ptr<Texture> texture);

  /// Of the texture, in points. From then on width and height stretch only this middle cell and
  /// leave the corners as they are.
  void setNineSlice(const Rect& middle);

  /// Repeats the texture over the area, one tile each `cellWidth` x `cellHeight` points.
  void setTiled(double areaWidth, double areaHeight, double cellWidth, double cellHeight);

  double width() const override;
  double height() const override;
  void setWidth(double width) override;
  void setHeight(double height) override;

 protected:
  void init() override;
  Rect ownArea() const override { return area_; }

 private:
  void layOut();
  void layOutSlices();
  void layOutTiles();

  Rect area_;
  std::optional<Rect> slice_;
  Point cell_;
};

}  // namespace engine

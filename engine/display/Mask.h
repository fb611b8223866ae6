#pragma once

#include <memory>

#include "engine/display/Texture.h"
#include "engine/geometry/Matrix.h"

namespace engine {

/// A shape outside of which an object neither shows nor takes touches, in the object's own
/// coordinates. It does not change what the object measures.
class Mask {
 public:
  static Mask rectangle(const Rect& area);
  static Mask circle(Point centre, double radius);
  /// The part of a circle that `share` of a whole turn covers, clockwise from the top.
  static Mask pie(Point centre, double share);
  /// Shows where the picture, stretched over `area`, is at least as opaque as `threshold` (0 to 1).
  static Mask picture(std::shared_ptr<Texture> texture, const Rect& area, double threshold = 0.5);

  /// A picture counts as its area.
  bool contains(Point point) const;

  /// Only an upright rectangle; all other shapes are cut pixel by pixel.
  bool isRectangle() const { return kind_ == Kind::Rectangle; }
  const Rect& area() const { return area_; }

  /// Makes `call` draw only inside the shape; `toPixels` maps the object's coordinates to the
  /// target.
  void applyTo(DrawCall& call, const Matrix& toPixels) const;

 private:
  enum class Kind { Rectangle, Circle, Pie, Picture };
  Kind kind_ = Kind::Rectangle;
  Rect area_;
  double radius_ = 0;
  double share_ = 1;
  double threshold_ = 0;
  std::shared_ptr<Texture> texture_;
};

}  // namespace engine

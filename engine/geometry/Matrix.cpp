/*
 * Works out the upright bounds of a mapped rectangle and the inverse of a mapping.
 */
#include "engine/geometry/Matrix.h"

namespace engine {

Rect Matrix::mapBounds(const Rect& rect) const {
  if (keepsUpright()) {
    // A negative scale swaps the edges: with a = -1 and tx = 0, 2 and 5 become -2 and -5, so the
    // left edge is the smaller result.
    const double x1 = a * rect.x + tx, x2 = a * rect.right() + tx;
    const double y1 = d * rect.y + ty, y2 = d * rect.bottom() + ty;
    return Rect::fromEdges(std::min(x1, x2), std::min(y1, y2), std::max(x1, x2), std::max(y1, y2));
  }
  // Under rotation or skew any corner may be the outermost, so all four are mapped.
  const Point corners[] = {map({rect.x, rect.y}), map({rect.right(), rect.y}),
                           map({rect.x, rect.bottom()}), map({rect.right(), rect.bottom()})};
  Point low = corners[0], high = corners[0];
  for (const Point& corner : corners) {
    low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
    high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
  }
  return Rect::fromEdges(low.x, low.y, high.x, high.y);
}

Matrix Matrix::inverted() const {
  // The determinant would be 0 and the divisions below meaningless.
  if (isFlat()) return {0, 0, 0, 0, 0, 0};
  const double determinant = a * d - b * c;
  return {d / determinant,
          -b / determinant,
          -c / determinant,
          a / determinant,
          (c * ty - d * tx) / determinant,
          (b * tx - a * ty) / determinant};
}

}  // namespace engine

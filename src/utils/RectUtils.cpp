#include "utils/RectUtils.h"

namespace tarso {

namespace {
engine::Rect withWidthOf(const engine::Rect& bounds, double aspect) {
  const double height = bounds.width / aspect;
  return {0, (bounds.height - height) / 2, bounds.width, height};
}

engine::Rect withHeightOf(const engine::Rect& bounds, double aspect) {
  const double width = bounds.height * aspect;
  return {(bounds.width - width) / 2, 0, width, bounds.height};
}
}  // namespace

engine::Rect RectUtils::getCenterWithinBounds(const engine::Rect& bounds, double width,
                                              double height) {
  const double aspect = width / height;
  const bool boundsAreNarrower = bounds.width / bounds.height < aspect;
  return boundsAreNarrower ? withWidthOf(bounds, aspect) : withHeightOf(bounds, aspect);
}

engine::Rect RectUtils::getFitOutsideBounds(const engine::Rect& bounds, double width, double height,
                                            bool centred) {
  const double aspect = width / height;
  const bool boundsAreNarrower = bounds.width / bounds.height < aspect;
  engine::Rect fit = boundsAreNarrower ? withHeightOf(bounds, aspect) : withWidthOf(bounds, aspect);
  if (!centred) fit.x = fit.y = 0;
  return fit;
}

}  // namespace tarso

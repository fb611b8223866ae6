/*
 * Finds what a player can see by walking the display list depth first, later children before
 * earlier ones and children before their parent, while the visible area narrows at rectangular
 * masks.
 */
#include "engine/driver/Sight.h"

#include "engine/display/Mask.h"
#include "engine/display/Stage.h"

namespace engine {
namespace {

bool isWithin(const Rect& area, const Rect& window) {
  // What has no area itself may hold a name all the same.
  return area.isEmpty() ? window.contains(area.centre()) : !area.cutWith(window).isEmpty();
}

}  // namespace

bool visitSights(DisplayObject& object, const Matrix& toPoints, const Rect& window,
                 const std::function<bool(const Sight&)>& visit) {
  if (!object.visible() || object.alpha() == 0) return false;
  const Mask* mask = object.mask();
  Rect shown = window;
  // A mask of another shape doesn't narrow the area, so what it hides is still told of.
  if (mask && mask->isRectangle()) {
    const Matrix matrix = object.matrixTo(object.stage()).then(toPoints);
    shown = window.cutWith(matrix.mapBounds(mask->area()));
  }
  if (auto* sprite = dynamic_cast<Sprite*>(&object)) {
    const auto& children = sprite->children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
      if (visitSights(**child, toPoints, shown, visit)) return true;
    }
  }
  const Rect area = toPoints.mapBounds(object.bounds(object.stage()));
  // An empty area is passed on uncut, since cutWith would set both its width and height to 0.
  return isWithin(area, shown) && visit({&object, area.isEmpty() ? area : area.cutWith(shown)});
}

}  // namespace engine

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

Sight look(DisplayObject& object, const std::string& textOrName, const Matrix& toPoints,
           const Rect& window) {
  if (!object.visible() || object.alpha() == 0) return {};
  const Mask* mask = object.mask();
  Rect shown = window;
  if (mask && mask->isRectangle()) {
    const Matrix matrix = object.matrixTo(object.stage()).then(toPoints);
    shown = window.cutWith(matrix.mapBounds(mask->area()));
  }
  if (auto* sprite = dynamic_cast<Sprite*>(&object)) {
    const auto& children = sprite->children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
      const Sight sight = look(**child, textOrName, toPoints, shown);
      if (sight.object) return sight;
    }
  }
  if (object.shownText() != textOrName && object.name() != textOrName) return {};
  const Rect area = toPoints.mapBounds(object.bounds(object.stage()));
  if (!isWithin(area, shown)) return {};
  return {&object, area.isEmpty() ? area : area.cutWith(shown)};
}

}  // namespace engine

#include "engine/display/Touch.h"

#include <algorithm>

#include "engine/display/DisplayObject.h"

namespace engine {

bool Touch::beganWithin(const DisplayObject& object) const {
  return std::any_of(path.begin(), path.end(),
                     [&](const auto& member) { return member.get() == &object; });
}

Point Touch::positionIn(const DisplayObject& space) const { return space.toLocal(position); }

Point Touch::movementIn(const DisplayObject& space) const {
  return space.toLocal(position) - space.toLocal(previous);
}

std::shared_ptr<Touch> TouchEvent::touch(const DisplayObject& within,
                                         std::optional<TouchPhase> phase) const {
  const auto found = touches(within, phase);
  return found.empty() ? nullptr : found.front();
}

std::vector<std::shared_ptr<Touch>> TouchEvent::touches(const DisplayObject& within,
                                                        std::optional<TouchPhase> phase) const {
  std::vector<std::shared_ptr<Touch>> found;
  for (const auto& touch : touches_) {
    if (touch->beganWithin(within) && (!phase || touch->phase == *phase)) found.push_back(touch);
  }
  return found;
}

}  // namespace engine

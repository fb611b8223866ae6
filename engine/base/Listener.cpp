#include "engine/base/Listener.h"

#include "engine/base/Error.h"

namespace engine {

std::weak_ptr<const Object> ownerOfListener(const Object& owner) {
  const std::weak_ptr<const Object> held = owner.weak_from_this(), none;
  // One that is just being freed was held before, and simply won't be called.
  const bool neverHeld = !held.owner_before(none) && !none.owner_before(held);
  if (neverHeld) throw Error("a listener was added before its owner was made: add it in init()");
  return held;
}

}  // namespace engine

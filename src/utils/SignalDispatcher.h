#pragma once

#include <any>
#include <string>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"

namespace tarso {

/// The one signal through which the screens of a menu report what the player chose: what kind of
/// choice, and the value that this kind carries, if any.
class SignalDispatcher : public engine::Object {
 public:
  engine::Signal<const std::string&, const std::any&> signal;
};

}  // namespace tarso

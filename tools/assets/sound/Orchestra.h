#pragma once

#include <string>

#include "tools/assets/sound/Instrument.h"

namespace assets {

/// The instruments of the game: wood, felt and glass. Throws std::runtime_error for any other name.
const Instrument& instrumentCalled(const std::string& name);

}  // namespace assets

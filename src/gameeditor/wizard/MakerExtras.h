#pragma once

#include <string>

#include "engine/base/Json.h"
#include "persistance/UserData.h"

namespace tarso {

/// What the player said of himself when he last made a puzzle. Empty when he never did: the jigsaw
/// edition answers 0 for an extra that was never set.
inline std::string textOfExtra(const char* name) {
  const auto value = UserData::extras().getExtraData(name);
  return value.is_string() ? value.get<std::string>() : std::string();
}

}  // namespace tarso

#pragma once

#include <string_view>

#include "engine/base/JsonForward.h"
#include "engine/data/Files.h"

namespace tarso {

/// The list that a JSON file of the package has under that name; an empty one when there is none.
engine::Json packagedList(const engine::Files& package, std::string_view file,
                          std::string_view name);

}  // namespace tarso

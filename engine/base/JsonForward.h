#pragma once

#include <nlohmann/json_fwd.hpp>

namespace engine {

/// Members keep their order, and unknown ones survive reading, changing and writing.
///
/// Headers that only hand it on include this file; Json.h, which takes a second to compile, is for
/// those who look into it.
using Json = nlohmann::ordered_json;

}  // namespace engine

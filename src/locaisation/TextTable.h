#pragma once

#include <map>
#include <string>
#include <string_view>

namespace tarso {

/// Texts by key.
using TextTable = std::map<std::string, std::string, std::less<>>;

/// The table art/texts/<name>.json, which the build compiles in. Empty when there is none.
TextTable readTextTable(std::string_view name);

}  // namespace tarso

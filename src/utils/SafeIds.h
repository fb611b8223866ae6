#pragma once

#include <algorithm>
#include <string_view>

namespace tarso {

/// Ids of packs and codes of puzzles come from outside and become names of files: only letters,
/// digits, "_" and "-" are accepted.
constexpr bool isSafeId(std::string_view id) {
  return !id.empty() && id.size() <= 100 && std::all_of(id.begin(), id.end(), [](char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' ||
           c == '-';
  });
}

}  // namespace tarso

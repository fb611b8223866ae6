#pragma once

#include <map>
#include <stdexcept>
#include <string>

namespace scenes {

/// What a recipe calls by its name. Throws std::invalid_argument for another one, which ends the
/// `complaint`.
template <typename T>
const T& lookUp(const std::map<std::string, T>& all, const std::string& name,
                const std::string& complaint) {
  const auto found = all.find(name);
  if (found == all.end()) throw std::invalid_argument(complaint + name);
  return found->second;
}

}  // namespace scenes

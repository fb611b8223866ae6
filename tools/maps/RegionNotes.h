#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace maps {

/// What each region of the gallery is like, in single words.
using RegionNotes = std::map<std::string, std::vector<std::string>>;

RegionNotes readRegionNotes(const std::filesystem::path& file);

}  // namespace maps

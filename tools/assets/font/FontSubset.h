#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace assets {

/// An outline font of the given letters alone. Those that the file lacks are left out.
std::string subsetFont(const std::filesystem::path& file, std::u32string_view letters);

}  // namespace assets

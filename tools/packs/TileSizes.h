#pragma once

#include <filesystem>
#include <string>

namespace packs {

/// A line that tells how large tiles are when the word puzzles of an edition begin, on a phone of
/// 320 x 568 points; empty for an edition without such puzzles.
std::string describeTileSizes(const std::string& edition, const std::filesystem::path& packFiles);

}  // namespace packs

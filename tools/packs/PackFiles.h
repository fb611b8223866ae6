#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace packs {

// The contents of the files that the game reads, for the edition that is set. What can't be made is
// told in a std::runtime_error with a line for each fault, as compilers write them.

/// Of one pack, from its text; also of a set of puzzles that the game's own server gives out. Their
/// pictures must be in `art`.
std::string makePackFile(const std::filesystem::path& text, const std::filesystem::path& art);

/// Of all the edition's packs, in the order of its menus. Refuses what repeats itself, among the
/// puzzles that come online too.
std::string makePackList(const std::vector<std::filesystem::path>& texts,
                         const std::vector<std::filesystem::path>& onlineTexts = {});

}  // namespace packs

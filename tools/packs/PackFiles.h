#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace packs {

// The contents of the files that the game reads, for the edition that is set. What can't be made is
// told in a std::runtime_error with a line for each fault, as compilers write them.

/// Of one pack, from its text. Jigsaws need their pictures in `art`.
std::string makePackFile(const std::filesystem::path& text, const std::filesystem::path& art);

/// Of all the edition's packs, in the order of its menus.
std::string makePackList(const std::vector<std::filesystem::path>& texts);

}  // namespace packs

#pragma once

#include <filesystem>
#include <string>

namespace packs {

/// The articles of a text in the form that art/online/README.md describes, the newest first, with
/// the fields that the game's news have. The server adds what only it knows: ids, and under
/// `extra_data.value.puzzles` the puzzles themselves, where their file is named here.
///
/// Throws a std::runtime_error that tells file, line and reason of what can't be made.
std::string makeNewsFile(const std::filesystem::path& text, const std::filesystem::path& art);

}  // namespace packs

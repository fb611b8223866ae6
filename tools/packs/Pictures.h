#pragma once

#include <filesystem>

#include "tools/packs/PackText.h"

namespace packs {

/// The drawing or recipe of a jigsaw's picture. Throws a Refusal when it isn't there.
std::filesystem::path findJigsawPicture(const std::string& packId, const std::filesystem::path& art,
                                        int line, const std::string& picture);

/// Looks up a puzzle's pictures among their sources, and tells a jigsaw of how many rows its own
/// consists. Throws a Refusal for a picture that isn't there.
void findPictures(const std::string& packId, const std::filesystem::path& art, PuzzleText& text);

}  // namespace packs

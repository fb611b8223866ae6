#pragma once

#include <filesystem>

#include "tools/packs/PackText.h"

namespace packs {

/// Looks up a puzzle's pictures among their sources, and tells a jigsaw of how many rows its own
/// consists. Throws a Refusal for a picture that isn't there.
void findPictures(const std::string& packId, const std::filesystem::path& art, PuzzleText& text);

}  // namespace packs

#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "tools/packs/PackText.h"

namespace packs {

/// Refuses a size for which there are no templates, and one that would cut the picture along its
/// own rows.
void checkSize(const PuzzleText& text, const Jigsaw& jigsaw, int size);

/// The modes of a jigsaw of the jigsaw edition, as its file holds them: those of its text or, in a
/// set of daily puzzles, all in which it may be dealt.
std::vector<engine::Json> makeGameModes(const std::string& packId, const PuzzleText& text,
                                        const Jigsaw& jigsaw);

}  // namespace packs

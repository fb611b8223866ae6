#pragma once

#include <string>

#include "tools/assets/library/PackedLibrary.h"
#include "tools/assets/list/Palette.h"

/// Joined letter tiles over their shade as a graphics processor draws them from an atlas page,
/// moved by parts of a pixel and turned: no line of the table may show between them.
void drawJoinedTilesSheet(const assets::PackedLibrary& game, int scale,
                          const assets::Palette& palette, const std::string& file);

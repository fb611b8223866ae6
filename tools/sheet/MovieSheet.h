#pragma once

#include <string>

#include "tools/assets/library/PackedLibrary.h"
#include "tools/assets/list/Palette.h"

/// Every movie of a library as a film strip. Draws nothing for a library without movies.
void drawMovieSheet(const assets::PackedLibrary& library, int scale, const assets::Palette& palette,
                    const std::string& file);

#pragma once

#include <string>

#include "tools/assets/library/PackedLibrary.h"
#include "tools/assets/list/Palette.h"

/// Every symbol of a library at one scale, pixel for pixel, with name, size and registration point.
void drawLibrarySheet(const assets::PackedLibrary& library, int scale,
                      const assets::Palette& palette, const std::string& file);

#pragma once

#include <string>

#include "tools/assets/list/Palette.h"

/// The bitmap font in the game's sizes and colours, as a screen with `level` pixels a point shows
/// it. `font` is the path of both its files, without extension.
void drawFontSheet(const std::string& font, int level, const assets::Palette& palette,
                   const std::string& file);

#pragma once

#include <filesystem>

struct FT_FaceRec_;

/// Writes `Letter_<name>.svg` for every character that a tile can carry: 40 x 40 points each, of
/// which a tile shows three quarters. All stand on one line, so that words run level over a row of
/// tiles, and sit where the eye takes them to be centred.
void writeTileLetters(FT_FaceRec_* boldFace, const std::filesystem::path& folder);

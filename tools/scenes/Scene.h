#pragma once

#include <filesystem>
#include <string>

#include "tools/scenes/things/Things.h"

namespace scenes {

/// Paints the picture that a recipe lays out line by line, as an SVG:
///
///     light: evening
///     hero: giraffe
///
///     sky 170 7
///     land steppe #C98A3F 590 -10 170 590 170
///     giraffe 200 420 190
///
/// Every picture fills the whole sheet with things that differ, so that each piece of a jigsaw can
/// be told from its neighbours. Throws std::invalid_argument "LINE: ..." for a recipe that it
/// doesn't understand. art/README.md tells what the lines mean.
std::string paint(const std::string& recipe, const Things& things);

/// The same from a file, which the error names as well: "FILE:LINE: ...".
std::string paintFile(const std::filesystem::path& recipe, const Things& things);

/// Of how many equally high rows the picture of a recipe consists; 0 for most. A jigsaw that is cut
/// along them falls apart into alike pieces.
int rowsOf(const std::filesystem::path& recipe);

}  // namespace scenes

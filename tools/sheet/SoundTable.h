#pragma once

#include <filesystem>
#include <iosfwd>

/// One line for every sound of a package: its length, the peak at the loudest volume that the game
/// uses, and the loudest tenth of a second at the usual volume, in the game and on a phone's
/// loudspeaker, in decibels below full scale.
void writeSoundTable(const std::filesystem::path& package, std::ostream& out);

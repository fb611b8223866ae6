#pragma once

#include <filesystem>
#include <iosfwd>

// One line for every sound of a package: its length, its peak and how loud its loudest tenth of a
// second is, in decibels below full scale.
void writeSoundTable(const std::filesystem::path& package, std::ostream& out);

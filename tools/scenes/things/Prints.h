#pragma once

#include <string>

namespace scenes {

/// How many kinds of printed cloth there are: dots, stripes, checks, sprigs and others.
int countPrints();

/// The marks of a print, which repeat all over a cloth, as an SVG pattern of that name.
std::string printPattern(const std::string& name, int print, const std::string& ink);

}  // namespace scenes

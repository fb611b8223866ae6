#pragma once

#include <string>

namespace maps {

/// The colours that all plain maps share.
inline const std::string SEA_PAPER = "#9CC3CC";
inline const std::string WHITE_PAPER = "#FFFFFF";
inline const std::string INK = "#1D2933";

}  // namespace maps

#pragma once

#include <string>

namespace maps {

// The colours that all plain maps share.
inline const std::string kSeaPaper = "#9CC3CC";
inline const std::string kWhitePaper = "#FFFFFF";
inline const std::string kInk = "#1D2933";

}  // namespace maps

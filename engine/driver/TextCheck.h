#pragma once

#include <string>

#include "engine/driver/Sight.h"

namespace engine {

/// What keeps a player from reading the text that is seen there as it was meant: it is larger than
/// its box, cut at a side, broken within a word, or shrunk below two thirds of its size. Empty when
/// it reads well, and for what is no text.
std::string faultOfText(const Sight& sight, const Matrix& toPoints);

}  // namespace engine

#pragma once

#include <sstream>
#include <string>
#include <vector>

#include "tools/scenes/lands/Atlas.h"
#include "tools/scenes/shapes/Shapes.h"

namespace scenes {

/// Where something is seen again, and how it is turned there.
struct Shift {
  double x = 0, y = 0, turn = 0;
};

/// "row" or "strew".
bool isRepeat(const std::string& word);

/// Each of the shifts again, as often as "row 5 8 0" or "strew 40 60 30" says; `how` is the first
/// of these words.
std::vector<Shift> readRepeats(const std::string& how, std::istringstream& words,
                               const std::vector<Shift>& shifts);

/// The outline of "box 1 2 3 4 + disc 0 0 5". With `both`, each shape is seen again in a mirror at
/// x = 0. Throws std::runtime_error for what is no shape.
std::string readShapes(std::istringstream& words, bool both, const std::vector<Shift>& shifts,
                       const Atlas& atlas);

/// The box around a single shape, such as "disc 0 0 5".
Bounds boundsOf(const std::string& text);

}  // namespace scenes

#pragma once

#include <string>

#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Sheet.h"

namespace scenes {

// Paints the picture that a recipe describes, as an SVG. A recipe is three lines:
//
//     scene: town
//     light: evening
//     seed: 7
//
// Another seed gives another town. Every scene fills the whole sheet with things that differ, so
// that each piece of a jigsaw can be told from its neighbours. Throws std::invalid_argument for a
// recipe that it doesn't understand.
std::string paint(const std::string& recipe);

// Of how many equally high rows the picture of a recipe consists; 0 for most. A jigsaw that is cut
// along them falls apart into alike pieces.
int rowsOf(const std::string& recipe);

constexpr int kQuiltRows = 6, kShelfRows = 7;

using Scene = void(Sheet&, Chance&, const Light&);
Scene paintBalloons, paintGarden, paintHarbour, paintIslands, paintMeadow, paintQuilt, paintReef,
    paintShelves, paintSpace, paintTable, paintTown, paintWoods;

}  // namespace scenes

#pragma once

#include <string>

#include "tools/scenes/Cast.h"
#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Sheet.h"
#include "tools/scenes/Things.h"

namespace scenes {

/// Paints the picture that a recipe describes, as an SVG. Its first three lines must be there:
///
///     scene: plain
///     light: evening
///     seed: 7
///     hero: kangaroo
///     things: emu koala redrock
///     horizon: 35
///     land: #C8643C
///
/// Another seed gives another picture. Every scene fills the whole sheet with things that differ,
/// so that each piece of a jigsaw can be told from its neighbours. Throws std::invalid_argument for
/// a recipe that it doesn't understand. art/README.md tells what the lines mean.
std::string paint(const std::string& recipe, const Things& things);

/// Of how many equally high rows the picture of a recipe consists; 0 for most. A jigsaw that is cut
/// along them falls apart into alike pieces.
int rowsOf(const std::string& recipe);

constexpr int QUILT_ROWS = 6, SHELF_ROWS = 7;

using Scene = void(Sheet&, Chance&, const Light&, Cast&);
Scene paintBalloons, paintBurrows, paintCanopy, paintChart, paintGarden, paintGlass, paintHarbour,
    paintHeap, paintIslands, paintJungle, paintMeadow, paintPeaks, paintPlain, paintQuilt,
    paintReef, paintRiver, paintShelves, paintSpace, paintStamps, paintStreet, paintTable,
    paintTerraces, paintTown, paintTrail, paintWindows, paintWoods;

}  // namespace scenes

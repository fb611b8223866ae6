#pragma once

#include "tools/scenes/Picture.h"

namespace scenes {

/// A word that lines of recipes begin with. art/README.md tells what each lays.
using Word = void(Picture&, const Layer&, Chance&);
Word laySky, laySpace, layCloud, layMist, layGlow, layDusk;
Word layHills, layRange, layLand, layPatch, layRegion, laySteps;
Word layWay, layArches, layConvoy, laySchool;
Word layGrove, layCrowd, layBeds;
Word layHouses;
Word laySea, layIsles, layMargin;
Word layGlade, layThicket, layDeep, layReef;
Word layStars, layMonths;

}  // namespace scenes

#pragma once

#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Sheet.h"

namespace scenes {

/// The upper part of a picture down to `bottom`, full of things to look at. Every `number` has
/// weather of its own.
void paintSky(Sheet& sheet, const Light& light, double bottom, int number);

void paintCloud(Sheet& sheet, Chance& chance, double x, double y, double width,
                const std::string& colour);

}  // namespace scenes

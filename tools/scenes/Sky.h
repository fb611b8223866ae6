#pragma once

#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Sheet.h"

namespace scenes {

/// The upper part of a picture down to `bottom`, full of things to look at: the sun or the moon,
/// clouds, birds, kites or stars.
void paintSky(Sheet& sheet, Chance& chance, const Light& light, double bottom);

void paintCloud(Sheet& sheet, Chance& chance, double x, double y, double width,
                const std::string& colour);
void paintBird(Sheet& sheet, double x, double y, double size, const std::string& colour);

}  // namespace scenes

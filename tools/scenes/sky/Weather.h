#pragma once

#include <functional>

#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Sheet.h"

namespace scenes {

/// Sun, moon, rainbow or northern lights above `bottom`: one of those that the hour and the season
/// allow.
void paintWeather(Sheet& sheet, Chance& chance, const Light& light, double bottom);

/// Star dust from the left to the right, at some height above each x.
void paintMilkyWay(Sheet& sheet, Chance& chance, const Light& light, double width,
                   const std::function<double(double x)>& height);

}  // namespace scenes

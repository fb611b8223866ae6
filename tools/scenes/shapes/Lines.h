#pragma once

#include "tools/scenes/shapes/Shapes.h"

namespace scenes {

/// Points close together on the smooth line through a few.
Line smooth(const Line& line);
/// Places on a line that are as far from each other.
Line evenly(const Line& line, double distance);
/// The corners of everything between a line and `bottom`.
Line downTo(Line line, double bottom);
/// How high a line that runs to the right lies at `x`.
double heightAt(const Line& line, double x);
/// How far to the right a line that runs down is at `y`.
double reachAt(const Line& line, double y);
bool isWithin(const Line& corners, Point place);

}  // namespace scenes

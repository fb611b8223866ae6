#pragma once

namespace engine {

/// How far a movement is (0 to 1, or a little beyond) when a share of its time (0 to 1) is over.
using Easing = double (*)(double share);

namespace ease {

double linear(double share);

// In begins slowly, out ends slowly. The later in this list, the stronger.
double quadIn(double share);
double quadOut(double share);
double cubicIn(double share);
double cubicOut(double share);
double cubicInOut(double share);
double quintOut(double share);
double expoOut(double share);

/// Goes a little too far and comes back.
double backOut(double share);

// What is meant where only "ease in", "ease out" or "strong" is said.
constexpr Easing in = cubicIn;
constexpr Easing out = cubicOut;
constexpr Easing strongOut = quintOut;

}  // namespace ease
}  // namespace engine

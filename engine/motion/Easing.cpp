/*
 * Turns a share of time into a share of movement, mostly by whole powers. An out curve is its in
 * curve mirrored through the middle, and the in-out curve joins half of each.
 */
#include "engine/motion/Easing.h"

#include <cmath>

namespace engine::ease {
namespace {

double power(double share, int exponent) {
  double result = 1;
  while (exponent-- > 0) result *= share;
  return result;
}

double powerOut(double share, int exponent) { return 1 - power(1 - share, exponent); }

// With exponent 3, a share of 0.25 gives 0.5³ / 2 = 0.0625, and 0.75 gives 1 - 0.0625.
double powerInOut(double share, int exponent) {
  return share < 0.5 ? power(2 * share, exponent) / 2 : 1 - power(2 - 2 * share, exponent) / 2;
}

}  // namespace

double linear(double share) { return share; }
double quadIn(double share) { return power(share, 2); }
double quadOut(double share) { return powerOut(share, 2); }
double cubicIn(double share) { return power(share, 3); }
double cubicOut(double share) { return powerOut(share, 3); }
double cubicInOut(double share) { return powerInOut(share, 3); }
double quintOut(double share) { return powerOut(share, 5); }

// The power still leaves 2^-10 at the end, so 1 is answered outright.
double expoOut(double share) { return share >= 1 ? 1 : 1 - std::pow(2, -10 * share); }

double backOut(double share) {
  constexpr double OVERSHOOT = 1.70158;
  const double rest = share - 1;
  return rest * rest * ((OVERSHOOT + 1) * rest + OVERSHOOT) + 1;
}

}  // namespace engine::ease

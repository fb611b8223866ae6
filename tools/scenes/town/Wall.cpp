/*
 * Turns metres on a wall into points of the sheet, in perspective. A Wall runs between two places
 * whose sizes are points per metre; at does the conversion, and the shapes list their corners in
 * metres and pass them through it. Walls made by from share the ends and length of the whole row
 * and differ only in where they start. The two ends must not coincide, because scale and at divide
 * by the length.
 */
#include "tools/scenes/town/Wall.h"

#include <cmath>
#include <numbers>

namespace scenes {
namespace {

constexpr double FOCAL = 330;  // points to a metre that is a metre off

double lengthOf(const Place& from, const Place& to) {
  // With equal sizes the distance on the sheet is enough. Otherwise the length comes from the
  // depths alone, FOCAL / size: sizes of 33 and 11 lie 10 and 30 m off, so the wall is 20 m long.
  return from.size == to.size ? std::hypot(to.x - from.x, to.y - from.y) / from.size
                              : FOCAL * std::abs(1 / to.size - 1 / from.size);
}

/// A street seen along, a town seen from a roof, or houses right in front of us.
Point outOf(const Place& from, const Place& to) {
  if (from.y == to.y) return {0, 0.2};
  // A wall that climbs the sheet from its first place to its second faces right, one that descends
  // faces left.
  const double side = to.y < from.y ? 1 : -1;
  return from.size == to.size ? Point{0.87 * side, 0.5} : Point{side, 0};
}

}  // namespace

Wall::Wall(const Place& from, const Place& to)
    : from_(from), to_(to), out_(outOf(from, to)), length_(lengthOf(from, to)) {}

Wall Wall::from(double along) const {
  Wall rest = *this;
  // Added to the old start, so a part of a part still measures from the row's beginning.
  rest.start_ += along;
  return rest;
}

double Wall::scale(double along) const {
  // Depth, not size, changes evenly along the wall. Halfway between 33 and 11 the scale is 16.5,
  // not 22.
  return 1 / std::lerp(1 / from_.size, 1 / to_.size, (start_ + along) / length_);
}

Point Wall::at(double along, double up, double out) const {
  const double part = (start_ + along) / length_, metre = scale(along);
  // The ends are divided by their sizes, blended in metres and scaled again, which keeps straight
  // walls straight. Height is subtracted because y grows downwards.
  return {(std::lerp(from_.x / from_.size, to_.x / to_.size, part) + out * out_.x) * metre,
          (std::lerp(from_.y / from_.size, to_.y / to_.size, part) + out * out_.y - up) * metre};
}

std::string Wall::shape(const Line& corners, double out) const {
  Line seen;
  for (const Point& corner : corners) seen.push_back(at(corner.x, corner.y, out));
  return polygon(seen);
}

std::string Wall::box(double along, double up, double width, double height, double out) const {
  return shape(
      {{along, up + height}, {along + width, up + height}, {along + width, up}, {along, up}}, out);
}

std::string Wall::arch(double along, double up, double width, double height) const {
  constexpr int STEPS = 8;
  Line corners = {{along, up}};
  for (int i = 0; i <= STEPS; ++i) {
    // Half a circle whose crown is at the full height, so the height has to be at least half the
    // width, or the curve would start below the foot.
    const double angle = std::numbers::pi * i / STEPS;
    corners.push_back({along + width / 2 * (1 - std::cos(angle)),
                       up + height - width / 2 * (1 - std::sin(angle))});
  }
  corners.push_back({along + width, up});
  return shape(corners);
}

std::string Wall::ogive(double along, double up, double width, double height) const {
  constexpr int STEPS = 10;
  Line corners = {{along, up}};
  for (int i = 0; i <= STEPS; ++i) {
    // The curve starts 0.75 of the width below the tip. The power of 0.6 makes it steep at the
    // sides, yet still rising in the middle, where the halves meet in a point.
    const double part = double(i) / STEPS, rise = 1 - std::abs(2 * part - 1);
    corners.push_back(
        {along + width * part, up + height - width * 0.75 * (1 - std::pow(rise, 0.6))});
  }
  corners.push_back({along + width, up});
  return shape(corners);
}

std::string Wall::diamond(double along, double up, double width, double height) const {
  return shape({{along - width / 2, up},
                {along, up + height / 2},
                {along + width / 2, up},
                {along, up - height / 2}});
}

// A slanted plane: the near edge is on the wall at `up`, the far one at height `end`, `out` metres
// off. Awnings pass a positive `out`, roofs a negative one.
std::string Wall::ledge(double along, double width, double up, double out, double end) const {
  return polygon(
      {at(along, up), at(along + width, up), at(along + width, end, out), at(along, end, out)});
}

}  // namespace scenes

#pragma once

#include <string>

#include "tools/scenes/Recipe.h"

namespace scenes {

/// An upright wall that runs from one place on the ground to another. A place on it is given in
/// metres along the wall, up from its foot, and out of it. Shapes start at their lower left corner.
class Wall {
 public:
  /// Each end's `size` is that of a metre there: where it is smaller, the wall is farther off.
  Wall(const Place& from, const Place& to);

  double length() const { return length_; }
  /// The wall from this place on.
  Wall from(double along) const;
  Point at(double along, double up, double out = 0) const;
  /// How large a metre is there.
  double scale(double along) const;
  /// Its feet rise to the right, so that it looks there.
  bool looksRight() const { return to_.y < from_.y; }

  std::string shape(const Line& corners, double out = 0) const;
  std::string box(double along, double up, double width, double height, double out = 0) const;
  std::string arch(double along, double up, double width, double height) const;
  /// An arch with a point.
  std::string ogive(double along, double up, double width, double height) const;
  /// A square on its corner, around a place.
  std::string diamond(double along, double up, double width, double height) const;
  /// Cloth or a roof, from one height at the wall to another one out of it.
  std::string ledge(double along, double width, double up, double out, double end) const;

 private:
  Place from_, to_;
  Point out_;  // where one sees a metre out of the wall
  double length_, start_ = 0;
};

}  // namespace scenes

#pragma once

#include <string>
#include <vector>

#include "tools/scenes/Recipe.h"

namespace scenes {

/// What winds through a picture: a smooth line, and how wide it is at each of its points.
struct Way {
  std::string kind;
  Line line;
  std::vector<double> widths;

  Way(const std::string& kind, const std::vector<Place>& bends);

  bool isRiver() const { return kind == "river"; }
  /// Of a board game, so that nothing may hide it.
  bool isBoard() const { return kind == "fields" || kind == "track" || kind == "beads"; }
  /// The strip in its middle that takes this part of its width.
  std::string strip(double part = 1) const;
  /// Whether a place is on it, or less than `margin` beside.
  bool reaches(Point place, double margin) const;
};

/// Half as high as wide is a circle on the ground.
constexpr double SQUASH = 0.5;

}  // namespace scenes

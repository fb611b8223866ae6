#pragma once

#include <vector>

#include "game/Coords.h"

/// The forms that a piece of a jigsaw may have.
struct Shape {
  /// Counted from the leftmost cell of the top row, which comes first.
  std::vector<tarso::Coords> cells;
  /// The same for all turned and mirrored copies of a form, and different for different forms.
  int form;
};

/// All shapes of that many cells but straight ones and those that hold a square of two by two.
std::vector<Shape> shapesOf(int cells);

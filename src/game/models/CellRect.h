#pragma once

namespace tarso {

/// A rectangle of cells; x and width count columns, y and height rows.
struct CellRect {
  int x = 0;
  int y = 0;
  int width = 0;
  int height = 0;

  bool operator==(const CellRect&) const = default;
};

}  // namespace tarso

#pragma once

#include <vector>

namespace assets {

struct SheetRect {
  int x = 0;
  int y = 0;
  int width = 0;
  int height = 0;
  int sheet = 0;
};

struct SheetSize {
  int width = 0;
  int height = 0;
};

/// Lays rectangles out on as few and as small sheets as it can.
class SheetLayout {
 public:
  /// Sets x, y and sheet of every rectangle; `gap` pixels stay free on all its sides. Throws
  /// std::runtime_error for one that fits on no sheet.
  SheetLayout(std::vector<SheetRect> rects, int gap);

  const std::vector<SheetRect>& rects() const { return rects_; }
  const std::vector<SheetSize>& sheets() const { return sheets_; }

  static constexpr int LARGEST_SIDE = 2048;

 private:
  std::vector<SheetRect> rects_;
  std::vector<SheetSize> sheets_;
};

}  // namespace assets

#pragma once

#include <vector>

#include "engine/geometry/Point.h"
#include "engine/platform/Bitmap.h"

namespace engine {

/// Where a picture is drawn and where it is empty, kept at a fraction of its resolution.
class HitMap {
 public:
  /// A `ratio` of 0.1 keeps one answer for each 10 x 10 pixels.
  HitMap(const Bitmap& bitmap, double ratio);

  /// In pixels of the bitmap; everything outside is empty.
  bool contains(Point pixel) const;

 private:
  double columnsAPixel_ = 0;
  double rowsAPixel_ = 0;
  int columns_ = 0;
  int rows_ = 0;
  std::vector<bool> drawn_;
};

}  // namespace engine

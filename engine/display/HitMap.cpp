#include "engine/display/HitMap.h"

#include <algorithm>
#include <cmath>

namespace engine {

HitMap::HitMap(const Bitmap& bitmap, double ratio) {
  if (bitmap.isEmpty()) return;
  columns_ = std::max(1, static_cast<int>(std::lround(bitmap.width() * ratio)));
  rows_ = std::max(1, static_cast<int>(std::lround(bitmap.height() * ratio)));
  columnsAPixel_ = static_cast<double>(columns_) / bitmap.width();
  rowsAPixel_ = static_cast<double>(rows_) / bitmap.height();
  const Bitmap small = bitmap.resized(columns_, rows_);
  for (int y = 0; y < rows_; ++y) {
    for (int x = 0; x < columns_; ++x) drawn_.push_back(small.alphaAt(x, y) >= 128);
  }
}

bool HitMap::contains(Point pixel) const {
  const double column = std::floor(pixel.x * columnsAPixel_);
  const double row = std::floor(pixel.y * rowsAPixel_);
  if (column < 0 || row < 0 || column >= columns_ || row >= rows_) return false;
  return drawn_[static_cast<std::size_t>(row) * static_cast<std::size_t>(columns_) +
                static_cast<std::size_t>(column)];
}

}  // namespace engine

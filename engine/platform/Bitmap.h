#pragma once

#include <cstdint>
#include <vector>

#include "engine/platform/PixelMemory.h"

namespace engine {

/// A picture in memory: rows from the top, a pixel as the bytes red, green, blue, alpha, its
/// colours already multiplied by alpha.
class Bitmap {
 public:
  Bitmap() = default;
  /// Transparent everywhere.
  Bitmap(int width, int height)
      : width_(width), height_(height), pixels_(static_cast<std::size_t>(width) * height) {}

  int width() const { return width_; }
  int height() const { return height_; }
  bool isEmpty() const { return pixels_.empty(); }

  std::uint32_t* row(int y) { return pixels_.data() + static_cast<std::size_t>(y) * width_; }
  const std::uint32_t* row(int y) const {
    return pixels_.data() + static_cast<std::size_t>(y) * width_;
  }
  std::uint32_t at(int x, int y) const { return row(y)[x]; }
  int alphaAt(int x, int y) const { return static_cast<int>(at(x, y) >> 24); }

  /// The alpha of each pixel, row by row.
  std::vector<std::uint8_t> opacity() const;

  /// A copy of a part; what lies outside this picture is transparent.
  Bitmap part(int x, int y, int width, int height) const;

  /// Copies `picture` into this one, with its top left corner at (x, y); what reaches beyond the
  /// edges is left out.
  void place(const Bitmap& picture, int x, int y);

  /// A smooth copy in another size.
  Bitmap resized(int width, int height) const;

  /// Over `colour` (0xRRGGBB) without transparency.
  Bitmap flattenedOn(std::uint32_t colour) const;

 private:
  int width_ = 0;
  int height_ = 0;
  std::vector<std::uint32_t, PixelMemory> pixels_;
};

}  // namespace engine

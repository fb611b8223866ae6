#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "tools/assets/list/AssetList.h"
#include "tools/assets/list/Palette.h"
#include "tools/assets/pictures/Pixels.h"

namespace assets {

/// A picture that can be drawn at any scale: an SVG source, or the stand-in for one. Safe to draw
/// from several threads, each with a Drawing of its own.
class Drawing {
 public:
  /// Reads an SVG source in the colours of the palette. `name` is the picture's, for changes to it
  /// alone.
  static Drawing fromSvg(const std::filesystem::path& file, const std::string& name,
                         const Palette& palette);
  static Drawing fromSvgText(const std::string& source, const std::string& name,
                             const Palette& palette);

  /// A flat sheet of a palette colour, with a small cross on its registration point and its name if
  /// there is room.
  static Drawing standIn(const std::string& name, double width, double height, Point origin,
                         const std::string& colour, const Palette& palette);

  double width() const { return width_; }  // in points
  double height() const { return height_; }
  /// The registration point that the source names itself.
  std::optional<Point> origin() const { return origin_; }
  /// How many times as large the game shows it, as the source says; 1 for most.
  int enlarged() const { return enlarged_; }

  Pixels render(int pixelsPerPoint) const;
  Pixels render(int pixelWidth, int pixelHeight) const;  // stretched

 private:
  std::string svg_;
  double width_ = 0;
  double height_ = 0;
  std::optional<Point> origin_;
  int enlarged_ = 1;
};

}  // namespace assets

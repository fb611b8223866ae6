#pragma once

#include <string>

#include "tools/assets/list/Palette.h"
#include "tools/assets/pictures/Pixels.h"

/// A contact sheet while it is drawn: pictures and captions on coloured ground, in pixels.
class Canvas {
 public:
  Canvas(int width, int height, const assets::Palette& palette);

  /// The colour on which a picture reads: light ones want dark ground.
  static std::string groundFor(const assets::Pixels& picture);

  void fill(double x, double y, double width, double height, const std::string& colour);
  /// With its corner at x, y. `tint` is a palette colour, for pictures that the game tints.
  void picture(const assets::Pixels& picture, double x, double y, double scale = 1,
               const std::string& tint = "WHITE");
  /// Each pixel as a square of `times` pixels.
  void enlarge(const assets::Pixels& picture, int x, int y, int times);
  /// `y` is the baseline. Gives the width.
  double text(const std::string& text, double x, double y, double size = 12,
              const std::string& colour = "BLACK");

  assets::Pixels& pixels() { return pixels_; }
  void save(const std::string& file) const;

 private:
  void setColour(cairo_t* context, const std::string& colour) const;

  assets::Pixels pixels_;
  const assets::Palette& palette_;
};

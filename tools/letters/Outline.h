#pragma once

#include <string>
#include <vector>

struct FT_FaceRec_;

/// The outline of some text as filled curves, in points, y downwards. A new line of text stands on
/// y 0 and starts at x 0.
class Outline {
 public:
  struct Box {
    double left, top, right, bottom;
    double width() const { return right - left; }
    double centreX() const { return (left + right) / 2; }
    double centreY() const { return (top + bottom) / 2; }
  };

  /// `size` is the height of the font's em square, `spacing` is added after each character.
  static Outline ofText(FT_FaceRec_* face, const std::u32string& text, double size,
                        double spacing = 0);

  Outline transformed(double scale, double x, double y) const;
  Box box() const;
  /// Where the ink balances from left to right.
  double centreOfMass() const;
  /// Path data for the `d` of an SVG path, with two digits after the point.
  std::string toPath() const;

  struct Point {
    double x, y;
  };
  /// A closed run of curves; each has one control point, which lies on a straight line's middle.
  struct Contour {
    struct Curve {
      Point control, end;
      bool straight;
    };
    Point start;
    std::vector<Curve> curves;
  };

 private:
  std::vector<Contour> contours_;
};

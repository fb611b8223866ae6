/*
 * Turns text into curves by letting FreeType walk through each glyph and call moveTo, lineTo and
 * curveTo, which append to the outline's contours through a shared Pen. The Pen's x moves on from
 * character to character, so each glyph lands beside the one before. Measuring goes through
 * follow, which flattens the curves into short lines, whereas toPath writes the curves themselves.
 */
#include "tools/letters/Outline.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "tools/scenes/shapes/Shapes.h"

namespace {

using scenes::digits;
using Point = Outline::Point;
using Contour = Outline::Contour;

struct Pen {
  std::vector<Contour>& contours;
  double scale, x;

  // Font units grow upwards but the outline's y grows downwards, hence the minus sign.
  Point place(const FT_Vector* v) const { return {x + v->x * scale, -v->y * scale}; }
  Point last() const {
    return contours.back().curves.empty() ? contours.back().start
                                          : contours.back().curves.back().end;
  }
};

Point middle(Point a, Point b) { return {(a.x + b.x) / 2, (a.y + b.y) / 2}; }

int moveTo(const FT_Vector* to, void* user) {
  auto& pen = *static_cast<Pen*>(user);
  pen.contours.push_back({pen.place(to), {}});
  return 0;
}

int lineTo(const FT_Vector* to, void* user) {
  auto& pen = *static_cast<Pen*>(user);
  const Point end = pen.place(to);
  pen.contours.back().curves.push_back({middle(pen.last(), end), end, true});
  return 0;
}

int curveTo(const FT_Vector* control, const FT_Vector* to, void* user) {
  auto& pen = *static_cast<Pen*>(user);
  pen.contours.back().curves.push_back({pen.place(control), pen.place(to), false});
  return 0;
}

int cubicTo(const FT_Vector*, const FT_Vector*, const FT_Vector*, void*) {
  return 1;  // TrueType outlines have none
}

/// Calls `visit` with the ends of short straight lines that follow the contour.
template <typename Visit>
void follow(const Contour& contour, Visit visit) {
  Point from = contour.start;
  for (const auto& curve : contour.curves) {
    const Point start = from;
    // A straight line needs only its end, which the single step at t = 1 gives exactly. On a curve
    // the point at t = 0.5, for example, is a quarter start, half control and a quarter end.
    const int steps = curve.straight ? 1 : 8;
    for (int i = 1; i <= steps; ++i) {
      const double t = double(i) / steps, u = 1 - t;
      const Point to{u * u * start.x + 2 * u * t * curve.control.x + t * t * curve.end.x,
                     u * u * start.y + 2 * u * t * curve.control.y + t * t * curve.end.y};
      visit(from, to);
      from = to;
    }
  }
  // Closes the ring. The area sum needs this edge, and box(), which looks only at the second
  // point, meets the start here.
  visit(from, contour.start);
}

}  // namespace

Outline Outline::ofText(FT_Face face, const std::u32string& text, double size, double spacing) {
  static const FT_Outline_Funcs funcs{moveTo, lineTo, curveTo, cubicTo, 0, 0};
  Outline outline;
  // Glyphs are loaded unscaled, so outlines, kerning and advances are all in font units and share
  // this factor: at size 20 and 1000 units to the em it is 0.02, and an advance of 600 moves the
  // pen by 12 points.
  Pen pen{outline.contours_, size / face->units_per_EM, 0};
  FT_UInt previous = 0;
  for (char32_t character : text) {
    const FT_UInt glyph = FT_Get_Char_Index(face, character);
    if (!glyph || FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE))
      throw std::runtime_error("The font lacks a character");
    FT_Vector kerning{};
    if (previous) FT_Get_Kerning(face, previous, glyph, FT_KERNING_UNSCALED, &kerning);
    pen.x += kerning.x * pen.scale;
    if (FT_Outline_Decompose(&face->glyph->outline, &funcs, &pen))
      throw std::runtime_error("The font has cubic outlines");
    pen.x += face->glyph->metrics.horiAdvance * pen.scale + spacing;
    previous = glyph;
  }
  return outline;
}

Outline Outline::transformed(double scale, double x, double y) const {
  Outline result = *this;
  const auto move = [&](Point& p) { p = {p.x * scale + x, p.y * scale + y}; };
  for (auto& contour : result.contours_) {
    move(contour.start);
    for (auto& curve : contour.curves) {
      move(curve.control);
      move(curve.end);
    }
  }
  return result;
}

Outline::Box Outline::box() const {
  // Starts inside out, so that the first point sets all four sides; an outline without contours,
  // such as that of a space, returns it like this.
  Box box{1e9, 1e9, -1e9, -1e9};
  for (const auto& contour : contours_)
    follow(contour, [&](Point, Point p) {
      box = {std::min(box.left, p.x), std::min(box.top, p.y), std::max(box.right, p.x),
             std::max(box.bottom, p.y)};
    });
  return box;
}

double Outline::centreOfMass() const {
  double area = 0, moment = 0;
  for (const auto& contour : contours_)
    follow(contour, [&](Point a, Point b) {
      // Twice the signed area between the origin and this edge, so a hole, which runs the other
      // way round, takes away from both sums. The square from (0, 0) to (2, 2) gives area 4 and
      // moment 4, hence a centre at 1.
      const double cross = a.x * b.y - b.x * a.y;
      area += cross / 2;
      moment += cross * (a.x + b.x) / 6;
    });
  return moment / area;
}

std::string Outline::toPath() const {
  std::string path;
  for (const auto& contour : contours_) {
    path += "M" + digits(contour.start.x) + " " + digits(contour.start.y);
    Point from = contour.start;
    for (const auto& curve : contour.curves) {
      const auto [x, y] = curve.end;
      // A line that strays by less than half of the last written digit counts as level or upright,
      // which keeps the path short.
      if (!curve.straight)
        path += "Q" + digits(curve.control.x) + " " + digits(curve.control.y) + " " + digits(x) +
                " " + digits(y);
      else if (std::abs(y - from.y) < 0.005)
        path += "H" + digits(x);
      else if (std::abs(x - from.x) < 0.005)
        path += "V" + digits(y);
      else
        path += "L" + digits(x) + " " + digits(y);
      from = curve.end;
    }
    path += "Z";
  }
  return path;
}

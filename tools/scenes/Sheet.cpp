/*
 * Writes the SVG piece by piece into one string, so what is laid later lies on top. Each Frame
 * opens a group and pushes its axes; its end closes the group and pops them, so frames must end in
 * the reverse order of their start, and all of them before svg() is called. The axes follow the
 * nested transforms, which lets shades, line widths and the focus be worked out for the sheet as a
 * whole.
 */
#include "tools/scenes/Sheet.h"

#include <cmath>

#include "tools/scenes/shapes/Shapes.h"
#include "tools/scenes/things/Prints.h"

namespace scenes {
namespace {

constexpr const char* INK = "#141E26";
constexpr double SHADE = 0.26;

}  // namespace

// SVG applies the list from right to left: a point is scaled, then turned, then moved. The axes
// must repeat just that. On a plain sheet, scale 2 and turn 90 make a step to the right (0, 2) and
// a step down (-2, 0).
Sheet::Frame Sheet::at(double x, double y, double scale, double turn, double widen) {
  svg_ += "<g transform=\"translate(" + digits(x) + " " + digits(y) + ")";
  if (turn != 0) svg_ += " rotate(" + digits(turn) + ")";
  if (scale != 1 || widen != 1) {
    svg_ += " scale(" + digits(scale * widen) + " " + digits(scale) + ")";
  }
  svg_ += "\">\n";
  const Axes out = axes_.back();
  const double angle = turn * DEGREE, sine = std::sin(angle), cosine = std::cos(angle);
  const auto along = [&](double across, double down) {
    return Point{across * out.rightX + down * out.downX, across * out.rightY + down * out.downY};
  };
  const Point right = along(scale * widen * cosine, scale * widen * sine),
              below = along(-scale * sine, scale * cosine), middle = along(x, y);
  axes_.push_back({out.x + middle.x, out.y + middle.y, right.x, right.y, below.x, below.y});
  return Frame(*this);
}

// Moves by the hub less the turned hub, which leaves the hub in place. For (10, 0) and 90 degrees
// the turned hub is (0, 10), so the move is (10, -10).
Sheet::Frame Sheet::around(Point hub, double turn) {
  const double angle = turn * DEGREE, sine = std::sin(angle), cosine = std::cos(angle);
  return at(hub.x - cosine * hub.x + sine * hub.y, hub.y - sine * hub.x - cosine * hub.y, 1, turn);
}

// Kept in sheet coordinates, as the frame is gone by the time svg() writes it. The last call wins.
void Sheet::focusOn(Point middle) {
  const Axes& axes = axes_.back();
  focus_ = digits(axes.x + middle.x * axes.rightX + middle.y * axes.downX) + " " +
           digits(axes.y + middle.x * axes.rightY + middle.y * axes.downY);
}

Sheet::Frame Sheet::within(const std::string& path) {
  const std::string name = "clip" + std::to_string(++clips_);
  svg_ += "<clipPath id=\"" + name + "\"><path d=\"" + path + "\"/></clipPath>\n";
  svg_ += "<g clip-path=\"url(#" + name + ")\">\n";
  // A clip moves nothing, but the Frame will pop one entry, so the axes are pushed again
  // unchanged.
  axes_.push_back(axes_.back());
  return Frame(*this);
}

// Takes the wanted offset on the sheet back through the inverse of the axes. At scale 2 a height
// of 1.5 gives (1.5, 1.2) in the frame and (3, 2.4) on the sheet. The signed area keeps the
// direction right in mirrored frames; it must not be 0.
Point Sheet::shadeOf(double height) const {
  const Axes& axes = axes_.back();
  const double area = axes.rightX * axes.downY - axes.rightY * axes.downX,
               right = height * std::sqrt(std::abs(area)) / area, down = right * 0.8;
  return {right * axes.downY - down * axes.downX, down * axes.rightX - right * axes.rightY};
}

// Divides by the root of the scale: at scale 0.25 a width of 3.6 becomes 7.2 in the frame, which
// is 1.8 on the sheet.
double Sheet::lineOf(double width) const {
  const Axes& axes = axes_.back();
  return width / std::sqrt(std::hypot(axes.rightX, axes.rightY));
}

// Lead, shade and stitches go down before the piece, which then covers all but what sticks out
// past its edge.
void Sheet::cut(const std::string& path, const std::string& colour, double height) {
  if (craft_ == Craft::glass) {
    trace(path, INK, lineOf(3.6));
  } else if (height > 0) {
    const Point shade = shadeOf(height);
    svg_ += "<path transform=\"translate(" + digits(shade.x) + " " + digits(shade.y) +
            ")\" fill=\"" + INK + "\" fill-opacity=\"" + digits(SHADE) + "\" d=\"" + path +
            "\"/>\n";
  }
  if (craft_ == Craft::cloth) stitch(path);
  print(path, colour);
}

void Sheet::stitch(const std::string& path) {
  svg_ += "<path fill=\"none\" stroke=\"" + std::string(INK) +
          "\" stroke-opacity=\"0.55\" stroke-width=\"" + digits(lineOf(3.4)) +
          "\" stroke-dasharray=\"" + digits(lineOf(0.8)) + " " + digits(lineOf(1.7)) +
          "\" stroke-linejoin=\"round\" d=\"" + path + "\"/>\n";
}

void Sheet::print(const std::string& path, const std::string& colour, double alpha) {
  svg_ += "<path fill=\"" + colour + "\"";
  if (alpha != 1) svg_ += " fill-opacity=\"" + digits(alpha) + "\"";
  svg_ += " d=\"" + path + "\"/>\n";
}

void Sheet::dye(const std::string& path, const std::string& ink, int kind) {
  // The ink starts with #, which is left out of the id. Equal kind and ink share one pattern,
  // written once by svg().
  const std::string name = "print" + std::to_string(kind) + ink.substr(1);
  if (!prints_.contains(name)) prints_[name] = printPattern(name, kind, ink);
  svg_ += "<path fill=\"url(#" + name + ")\" d=\"" + path + "\"/>\n";
}

void Sheet::trace(const std::string& path, const std::string& colour, double width, double alpha) {
  svg_ += "<path fill=\"none\" stroke=\"" + colour + "\" stroke-width=\"" + digits(width) +
          "\" stroke-linejoin=\"round\" stroke-linecap=\"round\"";
  if (alpha != 1) svg_ += " stroke-opacity=\"" + digits(alpha) + "\"";
  svg_ += " d=\"" + path + "\"/>\n";
}

std::string Sheet::svg() const {
  const std::string side = digits(SIDE);
  const std::string focus = focus_.empty() ? "" : " data-focus=\"" + focus_ + "\"";
  std::string prints;
  for (const auto& [name, print] : prints_) prints += print;
  return "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 " + side + " " + side + "\"" +
         focus + ">\n" + prints + svg_ + "</svg>\n";
}

}  // namespace scenes

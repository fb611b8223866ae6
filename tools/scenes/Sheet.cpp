#include "tools/scenes/Sheet.h"

#include <cmath>
#include <numbers>

#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

constexpr const char* INK = "#141E26";
constexpr double SHADE = 0.26;

}  // namespace

Sheet::Frame Sheet::at(double x, double y, double scale, double turn, double widen) {
  svg_ += "<g transform=\"translate(" + digits(x) + " " + digits(y) + ")";
  if (turn != 0) svg_ += " rotate(" + digits(turn) + ")";
  if (scale != 1 || widen != 1) {
    svg_ += " scale(" + digits(scale * widen) + " " + digits(scale) + ")";
  }
  svg_ += "\">\n";
  const Place out = places_.back();
  const double angle = turn * std::numbers::pi / 180, sine = std::sin(angle),
               cosine = std::cos(angle);
  const auto along = [&](double across, double down) {
    return Point{across * out.rightX + down * out.downX, across * out.rightY + down * out.downY};
  };
  const Point right = along(scale * widen * cosine, scale * widen * sine),
              below = along(-scale * sine, scale * cosine), middle = along(x, y);
  places_.push_back({out.x + middle.x, out.y + middle.y, right.x, right.y, below.x, below.y});
  return Frame(*this);
}

void Sheet::focusOn(Point middle) {
  const Place& place = places_.back();
  focus_ = digits(place.x + middle.x * place.rightX + middle.y * place.downX) + " " +
           digits(place.y + middle.x * place.rightY + middle.y * place.downY);
}

Sheet::Frame Sheet::within(const std::string& path) {
  const std::string name = "clip" + std::to_string(++clips_);
  svg_ += "<clipPath id=\"" + name + "\"><path d=\"" + path + "\"/></clipPath>\n";
  svg_ += "<g clip-path=\"url(#" + name + ")\">\n";
  places_.push_back(places_.back());
  return Frame(*this);
}

Sheet::Frame Sheet::faint(double alpha) {
  svg_ += "<g opacity=\"" + digits(alpha) + "\">\n";
  places_.push_back(places_.back());
  return Frame(*this);
}

void Sheet::cut(const std::string& path, const std::string& colour, double height) {
  if (height > 0) {
    svg_ += "<path transform=\"translate(" + digits(height) + " " + digits(height * 0.8) +
            ")\" fill=\"" + INK + "\" fill-opacity=\"" + digits(SHADE) + "\" d=\"" + path +
            "\"/>\n";
  }
  print(path, colour);
}

void Sheet::print(const std::string& path, const std::string& colour, double alpha) {
  svg_ += "<path fill=\"" + colour + "\"";
  if (alpha != 1) svg_ += " fill-opacity=\"" + digits(alpha) + "\"";
  svg_ += " d=\"" + path + "\"/>\n";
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
  return "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 " + side + " " + side + "\"" +
         focus + ">\n" + svg_ + "</svg>\n";
}

}  // namespace scenes

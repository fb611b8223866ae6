/*
 * Builds SVG markup by joining strings. The functions for single elements return text that ends in
 * a line break, so their results can be joined with + and passed on to `placed`, `within` or
 * `picture` as content. Text goes in unescaped and in the order given, so what comes later covers
 * what came before.
 */
#include "tools/maps/frames/Svg.h"

#include "tools/scenes/shapes/Shapes.h"

namespace maps {

using scenes::digits;

// By the even-odd rule a ring inside another is a hole, whichever way it runs.
std::string fill(const std::string& path, const std::string& colour, double alpha) {
  return "<path fill=\"" + colour + "\"" +
         (alpha < 1 ? " fill-opacity=\"" + digits(alpha) + "\"" : std::string()) +
         " fill-rule=\"evenodd\" d=\"" + path + "\"/>\n";
}

std::string stroke(const std::string& path, const std::string& colour, double width) {
  return "<path fill=\"none\" stroke=\"" + colour + "\" stroke-width=\"" + digits(width) +
         "\" stroke-linejoin=\"round\" stroke-linecap=\"round\" d=\"" + path + "\"/>\n";
}

std::string placed(const std::string& elements, Point at) {
  return "<g transform=\"translate(" + digits(at.x) + " " + digits(at.y) + ")\">\n" + elements +
         "</g>\n";
}

std::string within(const std::string& path, const std::string& name, const std::string& elements) {
  return "<clipPath id=\"" + name + "\"><path clip-rule=\"evenodd\" d=\"" + path +
         "\"/></clipPath>\n<g clip-path=\"url(#" + name + ")\">\n" + elements + "</g>\n";
}

namespace {

// `more` follows a closing quote directly, so it must be empty or begin with a space.
std::string open(double width, double height, const std::string& more) {
  return "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 " + digits(width) + " " +
         digits(height) + "\"" + more + ">\n";
}

}  // namespace

std::string picture(double width, double height, const std::string& elements) {
  return open(width, height, "") + elements + "</svg>\n";
}

// The origin travels along as a data attribute, which changes nothing in the drawing.
std::string picture(double width, double height, Point origin, const std::string& elements) {
  return open(width, height, " data-origin=\"" + digits(origin.x) + " " + digits(origin.y) + "\"") +
         elements + "</svg>\n";
}

}  // namespace maps

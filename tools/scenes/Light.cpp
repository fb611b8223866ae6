/*
 * Keeps the palettes of the hours and seasons in a constant table and mixes colours for the
 * painters. Light::called finds a palette by its name. mix reads two colours into channels, goes
 * part of the way between them, gives back some of the strength lost on the way and writes the
 * same "#RRGGBB" form, so that its result can be mixed again.
 */
#include "tools/scenes/Light.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <map>

#include "tools/scenes/LookUp.h"

namespace scenes {
namespace {

// The initializers must keep the order in which Light declares its fields; isSunLow and wind may
// be left out and are then false and bare. Painters index leaves up to 3 and papers at 0, so a new
// palette needs at least four leaves, from dark to light, and one paper.
const std::map<std::string, Light> LIGHTS = {
    {"morning",
     {.sky = "#8CCBDD",
      .haze = "#FFDFC6",
      .lamp = "#FFF1C9",
      .dark = "#1F4658",
      .pale = "#FFF8EA",
      .sea = "#3A9BB8",
      .ground = "#A6D29A",
      .path = "#FBDDB0",
      .leaves = {"#2B7266", "#4A9A78", "#86C086", "#C4DE90"},
      .papers = {"#F0806A", "#FFC766", "#5BB5BE", "#F4A9B4", "#FFF0D4", "#7F8BC9", "#D95A56",
                 "#3F8FAF"},
      .night = false,
      .isSunLow = true}},
    {"noon",
     {.sky = "#5FAFC9",
      .haze = "#BFE1E2",
      .lamp = "#FFD45C",
      .dark = "#1F3947",
      .pale = "#FFF9EA",
      .sea = "#2F7F9C",
      .ground = "#9DBB5C",
      .path = "#EBD29A",
      .leaves = {"#2E6A45", "#4B8B48", "#7BAA4A", "#B3C956"},
      .papers = {"#D9503C", "#FFC23F", "#2E86A6", "#F0F0E2", "#E8823A", "#3FA089", "#B9486F",
                 "#FBE3A1"},
      .night = false}},
    {"evening",
     {.sky = "#CC5663",
      .haze = "#FFBA80",
      .lamp = "#FFE596",
      .dark = "#23264F",
      .pale = "#FFF0D2",
      .sea = "#34519E",
      .ground = "#3F9484",
      .path = "#FFCB85",
      .leaves = {"#17525C", "#22786F", "#6FA765", "#E8B64C"},
      .papers = {"#EF5B4C", "#FFC04D", "#4A4389", "#FFE6BF", "#F58A4B", "#1E7C86", "#F79A8C",
                 "#B8325F"},
      .night = false,
      .isSunLow = true}},
    {"night",
     {.sky = "#1F2F5A",
      .haze = "#41598C",
      .lamp = "#F7EBC3",
      .dark = "#121C38",
      .pale = "#DDE4EC",
      .sea = "#24406E",
      .ground = "#467567",
      .path = "#7F8BA6",
      .leaves = {"#1C3B4A", "#2B5558", "#427468", "#6B9579"},
      .papers = {"#7A4F86", "#F5C65A", "#3E7C9A", "#B3546A", "#8FA3C4", "#4B5E9C", "#D88455",
                 "#5A9A93"},
      .night = true}},
    {"autumn",
     {.sky = "#8FC7C9",
      .haze = "#FFDCC4",
      .lamp = "#FFEDB5",
      .dark = "#47222E",
      .pale = "#FFF5DF",
      .sea = "#1F7F86",
      .ground = "#E6B04A",
      .path = "#F8DCA3",
      .leaves = {"#2F6B5E", "#B8412B", "#E98A2E", "#F7C750"},
      .papers = {"#B83A2B", "#F2AE38", "#2B7F83", "#FBEBC8", "#A6553A", "#E0702F", "#5E9A78",
                 "#93355A"},
      .night = false,
      .isSunLow = true,
      .wind = Light::Wind::leaves}},
    {"winter",
     {.sky = "#5F9DC9",
      .haze = "#FBE6DF",
      .lamp = "#FFE9B0",
      .dark = "#17304F",
      .pale = "#FCFEFF",
      .sea = "#2F6F9F",
      .ground = "#E9F2F7",
      .path = "#CFE0EC",
      .leaves = {"#1F5A6B", "#3E8C93", "#8CC3C9", "#D3E9EE"},
      .papers = {"#D63A3A", "#FFC24A", "#2C6FA6", "#FFF1DC", "#6E5BA6", "#F0803C", "#2F9186",
                 "#8FBBE3"},
      .night = false,
      .isSunLow = true,
      .wind = Light::Wind::snow}},
    {"harvest",
     {.sky = "#7EC4DE",
      .haze = "#FFEDCB",
      .lamp = "#FFE48F",
      .dark = "#1B3C4B",
      .pale = "#FFF8E4",
      .sea = "#2A8BB0",
      .ground = "#F0C552",
      .path = "#FFE7B3",
      .leaves = {"#1F6349", "#4B8F4A", "#A9B84A", "#F2C64C"},
      .papers = {"#E2482F", "#FFC93C", "#3C78B8", "#FFF3D8", "#8A4F86", "#F08F3A", "#5DAE83",
                 "#C9375A"},
      .night = false}},
    {"spring",
     {.sky = "#9FD3E0",
      .haze = "#F7E3E4",
      .lamp = "#FFF0B8",
      .dark = "#2C4A52",
      .pale = "#FFFDF5",
      .sea = "#5FB0B8",
      .ground = "#A9D07C",
      .path = "#F2E0BE",
      .leaves = {"#3F8A5C", "#66AB5E", "#95C865", "#C9DF7F"},
      .papers = {"#EE8FA0", "#FFD166", "#62B6C4", "#FBF1E4", "#B08CCB", "#F2A56B", "#74C09A",
                 "#D9627E"},
      .night = false,
      .wind = Light::Wind::petals}},
};

using Ink = std::array<double, 3>;

// "#1F4658" becomes 31, 70 and 88. All six digits are checked first, because std::stoi alone would
// take a sign or a space, or stop early at a wrong letter.
Ink inkOf(const std::string& colour) {
  if (colour.size() != 7 || colour[0] != '#' ||
      colour.find_first_not_of("0123456789ABCDEFabcdef", 1) != std::string::npos)
    throw std::invalid_argument("#RRGGBB expected, not " + colour);
  Ink ink;
  for (int i = 0; i < 3; ++i) ink[i] = std::stoi(colour.substr(1 + 2 * i, 2), nullptr, 16);
  return ink;
}

// The distance between the largest and the smallest channel: 0 for a grey, 255 for pure red.
double strengthOf(const Ink& ink) {
  const auto [least, most] = std::minmax_element(ink.begin(), ink.end());
  return *most - *least;
}

}  // namespace

// The reference leads into LIGHTS, so callers can hold it while the program runs.
const Light& Light::called(const std::string& name) {
  return lookUp(LIGHTS, name, "no light is called ");
}

std::string mix(const std::string& from, const std::string& to, double part) {
  const Ink first = inkOf(from), last = inkOf(to);
  Ink mixed;
  // A part of 0 gives the first colour and 1 the last.
  for (int i = 0; i < 3; ++i) mixed[i] = first[i] + (last[i] - first[i]) * part;

  constexpr double KEPT = 0.6, MOST = 2;  // of the strength that opposite hues take from each other
  const double strength = std::lerp(strengthOf(first), strengthOf(last), part);
  // Half way from #FF0000 to #0000FF the strength has dropped from 255 to 127.5, so the gain is 1
  // + 0.6 * (2 - 1) = 1.6 and the result #AD00AD. The lower bound of 1.0 prevents a division by
  // zero when the mixture is grey; such a mixture stays grey, as it has no hue to spread.
  const double gain = std::min(MOST, 1 + KEPT * (strength / std::max(strengthOf(mixed), 1.0) - 1));
  // The weights add up to 1, so moving the channels away from this grey keeps the brightness until
  // one of them is clamped.
  const double grey = 0.3 * mixed[0] + 0.59 * mixed[1] + 0.11 * mixed[2];
  // Without the clamp a channel could leave 0 to 255 and no longer fit two digits.
  for (double& channel : mixed) channel = std::clamp(grey + (channel - grey) * gain, 0.0, 255.0);

  // The sign, six digits and the closing zero.
  char text[8];
  std::snprintf(text, sizeof text, "#%02lX%02lX%02lX", std::lround(mixed[0]), std::lround(mixed[1]),
                std::lround(mixed[2]));
  return text;
}

}  // namespace scenes

/*
 * Draws the whole world as one SVG picture. Each line of the outlines is projected and simplified
 * once, and both the lands and the borders are put together from these same lines, so neighbours
 * still meet exactly. The coasts of all continents are gathered in one path that serves for the
 * pale rim in the water and for the shade. The layers then go from the sea up to the borders, and
 * those that may cross the left or right edge are drawn three times.
 */
#include "tools/maps/globe/Globe.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <set>

#include "tools/maps/frames/Papers.h"
#include "tools/maps/frames/Signs.h"
#include "tools/maps/frames/Svg.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/lands/Geometry.h"

namespace maps {
namespace {

using scenes::Line, scenes::Outlines, scenes::Shape;

constexpr double GLOBE_WIDTH = 400, GLOBE_HEIGHT = 200;
// Miller's value is 1.979 at 83.5 north and -1.682 at 76 south; SPAN is the difference.
constexpr double TOP = 1.979, SPAN = 3.661;  // of the map, on Miller's scale
constexpr double GLOBE_BLADE = 0.35;
constexpr double SMALLEST_ON_GLOBE = 0.8;  // square points

struct Boat {
  Point place;
  std::string sail;
};
// Places are in points of the map. The lands are drawn over the boats, so a boat must stand clear
// of them.
const Boat BOATS[] = {{{20, 91}, "#D39A33"}, {{178, 133}, "#B5452F"}, {{289, 142}, "#D39A33"}};

const std::map<std::string, std::string> CONTINENTS = {
    {"Africa", "#C08A2E"},        {"Antarctica", "#F3EEDF"}, {"Asia", "#B2533D"},
    {"Europe", "#7A5180"},        {"Oceania", "#4A5C96"},    {"North-America", "#6A8043"},
    {"South-America", "#2F7180"},
};

// Degrees 0, 0 come to x = 200 and y = 1.979 / 3.661 * 200, about 108. What lies south of 88 is
// held there, at about y = 228, already below the lower edge.
Point project(Point degrees) {
  const double north = std::max(degrees.y, -88.0) * std::numbers::pi / 180;
  const double miller = 1.25 * std::log(std::tan(std::numbers::pi / 4 + 0.4 * north));
  return {(degrees.x + 180) / 360 * GLOBE_WIDTH, (TOP - miller) / SPAN * GLOBE_HEIGHT};
}

// A name without an underscore is kept whole, as `find` then gives npos.
std::string countryOf(const std::string& land) { return land.substr(0, land.find('_')); }

/// The map is seen again on both sides of its edges.
std::string repeated(const std::string& elements) {
  return placed(elements, {-GLOBE_WIDTH, 0}) + elements + placed(elements, {GLOBE_WIDTH, 0});
}

// Collects for each line the countries whose rings use it; the sign of a number tells only the
// direction. A coast has one country, and so has a line between two regions of the same country,
// so only lines with two or more are borders.
std::string borders(const Outlines& outlines, const std::vector<Line>& lines) {
  std::map<int, std::set<std::string>> sides;
  for (const auto& [land, rings] : outlines.lands) {
    for (const std::vector<int>& ring : rings) {
      for (const int line : ring) sides[std::abs(line)].insert(countryOf(land));
    }
  }
  std::string path;
  for (const auto& [line, countries] : sides) {
    if (countries.size() > 1) path += openPath(lines[line]);
  }
  return path;
}

std::string drawWaves(const Shape& land) {
  constexpr int COLUMNS = 13;  // a whole number, so that they go on over the edge
  constexpr double ACROSS = GLOBE_WIDTH / COLUMNS, DOWN = 12.5;
  std::string waves;
  for (int row = 0; row * DOWN < GLOBE_HEIGHT; ++row) {
    for (int column = 0; column < COLUMNS; ++column) {
      // Each row is shifted by 5/13 of a column against the last: 0, 5, 10, then 15 % 13 = 2
      // thirteenths.
      const Point middle{(column + row * 5 % 13 / 13.0) * ACROSS, row * DOWN + 7};
      // The same place seen from beyond the other edge, so that a wave near one edge also keeps
      // off land at the opposite one.
      const Point across{
          middle.x > GLOBE_WIDTH / 2 ? middle.x - GLOBE_WIDTH : middle.x + GLOBE_WIDTH, middle.y};
      const bool meetsBoat = std::any_of(std::begin(BOATS), std::end(BOATS), [&](const Boat& boat) {
        return std::hypot(boat.place.x - middle.x, boat.place.y - middle.y) < 12;
      });
      if (meetsBoat || contains(land, middle) ||
          std::min(distanceTo(land, middle), distanceTo(land, across)) < 8) {
        continue;
      }
      waves +=
          "M" + scenes::digits(middle.x - 4) + " " + scenes::digits(middle.y) + "q2 -2.4 4 0t4 0";
    }
  }
  return "<g opacity=\"0.5\">" + stroke(waves, WHITE_PAPER, 0.7) + "</g>\n";
}

}  // namespace

std::string drawGlobe(const Outlines& outlines, const RegionNotes& continents) {
  std::vector<Line> lines;
  for (const Line& line : outlines.lines) {
    Line drawn;
    for (const Point& point : line) drawn.push_back(project(point));
    lines.push_back(simplify(drawn, GLOBE_BLADE));
  }
  Shape land;
  std::string coasts, papers;
  for (const auto& [continent, members] : continents) {
    std::string paper;
    for (const std::string& member : members) {
      // Lands without an outline are passed over, for `shapeOf` would throw on them.
      if (!outlines.lands.contains(member)) continue;
      Shape shape = outlines.shapeOf(member, lines);
      std::erase_if(shape, [](const Line& ring) { return areaOf(ring) < SMALLEST_ON_GLOBE; });
      land.insert(land.end(), shape.begin(), shape.end());
      paper += path(shape);
    }
    coasts += paper;
    // Throws std::out_of_range for a continent that has no colour in the table.
    const std::string& colour = CONTINENTS.at(continent);
    // The thin stroke in the same colour covers hairline gaps between neighbouring lands.
    papers += fill(paper, colour) + stroke(paper, colour, 0.3);
  }
  std::string boats;
  // Boats are drawn once, not repeated, so none may reach an edge.
  for (const Boat& boat : BOATS) boats += drawBoat(boat.place, boat.sail, 0.6);
  const std::string shade = placed(fill(coasts, INK, 0.28), {0.8, 0.8});
  return picture(GLOBE_WIDTH, GLOBE_HEIGHT,
                 fill(scenes::box(0, 0, GLOBE_WIDTH, GLOBE_HEIGHT), SEA_PAPER) +
                     repeated(stroke(coasts, scenes::mix(SEA_PAPER, WHITE_PAPER, 0.26), 5)) +
                     repeated(drawWaves(land)) + boats + repeated(shade) + repeated(papers) +
                     "<g opacity=\"0.45\">" + stroke(borders(outlines, lines), WHITE_PAPER, 0.35) +
                     "</g>\n");
}

}  // namespace maps

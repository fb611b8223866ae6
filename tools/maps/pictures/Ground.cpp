/*
 * Paints the flat layers of a picture: the sea, the shallows, then the lands with their fields,
 * marks, hedges, river and road. A land is split into shires round towns picked by chance; each
 * shire gets a colour and a pattern, and the outline of the land cuts off what goes beyond it.
 * Every layer goes on top of the earlier ones, so the order of calls decides what is seen. All
 * methods that need chance draw from the same source, so another order or number of draws changes
 * everything painted after it.
 */
#include "tools/maps/pictures/Ground.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "tools/scenes/Cells.h"

namespace maps {
namespace {

using scenes::mix;
using scenes::nearerHalf;
constexpr double GROUND_SIDE = scenes::Sheet::SIDE;

/// Bushes in a row.
std::string hedge(Point from, Point to) {
  constexpr double STEP = 5.4;
  const double length = std::hypot(to.x - from.x, to.y - from.y);
  std::string path;
  // Starts half a step in: a length of 20 gives bushes at 2.7, 8.1, 13.5 and 18.9. Ends that
  // coincide give none, so `length` never divides as zero.
  for (double at = STEP / 2; at < length; at += STEP) {
    path += scenes::disc(from.x + (to.x - from.x) * at / length,
                         from.y + (to.y - from.y) * at / length, 2);
  }
  return path;
}

// Tells whether a side of a shire runs along the rim of the sheet, where no other shire lies
// beyond it.
bool isAtEdge(Point a, Point b) {
  const auto on = [](double value) { return value < 0.01 || value > GROUND_SIDE - 0.01; };
  return (on(a.x) && a.x == b.x) || (on(a.y) && a.y == b.y);
}

}  // namespace

// The first match wins: fir together with ice gives the colours of ice. A tower counts only as the
// first sign, so `signs` must not be empty. Field, tree and the other signs that are not asked for
// keep the green colours set at the start.
Soil soilOf(const std::vector<std::string>& signs, const scenes::Light& light) {
  const auto has = [&](const char* sign) {
    return std::count(signs.begin(), signs.end(), sign) > 0;
  };
  Soil soil{{"#9DC05A", "#5FA765", "#E9C64C", "#3F8C4C", "#BFD158", "#57A08A"}, "#2E6A45"};
  if (has("ice")) {
    soil = {{"#F5F8F6", "#BFDDEA", "#F3DCCB", "#A4CCDF", "#FBF0CF", "#C7CFEA"}, "#8FB6C6"};
  } else if (signs.front() == "tower") {
    soil = {{"#EBCB93", "#9CCB86", "#F0A57C", "#9CC3DE", "#F4D65F", "#DBA3BD"}, "#5E8F6A"};
  } else if (has("dune")) {
    soil = {{"#EBCB86", "#DFA85E", "#C9C267", "#D98E5C", "#F0DDA6", "#C7A05A"}, "#7C8A3C"};
  } else if (has("palm")) {
    soil = {{"#7CC05C", "#3F9A63", "#F0BE4C", "#2F8A5A", "#B6D455", "#4DAE94"}, "#1F6A45"};
  } else if (has("fir")) {
    soil = {{"#7FAE74", "#4D8F68", "#D5C56A", "#3A7A5C", "#A5C07A", "#5C9C97"}, "#24564A"};
  }
  // Set last, because the choices above replace the whole soil.
  soil.abroad = has("dune") ? mix(light.sky, light.sea, 0.4) : light.ground;
  for (std::string& shire : soil.shires)
    shire = light.night ? mix(shire, light.sky, 0.3) : mix(shire, light.ground, 0.22);
  return soil;
}

// Sets marks on a grid whose odd rows are shifted by half a step. The pattern number picks the
// mark and the spacing separately: 0 and 6 are both discs 13 apart, but their rows are 11 and 13
// apart, so the whole repeats only after 12.
std::string Ground::printOn(const Line& shire, const Zones& zones, int index, int pattern) {
  constexpr double REACH = 7;  // of a mark
  const Bounds bounds = boundsOf({shire});
  std::string path;
  const double across = 13 + pattern % 3 * 2, down = 11 + pattern % 4;
  for (int row = 0; bounds.top + row * down < bounds.bottom; ++row) {
    for (double x = bounds.left + (row % 2 ? across / 2 : 0); x < bounds.right; x += across) {
      const double y = bounds.top + row * down;
      // A mark whose middle lies just over the border still reaches in, so it is kept; the frames
      // set by the callers cut it.
      const bool isSeen = zones.at({x, y}) == index || zones.room({x, y}) < REACH;
      if (!isSeen || (!contains({shire}, {x, y}) && distanceTo(Shape{shire}, {x, y}) > REACH))
        continue;
      switch (pattern % 6) {
        case 0:
          path += scenes::disc(x, y, 1.5);
          break;
        case 1:
          path += scenes::polygon({{x, y}, {x + 6, y - 4}, {x + 7, y - 2.8}, {x + 1, y + 1.2}});
          break;
        case 2:
          path += scenes::polygon({{x - 2.6, y + 2}, {x, y - 3}, {x + 2.6, y + 2}});
          break;
        case 3:
          path += scenes::box(x, y, 7, 1.3);
          break;
        case 4:
          path += scenes::box(x - 2.4, y - 0.6, 4.8, 1.2) + scenes::box(x - 0.6, y - 2.4, 1.2, 4.8);
          break;
        default:
          path += scenes::leaf(x, y, 5.5, 1.6, -25) + scenes::leaf(x, y, 5.5, 1.6, 25);
      }
    }
  }
  return path;
}

// Tries places by chance until one lies in the zone with enough room, and asks for 3 % less room
// after each failure. From a room of 60 it gives up after about 210 tries, from 4 after about 120,
// and then returns the last place even if it is outside the zone. Some of the land should
// therefore lie on the sheet.
Point Ground::placeIn(const Shape& land, const Zones& zones, int index, double room) {
  const Bounds bounds = boundsOf(land);
  const Bounds seen{std::max(0.0, bounds.left), std::max(0.0, bounds.top),
                    std::min(GROUND_SIDE, bounds.right), std::min(GROUND_SIDE, bounds.bottom)};
  for (double enough = room;; enough *= 0.97) {
    const Point place{chance_.between(seen.left, seen.right),
                      chance_.between(seen.top, seen.bottom)};
    if ((zones.at(place) == index && zones.room(place) > enough) || enough < 0.1) return place;
  }
}

void Ground::paintSea() {
  constexpr int BANDS = 8;
  const std::string high = mix(light_.sea, light_.pale, 0.16),
                    low = mix(light_.sea, light_.dark, 0.2);
  sheet_.print(scenes::box(0, 0, GROUND_SIDE, GROUND_SIDE), high);
  // Each band reaches from its wavy top down to the bottom and covers the lower part of the one
  // before, so they must go from top to bottom. The colour moves by eighths, from 1/8 of the way
  // to all of `low`.
  for (int band = 0; band < BANDS; ++band) {
    const double top = 40 + band * 76;
    sheet_.cut(scenes::waves(-chance_.between(0, 120), top, GROUND_SIDE + 10, GROUND_SIDE + 10,
                             chance_.between(80, 115), 6.5),
               mix(high, low, (band + 1.0) / BANDS), 1.6);
  }
  // A field of waves every 96 points, in turns of four kinds.
  constexpr double FIELD = 96;
  std::string strong, weak;
  // Six rows of six. The kind moves on by one per column and three per row: field 8 is column 2 in
  // row 1, so without the shift by chance it has kind (2 + 3) % 4 = 1, the bars.
  for (int field = 0; field < 36; ++field) {
    const double left = field % 6 * FIELD, top = field / 6 * FIELD;
    const int pattern = (field % 6 + field / 6 * 3 + chance_.upTo(1)) % 4;
    for (double y = top + 9; y < top + FIELD; y += 17) {
      for (double x = left + chance_.between(0, 16); x < left + FIELD - 9;
           x += chance_.between(24, 36)) {
        if (pattern == 0) {
          strong += scenes::ribbon(
              {{x, y}, {x + 4, y - 3}, {x + 8, y}, {x + 12, y - 3}, {x + 16, y}}, 1.4);
        } else if (pattern == 1) {
          strong += scenes::box(x, y, 12, 1.3) + scenes::box(x + 5, y + 4, 9, 1.3);
        } else if (pattern == 2) {
          // Domes are large filled shapes, so they are gathered apart and printed fainter than the
          // rest.
          weak += scenes::dome(x + 7, y, 7, 5);
        } else {
          strong += scenes::disc(x, y, 1.6) + scenes::disc(x + 6, y - 3, 1.2) +
                    scenes::disc(x + 9, y + 3, 1);
        }
      }
    }
  }
  sheet_.print(strong, light_.pale, 0.42);
  sheet_.print(weak, light_.pale, 0.2);
}

void Ground::paintShallows(const std::string& coasts) {
  // The wide, darker step goes first, or it would cover the narrow one. Land must be painted after
  // both.
  sheet_.trace(coasts, mix(light_.sea, light_.pale, 0.38), 46);
  sheet_.trace(coasts, mix(light_.sea, light_.pale, 0.6), 25);
}

std::vector<Ground::Shire> Ground::divide(const Shape& land, const Zones& zones, int index,
                                          int count) {
  // Of about one size: of many places, those that keep farthest apart.
  std::vector<Point> towns;
  while (int(towns.size()) < count) {
    Point best{};
    double farthest = -1;
    // Of 14 places the one whose nearest town is farthest wins. For the first town all of them
    // tie, and the first place is kept.
    for (int tries = 0; tries < 14; ++tries) {
      const Point place = placeIn(land, zones, index, 4);
      double nearest = std::numeric_limits<double>::max();
      for (const Point& town : towns)
        nearest = std::min(nearest, std::hypot(town.x - place.x, town.y - place.y));
      if (nearest <= farthest) continue;
      farthest = nearest;
      best = place;
    }
    towns.push_back(best);
  }
  std::vector<Shire> shires;
  for (const Point& town : towns) {
    // Begins with the whole sheet and cuts away, for each other town, the half that is nearer to
    // that one. What is left are the points nearer to this town than to any other.
    Line outline = {{0, 0}, {GROUND_SIDE, 0}, {GROUND_SIDE, GROUND_SIDE}, {0, GROUND_SIDE}};
    for (const Point& other : towns) {
      if (&other != &town) outline = nearerHalf(outline, town, other);
    }
    // Fewer than three corners enclose nothing, so there may be fewer shires than towns.
    if (outline.size() > 2) shires.push_back({town, std::move(outline)});
  }
  return shires;
}

void Ground::paintShires(const std::vector<Shire>& shires, const Zones& zones, int index,
                         const std::vector<std::string>& colours, int firstPrint) {
  std::vector<int> chosen;
  for (const Shire& shire : shires) {
    // Another colour than the shires nearby.
    int colour = 0;
    double most = -1;
    for (int option = 0; option < int(colours.size()); ++option) {
      // A colour not used yet starts at 1000 or more and so beats a used one, whose value is the
      // distance to its nearest shire; the chance only mixes the order among unused colours. Once
      // all are used, the one seen farthest away wins: 300 points beat 120.
      double nearest = 1000 + chance_.between(0, 60);
      // `chosen` grows in step with the loop over the shires, so entry i is the colour of
      // `shires[i]`.
      for (std::size_t i = 0; i < chosen.size(); ++i) {
        if (chosen[i] == option)
          nearest = std::min(nearest, std::hypot(shires[i].town.x - shire.town.x,
                                                 shires[i].town.y - shire.town.y));
      }
      if (nearest <= most) continue;
      most = nearest;
      colour = option;
    }
    const int number = int(chosen.size());
    chosen.push_back(colour);
    const std::string outline = scenes::polygon(shire.outline);
    sheet_.print(outline, colours[colour]);
    // Marks are printed a little beyond the shire, and this keeps them inside it.
    const auto inside = sheet_.within(outline);
    // Marks are in turn darker and lighter than their paper, and the pattern number goes up by one
    // from shire to shire.
    sheet_.print(printOn(shire.outline, zones, index, firstPrint + number),
                 number % 2 ? mix(colours[colour], "#FFFFFF", 0.32)
                            : mix(colours[colour], light_.dark, 0.15));
  }
}

void Ground::paintAbroad(const Shape& land, const Zones& zones, int index, const Soil& home) {
  constexpr double SHIRE = 130 * 130;  // square points
  const std::size_t papers = light_.papers.size();
  // The number wraps round, so there may be more lands than papers; `papers` must not be empty.
  const auto paper = [&](int number) {
    const std::string& colour = light_.papers[std::size_t(number) % papers];
    return light_.night ? mix(colour, light_.sky, 0.6)
                        : mix(mix(colour, home.abroad, 0.3), light_.pale, 0.5);
  };
  const std::string own = paper(index), outline = path(land);
  sheet_.trace(outline, mix(light_.path, light_.night ? light_.ground : light_.pale, 0.35), 7);
  sheet_.cut(outline, own, 2);
  // Measures the part of the land that is seen by samples 20 points apart, each standing for 400
  // square points. 100 samples are 40000, and 40000 / 16900 = 2.4, which gives 1 + 2 = 3 shires.
  int cells = 0;
  for (double y = 10; y < GROUND_SIDE; y += 20) {
    for (double x = 10; x < GROUND_SIDE; x += 20) cells += zones.at({x, y}) == index;
  }
  // Without a visible sample `placeIn` would have no place to find.
  if (cells == 0) return;
  const auto frame = sheet_.within(outline);
  const std::vector<std::string> colours = {own, mix(own, light_.pale, 0.3),
                                            mix(own, paper(index + 3), 0.4),
                                            mix(own, light_.ground, 0.3)};
  paintShires(divide(land, zones, index, 1 + int(cells * 400 / SHIRE)), zones, index, colours,
              index + 2);
}

void Ground::paintHome(const Shape& land, const Zones& zones, int index, const Soil& soil) {
  constexpr int SHIRES = 13;
  const std::string outline = path(land);
  sheet_.trace(outline, light_.path, 10);
  sheet_.cut(outline, light_.path, 3.5);
  // Holds to the end of the method, so shires, hedges, river and road all stop at the border.
  const auto frame = sheet_.within(outline);
  const std::vector<Shire> shires = divide(land, zones, index, SHIRES);
  paintShires(shires, zones, index, soil.shires, 0);
  std::string hedges;
  for (const Shire& shire : shires) {
    for (std::size_t i = 0; i < shire.outline.size(); ++i) {
      const Point from = shire.outline[i], to = shire.outline[(i + 1) % shire.outline.size()];
      // Two neighbours run along their common side in opposite directions, so only one of them has
      // it from left to right.
      if (from.x < to.x && !isAtEdge(from, to)) hedges += hedge(from, to);  // once for both sides
    }
  }
  sheet_.print(hedges, soil.hedge);
  // Asks for far more room than most lands have, so the source ends up well inside, away from the
  // borders.
  paintRiver(placeIn(land, zones, index, 60));
  paintRoad(shires);
}

// Eleven steps of 48 points, 528 in all, swing up to 0.9 radians to either side of one course. The
// river may leave the land, where the frame of `paintHome` cuts it. The wider ribbon below shows
// as banks.
void Ground::paintRiver(Point source) {
  std::vector<Point> river = {source};
  const double course = chance_.between(0, 6.28);
  for (int i = 1; i < 12; ++i) {
    const double turn = course + 0.9 * std::sin(i * 1.25 + course);
    river.push_back({river.back().x + 48 * std::cos(turn), river.back().y + 48 * std::sin(turn)});
  }
  sheet_.print(scenes::ribbon(river, 13), light_.path);
  sheet_.print(scenes::ribbon(river, 9), mix(light_.sea, light_.pale, 0.3));
}

void Ground::paintRoad(const std::vector<Shire>& shires) {
  constexpr std::size_t TOWNS = 6;
  const double course = chance_.between(0, 6.28);
  std::vector<Point> towns;
  for (const Shire& shire : shires) {
    if (towns.size() < TOWNS) towns.push_back(shire.town);
  }
  // Sorted by how far they lie along one direction, so the road crosses the land without turning
  // back. At least one town is needed for the end of the road.
  std::sort(towns.begin(), towns.end(), [&](Point a, Point b) {
    return (a.x - b.x) * std::cos(course) + (a.y - b.y) * std::sin(course) < 0;
  });
  std::vector<Point> road;  // between two towns it gives way to one side, then to the other
  for (std::size_t i = 1; i < towns.size(); ++i) {
    const Point from = towns[i - 1], to = towns[i];
    const double aside = chance_.between(0.08, 0.16) * (i % 2 ? 1 : -1);
    // Ends at 0.9. Ten steps of 0.1 add up to slightly less than 1, so a limit of 1 would add the
    // next town twice.
    for (double part = 0; part < 0.99; part += 0.1) {
      // The sine is zero at both ends, so the road still passes through the towns. `aside` is 8 to
      // 16 % of their distance and changes its sign from one stretch to the next.
      const double bend = aside * std::sin(part * 2 * std::numbers::pi);
      road.push_back({from.x + (to.x - from.x) * part - (to.y - from.y) * bend,
                      from.y + (to.y - from.y) * part + (to.x - from.x) * bend});
    }
  }
  road.push_back(towns.back());
  sheet_.trace(openPath(road), mix(light_.pale, light_.path, 0.2), 4.4);
}

}  // namespace maps

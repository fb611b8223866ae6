/*
 * Paints fields from above with a river laid across them. The sheet is split into cells, each with
 * its own soil and crop, and a Stream is drawn over them as nested bands. The same Stream then
 * serves the figures: its distanceTo finds the roomiest spot for the hero and tells swimmers from
 * those on land. Bridges are painted and their places reserved before any figure is added.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Cells.h"
#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

// The bed is a row of points along the middle of the water, with the same width everywhere.
struct Stream {
  std::vector<Point> bed;
  double width;

  /// From the middle of the water; negative inside of it.
  double distanceTo(Point p) const {
    // Measures to the nearest point of the bed, not to the line between points, which is close
    // enough as they lie near together. With width 90, a spot 60 from the bed gives 15 and one 30
    // away gives -15.
    double nearest = 2 * Sheet::SIDE;
    for (const Point& stone : bed)
      nearest = std::min(nearest, std::hypot(p.x - stone.x, p.y - stone.y));
    return nearest - width / 2;
  }
};

Stream makeStream(Chance& chance, double width, double reach) {
  const double turn = chance.between(0, 6.28), bend = chance.between(0.85, 1.15);
  Stream stream{{}, width};
  const int way = chance.upTo(2);  // down the sheet, across it, or from corner to corner
  constexpr double MIDDLE = Sheet::SIDE / 2, HALF = 0.7071;
  // The slanting way needs more length: 470 along it is about 332 both across and down.
  const double length = way == 2 ? 470 : 350;
  for (double along = -length; along <= length; along += 9) {
    // A wide bend and a smaller, quicker one are added, so the river does not look like a plain
    // wave.
    const double aside =
        reach * std::sin(along / 92 * bend + turn) + 24 * std::sin(along / 41 + turn);
    const Point turned[] = {
        {aside, along}, {along, aside}, {HALF * (along + aside), HALF * (along - aside)}};
    stream.bed.push_back({MIDDLE + turned[way].x, MIDDLE + turned[way].y});
  }
  return stream;
}

// Fills the box around the field, so the caller must cut the print to the field itself. A field
// without corners leaves the box inside out, and the print stays empty.
std::string cropOn(Chance& chance, const Polygon& field) {
  double left = Sheet::SIDE, right = 0, top = Sheet::SIDE, bottom = 0;
  for (const Point& corner : field) {
    left = std::min(left, corner.x);
    right = std::max(right, corner.x);
    top = std::min(top, corner.y);
    bottom = std::max(bottom, corner.y);
  }
  const int kind = chance.upTo(4);
  const double step = chance.between(9, 14), lean = chance.between(-30, 30);
  std::string print;
  for (double y = top; y < bottom; y += step) {
    if (kind == 0) print += ribbon({{left, y}, {right, y + lean}}, 2.2);
    // Kind 0 is made of whole rows, so the walk along x is left out for it.
    for (double x = left; kind > 0 && x < right; x += step) {
      if (kind == 1) print += disc(x, y, 1.8);
      if (kind == 2) print += leaf(x, y, 7, 2, lean);
      if (kind == 3) print += box(x, y, 5, 1.4) + box(x + 1.8, y - 1.8, 1.4, 5);
      if (kind == 4) print += polygon({{x, y}, {x + 3, y - 6}, {x + 6, y}});
    }
  }
  return print;
}

/// Planks from bank to bank.
void paintPlankBridge(Sheet& sheet, const Light& light, const Stream& stream, std::size_t at) {
  // Takes the direction from the points on either side, so at must be neither the first nor the
  // last of the bed.
  const Point from = stream.bed[at - 1], to = stream.bed[at + 1];
  const double turn = std::atan2(to.y - from.y, to.x - from.x) * 57.2958;
  // Adding 90 degrees puts the frame's x axis across the water, so planks are laid from bank to
  // bank along x.
  const auto frame = sheet.at(stream.bed[at].x, stream.bed[at].y, 1, turn + 90);
  const double half = stream.width / 2 + 9;
  for (double x = -half; x < half; x += 8)
    sheet.cut(box(x, -13, 6.6, 26),
              mix(light.path, light.dark, int(x + half) % 16 < 8 ? 0.3 : 0.42), 1);
  sheet.cut(box(-half - 3, -16, 2 * half + 6, 4) + box(-half - 3, 12, 2 * half + 6, 4), light.pale,
            1.5);
}

}  // namespace

/// A river among fields, seen from high above.
void paintRiver(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("castle",
              {"village", "trees", "cow", "farm", "church", "mill", "yacht", "swan", "canoe"});
  const std::vector<Point> seeds = spreadSeeds(chance, 34);
  const std::vector<Polygon> fields = cellsAround(seeds);
  int next = chance.upTo(9);
  for (const Polygon& field : fields) {
    // The step is 1 or 2, so two fields in a row never share the same remainder of 4 and with it
    // the same choice of plants.
    next += 1 + chance.upTo(1);
    const std::string plants = next % 4 == 0 ? chance.of(light.papers) : light.leaves[next % 4];
    const std::string soil = mix(light.ground, plants, chance.between(0.2, 0.75));
    sheet.cut(polygon(field), soil, 0);
    const auto inside = sheet.within(polygon(field));
    sheet.print(cropOn(chance, field), mix(soil, chance.oneIn(2) ? light.dark : light.pale, 0.3),
                0.75);
  }
  // Borders wait until all fields are down, or a later field would cover half of its neighbour's
  // line.
  for (const Polygon& field : fields)
    sheet.trace(polygon(field), mix(light.leaves[0], light.dark, 0.15), 3.4);

  const Stream stream = makeStream(chance, chance.between(82, 104), chance.between(95, 140));
  // Three bands lie on each other: the path shows 11 wide on each bank, and the light rim 4.5 of
  // that.
  sheet.cut(ribbon(stream.bed, stream.width + 22), light.path, 1.5);
  sheet.print(ribbon(stream.bed, stream.width + 9), mix(light.sea, light.pale, 0.45));
  const std::string water = ribbon(stream.bed, stream.width);
  sheet.print(water, light.sea);
  {
    // Ripples start up to 0.4 of the width off the middle and run 18 on, so they can pass the bank
    // and are cut to the water. The scope ends before the bridges, which must reach beyond it.
    const auto inside = sheet.within(water);
    for (std::size_t i = 0; i < stream.bed.size(); i += 2) {
      const Point p = stream.bed[i];
      const double shift = chance.between(-0.4, 0.4) * stream.width;
      sheet.print(ribbon({{p.x + shift, p.y},
                          {p.x + shift + 6, p.y - 4},
                          {p.x + shift + 12, p.y},
                          {p.x + shift + 18, p.y - 4}},
                         1.6),
                  chance.oneIn(3) ? light.pale : mix(light.sea, light.pale, 0.5));
    }
  }
  Crowd crowd(sheet, chance, light, cast);
  for (const double part : {chance.between(0.27, 0.36), chance.between(0.64, 0.74)}) {
    const auto at = std::size_t(double(stream.bed.size()) * part);
    paintPlankBridge(sheet, light, stream, at);
    crowd.reserve(stream.bed[at], 26);
  }
  Point widest{};
  double most = 0;
  for (double y = 120; y <= 456; y += 12) {
    for (double x = 96; x <= 480; x += 12) {
      // Room is the distance to the water or to the left or right edge, whichever is less. The
      // grid itself keeps away from top and bottom.
      const double room = std::min({stream.distanceTo({x, y}), x, Sheet::SIDE - x});
      if (room > most) {
        most = room;
        widest = {x, y};
      }
    }
  }
  // The hero stays 8 smaller than the room found: 80 gives 72, and from 96 on it is 88.
  crowd.addHero(widest, std::min(most - 8, 88.0));
  // The sign is turned, so room is positive in the water and negative on land; addOthers works the
  // other way round and also leaves the 11 of the path free.
  crowd.addSwimmers([&](Point p) { return std::min(27.0, -stream.distanceTo(p)); });
  crowd.addOthers([&](Point p) { return std::min(37.0, stream.distanceTo(p) - 11); });
  crowd.paint();
}

}  // namespace scenes

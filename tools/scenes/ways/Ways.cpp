/*
 * Draws a way as its kind demands. Kinds in the table are paved: a border strip, a narrower strip
 * of paper on it, and marks that a function from the table makes. The others have painters of
 * their own or are put together here from dashes and dots. An unknown kind is an error.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

#include "tools/scenes/Words.h"
#include "tools/scenes/ways/Board.h"
#include "tools/scenes/ways/River.h"

namespace scenes {
namespace {

std::string centreOf(const Way& way, Chance&) { return way.strip(0.36); }

// Each dash takes the first half of every second segment, so that the gap is about three times as
// long.
std::string dashesOn(const Way& way, Chance&) {
  std::string dashes;
  for (std::size_t i = 1; i + 1 < way.line.size(); i += 2) {
    const Point a = way.line[i], b = way.line[i + 1];
    dashes += ribbon({a, {(a.x + b.x) / 2, (a.y + b.y) / 2}}, way.widths[i] * 0.1);
  }
  return dashes;
}

/// Steps or sleepers.
std::string barsOn(const Way& way, Chance&) {
  std::string bars;
  for (std::size_t i = 1; i + 1 < way.line.size(); ++i) {
    const Point a = way.line[i], b = way.line[i + 1];
    // Bars are 0.84 of the width across, a little more than the inner strip in `pave`, so they
    // touch the border on both sides.
    const double reach = 0.42 * way.widths[i] / std::max(1e-6, std::hypot(b.x - a.x, b.y - a.y));
    const Point side{reach * (a.y - b.y), reach * (b.x - a.x)};
    bars += ribbon({{a.x - side.x, a.y - side.y}, {a.x + side.x, a.y + side.y}},
                   std::max(1.0, way.widths[i] * 0.16));
  }
  return bars;
}

std::string foamOn(const Way& way, Chance& chance) {
  std::string foam;
  for (std::size_t i = 1; i + 1 < way.line.size(); ++i) {
    const Point a = way.line[i], b = way.line[i + 1];
    // Beyond 26 the foam no longer grows with the fall: on one 60 wide, the left streaks are 6.24
    // from the middle. The turn counts from straight up, so water that falls straight down has 180
    // degrees.
    const double width = std::min(way.widths[i], 26.0),
                 turn = std::atan2(b.x - a.x, a.y - b.y) / DEGREE;
    for (const double side : {-0.24, 0.0, 0.22}) {
      if (chance.oneIn(2))
        foam += leaf(a.x + side * width, a.y, chance.between(0.5, 1) * width, 0.07 * width, turn);
    }
  }
  return foam;
}

/// What skis leave.
std::string tracksOn(const Way& way, Chance& chance) {
  std::string tracks;
  for (int track = -2; track <= 2; ++track) {
    // Each track starts its wave elsewhere, or all five would bend in step.
    const double wave = chance.between(0, 6);
    Line line = way.line;
    std::vector<double> widths;
    for (std::size_t i = 0; i < line.size(); ++i) {
      // Tracks lie up to 0.24 widths from the middle and sway by 0.1, which keeps them inside the
      // 0.4 that the paper reaches. Only x moves, as if the way ran up and down.
      line[i].x += way.widths[i] * (0.12 * track + 0.1 * std::sin(double(i) * 0.7 + wave));
      widths.push_back(way.widths[i] * 0.02 + 0.45);
    }
    tracks += limb(line, widths);
  }
  return tracks;
}

/// A strip between borders, with marks of thin ink on it.
struct Paving {
  std::string paper, border;
  double part;  // of the border's own colour
  // A plain function pointer, so each of these functions takes a Chance, even one that leaves
  // nothing to it.
  std::string (*marks)(const Way&, Chance&);
  std::string ink = "pale";
  double alpha = 0.75;
};

// Entries that end after the function get the ink and alpha set in Paving.
const std::map<std::string, Paving> PAVINGS = {
    {"path", {"path", "dark", 0.25, centreOf, "pale", 0.4}},
    {"road", {"path", "dark", 0.25, dashesOn}},
    {"stairs", {"path", "dark", 0.25, barsOn}},
    {"rail", {"dark/path/40", "dark", 0.25, barsOn}},
    {"piste", {"pale", "sea", 0.25, tracksOn, "sea", 0.35}},
    {"fall", {"sea/sky/50", "pale", 0.6, foamOn}}};

void pave(Picture& picture, const Layer& layer, Chance& chance, const Way& way,
          const Paving& paving) {
  constexpr double INNER = 0.8;
  // After the kind, a layer may name the paper and then the border. Without a third word the
  // border is mixed from the paper, so it follows when a layer changes that.
  const std::string paper = picture.colour(layer, 1, paving.paper),
                    border = layer.words().size() > 2
                                 ? picture.colour(layer, 2, "")
                                 : mix(paper, picture.colour(paving.border), paving.part);
  // The border takes the whole width, and the paper above it leaves a tenth free on each side.
  picture.sheet.cut(way.strip(), border, 1);
  picture.sheet.print(way.strip(INNER), paper);
  picture.sheet.print(paving.marks(way, chance), picture.colour(paving.ink), paving.alpha);
}

/// So many times as long as wide, and a gap after each.
std::string dashesAlong(const Way& way, double length) {
  const double width = way.widths[0];
  // Points come in pairs, one dash and one gap: a way 4 wide with a length of 5 has dashes and
  // gaps of about 20. A last point without a partner is dropped.
  const Line places = evenly(way.line, length * width);
  std::string dashes;
  for (std::size_t i = 0; i + 1 < places.size(); i += 2)
    dashes += ribbon({places[i], places[i + 1]}, width);
  return dashes;
}

/// Of an arrow.
std::string headOf(const Way& way) {
  // The direction comes from the last two segments together, which is steadier than one. The line
  // must have at least three points.
  const Point tip = way.line.back(), from = way.line[way.line.size() - 3];
  // The head goes on beyond the end of the line: for a way 5 wide its point is 19.2 ahead and its
  // base 24 broad.
  const double reach = 2.4 * way.widths.back() / std::hypot(tip.x - from.x, tip.y - from.y);
  const Point along{reach * (tip.x - from.x), reach * (tip.y - from.y)};
  return polygon({{tip.x + 1.6 * along.x, tip.y + 1.6 * along.y},
                  {tip.x - along.y, tip.y + along.x},
                  {tip.x + along.y, tip.y - along.x}});
}

std::string dotsAlong(const Way& way) {
  // The distance does not depend on the width, so dots as wide as this touch each other.
  constexpr double GAP = 11;
  std::string dots;
  for (const auto& [x, y] : evenly(way.line, GAP)) dots += disc(x, y, way.widths[0] / 2);
  return dots;
}

}  // namespace

void layWay(Picture& picture, const Layer& layer, Chance& chance) {
  const Way way(layer.word(0), layer.bends());
  const auto paper = [&](const std::string& usual) { return picture.colour(layer, 1, usual); };
  Sheet& sheet = picture.sheet;
  if (const auto paving = PAVINGS.find(way.kind); paving != PAVINGS.end())
    return pave(picture, layer, chance, way, paving->second);
  if (way.isRiver()) return paintRiver(picture, chance, way, paper("sea"));
  // Beads count as a board too, so they have to be asked for before `isBoard`.
  if (way.kind == "beads")
    return paintBeads(picture, chance, way, paper("pale"), layer.wordsFrom(2));
  if (way.isBoard()) return paintBoard(picture, way);
  if (way.kind == "rope") return sheet.print(way.strip(), paper("dark"));
  if (way.kind == "dots") return sheet.cut(dotsAlong(way), paper("pale"), 0.8);
  if (way.kind == "dashes") return sheet.print(dashesAlong(way, 5), paper("pale"));
  if (way.kind == "arrow") return sheet.cut(dashesAlong(way, 1.6) + headOf(way), paper("pale"), 1);
  throw std::invalid_argument("no way is called " + way.kind);
}

}  // namespace scenes

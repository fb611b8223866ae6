/*
 * Draws one frame of the gallery as separate SVG pictures, and writes the text that puts them in
 * place. The constructor settles all state: it takes the shapes from the chart, enlarges the
 * smallest, fixes an anchor for each and picks the colours; the drawing methods only read this.
 * sheet() shows the sea, the neighbours and the hollow beds, paper() draws one region on a canvas
 * of its own, and movie() puts each paper back by its anchor.
 */
#include "tools/maps/frames/FrameMap.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "tools/maps/frames/Papers.h"
#include "tools/maps/frames/Signs.h"
#include "tools/maps/frames/Svg.h"
#include "tools/scenes/Light.h"

namespace maps {
namespace {

const std::string NEIGHBOURS = "#C5D3C3", BED = "#F3EEDF", LINE = "#AAABA5";
///                            clay       harbour    moss       plum       honey      night
const std::string PAPERS[] = {"#B2533D", "#2F7180", "#6A8043", "#7A5180", "#C08A2E", "#4A5C96"};
constexpr int PAPER_COUNT = int(std::size(PAPERS));

constexpr double FRAME_MARGIN = 13;
constexpr double FRAME_BLADE = 0.9;
constexpr double LEAST = 95;                 // square points: a smaller region couldn't be touched
constexpr double NEAR = 9;                   // regions closer than this differ in colour
constexpr double SHALLOW = 5.4, DEEPER = 9;  // from the coast
constexpr double BED_SHADE = 1.2, PAPER_SHADE = 2;

// Reaches beyond the edges of the sheet, so it serves as ground and, with a shape appended, as
// everything except that shape.
const std::string WHOLE_SHEET = scenes::box(-99, -99, 450, 450);

bool areNear(const Shape& one, const Shape& other) {
  if (!boundsOf(one).meets(boundsOf(other), NEAR)) return false;
  for (const scenes::Line& ring : one) {
    for (const Point& point : ring) {
      if (distanceTo(other, point) < NEAR) return true;
    }
  }
  return false;
}

}  // namespace

// chart_ is declared before regions_, so it reads the list before that is moved from; the order of
// these members matters.
FrameMap::FrameMap(const Outlines& outlines, const RegionNotes& notes,
                   std::vector<std::string> regions, int index)
    : chart_(outlines, regions, {SIDE, FRAME_MARGIN, FRAME_BLADE}),
      notes_(notes),
      regions_(std::move(regions)),
      sail_(index % 2 ? "#D39A33" : "#B5452F") {
  for (const std::string& region : regions_) {
    Paper& paper = papers_[region];
    paper.shape = chart_.land(region);
    if (const double size = areaOf(paper.shape); size < LEAST) {
      // Area grows with the square of the factor: a region of 38 square points is enlarged by
      // sqrt(95 / 38) = 1.58.
      paper.shape = grow(paper.shape, std::sqrt(LEAST / size));
      paper.grown = true;
    }
    paper.anchor = roomiest(paper.shape, 0.7);
  }
  for (const auto& [name, shape] : chart_.lands())
    land_.insert(land_.end(), shape.begin(), shape.end());
  chooseColours(index % PAPER_COUNT);
}

// Goes through the regions in order and gives each the least used colour that no earlier region
// near it has; on a tie, the one soonest after `first` wins. From 2 on, three regions far apart
// get 2, 3 and 4. The shapes must be final by now, since nearness depends on them.
void FrameMap::chooseColours(int first) {
  int used[PAPER_COUNT] = {};
  for (std::size_t i = 0; i < regions_.size(); ++i) {
    Paper& paper = papers_.at(regions_[i]);
    int best = -1;
    for (int step = 0; step < PAPER_COUNT; ++step) {
      const int colour = (first + step) % PAPER_COUNT;
      const bool isTaken =
          std::any_of(regions_.begin(), regions_.begin() + long(i), [&](auto& other) {
            return papers_.at(other).colour == PAPERS[colour] &&
                   areNear(paper.shape, papers_.at(other).shape);
          });
      if (!isTaken && (best < 0 || used[colour] < used[best])) best = colour;
    }
    if (best < 0) throw std::logic_error("no colour is left for " + regions_[i]);
    ++used[best];
    paper.colour = PAPERS[best];
  }
}

// The distance is to the outline, from either side of it, so a point on land has to be ruled out
// separately.
bool FrameMap::isSea(Point point, double room) const {
  return !contains(land_, point) && distanceTo(land_, point) > room;
}

std::string FrameMap::waves() const {
  constexpr double ACROSS = 34, DOWN = 13, REACH = 5;
  std::string result;
  Point harbour{};
  double most = 17;
  for (int row = 0; row * DOWN < SIDE; ++row) {
    for (int column = 0; column * ACROSS < SIDE + ACROSS; ++column) {
      const double shift = row * 47 % 34;  // so that they don't stand in columns
      const Point middle{column * ACROSS + shift - ACROSS / 2, row * DOWN + 8.5};
      // A wave reaches 5 to each side of its middle, so 12 points of open water keep it at least 7
      // from land.
      if (!isSea(middle, DEEPER + 3)) continue;
      // The boat goes where land and the sheet's edges are farthest away, and needs more than 17
      // points. The cap of 60 lets the first of several wide places win. If none is found,
      // harbour.x stays 0, which a real harbour can't have.
      const double room = std::min(
          {distanceTo(land_, middle), middle.x, middle.y, SIDE - middle.x, SIDE - middle.y, 60.0});
      if (room > most) {
        most = room;
        harbour = middle;
      }
      result += "M" + scenes::digits(middle.x - REACH) + " " + scenes::digits(middle.y) +
                "q2.5 -3 5 0t5 0";
    }
  }
  if (harbour.x == 0) return "<g opacity=\"0.45\">" + stroke(result, WHITE_PAPER, 0.9) + "</g>\n";
  // No wave runs through the boat.
  const std::string free = WHOLE_SHEET + scenes::disc(harbour.x, harbour.y, 15);
  return within(free, "boat",
                "<g opacity=\"0.45\">" + stroke(result, WHITE_PAPER, 0.9) + "</g>\n") +
         drawBoat(harbour, sail_);
}

std::string FrameMap::sheet() const {
  std::string land;
  for (const auto& [name, shape] : chart_.lands()) land += path(shape);
  std::string result = fill(WHOLE_SHEET, SEA_PAPER);
  // A stroke lies half on each side of the coast, so these reach 9 and 5.4 out to sea. The wider
  // one goes first, or it would hide the narrower.
  result += stroke(land, scenes::mix(SEA_PAPER, WHITE_PAPER, 0.12), 2 * DEEPER);
  result += stroke(land, scenes::mix(SEA_PAPER, WHITE_PAPER, 0.26), 2 * SHALLOW);
  result += waves();
  for (const auto& [name, shape] : chart_.lands()) {
    if (papers_.contains(name)) continue;
    result += fill(path(shape), NEIGHBOURS) + stroke(path(shape), NEIGHBOURS, 0.4);
  }
  for (const std::string& region : regions_) {
    const Shape& bed = papers_.at(region).shape;
    // The dark ground stays bare only along the upper left, where the shifted bed leaves it, so
    // the bed looks sunken.
    result += within(path(bed), region,
                     fill(WHOLE_SHEET, scenes::mix(BED, INK, 0.17)) +
                         fill(path(moved(bed, BED_SHADE, BED_SHADE)), BED));
  }
  return picture(SIDE, SIDE, result);
}

std::string FrameMap::lines() const {
  std::string result;
  for (const std::string& region : regions_)
    result += stroke(path(papers_.at(region).shape), LINE, 0.8);
  return picture(SIDE, SIDE, result);
}

// Whole points, with room for the shade at the right and bottom, clipped to the sheet: sides at
// 10.4 and 50.3 become 10 and 53.
Bounds FrameMap::boundsOn(const Paper& paper) const {
  const Bounds bounds = boundsOf(paper.shape);
  return {std::max(0.0, std::floor(bounds.left)), std::max(0.0, std::floor(bounds.top)),
          std::min(SIDE, std::ceil(bounds.right + PAPER_SHADE)),
          std::min(SIDE, std::ceil(bounds.bottom + PAPER_SHADE))};
}

// The notes must hold at least one word for the region, since `kinds` divides below. With three
// kinds, row 0 starts 0, 1, 2 and row 1 starts 2, 0, 1, so equal signs don't stand in columns.
std::vector<FrameMap::Sign> FrameMap::signsOn(const std::string& region) const {
  constexpr double ACROSS = 19.5, DOWN = 15.5, ROOM = 6.2;
  const Paper& paper = papers_.at(region);
  const Bounds bounds = boundsOn(paper);
  const int kinds = int(notes_.at(region).size());
  std::vector<Sign> signs;
  for (int row = 0; row * DOWN < bounds.height(); ++row) {
    for (int column = 0; column * ACROSS < bounds.width() + ACROSS; ++column) {
      // Up to 3 points aside and 2 up or down, computed from the grid, so the signs look scattered
      // yet come out the same on each run.
      const double aside = (row * 5 + column * 3) % 7 - 3, down = (row * 3 + column * 4) % 5 - 2;
      const Point place{bounds.left + column * ACROSS + (row % 2 ? 0 : ACROSS / 2) + aside,
                        bounds.top + row * DOWN + 8 + down};
      if (contains(paper.shape, place) && distanceTo(paper.shape, place) > ROOM)
        signs.push_back({place, (row * 2 + column) % kinds});
    }
  }
  // A region too narrow for the grid still gets the sign of its first word, if its roomiest point
  // has enough space.
  if (signs.empty() && distanceTo(paper.shape, roomiest(paper.shape)) > 4.5)
    signs.push_back({roomiest(paper.shape), 0});
  return signs;
}

std::string FrameMap::paper(const std::string& region) const {
  const Paper& paper = papers_.at(region);
  const std::string shape = path(paper.shape);
  // The shade falls on sea and strangers, never on another region.
  std::string shade = fill(path(moved(paper.shape, PAPER_SHADE, PAPER_SHADE)), INK, 0.28);
  std::string others = WHOLE_SHEET;
  for (const auto& [name, other] : papers_) {
    // A grown shape may overlap its neighbours, so it is cut out by itself instead of joining the
    // common path. The region's own shape is among those cut, so no shade lies under its paper.
    if (other.grown) {
      shade = within(WHOLE_SHEET + path(other.shape), "beside" + name, shade);
    } else {
      others += path(other.shape);
    }
  }
  std::string print;
  for (const Sign& sign : signsOn(region))
    print += drawSign(notes_.at(region).at(std::size_t(sign.kind)), sign.place, paper.colour);
  std::string borders;
  for (const scenes::Line& line : chart_.bordersAmong({regions_.begin(), regions_.end()}))
    borders += openPath(line);
  const std::string result =
      within(others, "shade", shade) +
      within(shape, "paper",
             fill(WHOLE_SHEET, scenes::mix(paper.colour, INK, 0.28)) +
                 fill(path(moved(paper.shape, 0, -1)), paper.colour) + print +
                 (paper.grown ? stroke(shape, BED, 0.8) : stroke(borders, BED, 0.8)));
  const Bounds bounds = boundsOn(paper);
  return picture(bounds.width(), bounds.height(),
                 {paper.anchor.x - bounds.left, paper.anchor.y - bounds.top},
                 placed(result, {-bounds.left, -bounds.top}));
}

std::string FrameMap::movie() const {
  std::string text = "length 1\n\nlayer BG\n0 show BG\n";
  for (const std::string& region : regions_) {
    // Positions count from the middle of the sheet: an anchor at (150, 100) becomes 25 and -25.
    const Point anchor = papers_.at(region).anchor;
    text += "\nlayer " + region + "\n0 show " + region + " at " +
            scenes::digits(anchor.x - SIDE / 2) + " " + scenes::digits(anchor.y - SIDE / 2) + "\n";
  }
  return text;
}

}  // namespace maps

/*
 * Paints the picture of one region: the ground first, then things such as trees, houses and ships
 * scattered over land and sea. The seed comes from the name of the region, so the same data gives
 * the same picture as long as chance is asked in the same order. Circles are packed from large to
 * small into `spots_`, each with its zone and its thing, and the choice of a thing looks at the
 * spots set before. Only when all are placed are they sorted and drawn.
 */
#include "tools/maps/pictures/RegionPicture.h"

#include <algorithm>
#include <cmath>

#include "tools/maps/pictures/Closeup.h"
#include "tools/maps/pictures/Ground.h"
#include "tools/maps/pictures/Zones.h"
#include "tools/scenes/Light.h"

namespace maps {
namespace {

constexpr double PICTURE_SIDE = scenes::Sheet::SIDE;
constexpr double LARGEST = 31, SMALLEST = 7.5;  // things, by their radius
constexpr double LARGE = 19, MEDIUM = 12.5;

/// What a sign of the land stands for, in three sizes.
struct Growth {
  std::vector<std::string> large, medium, small;
};
// Each sign that a region may have needs an entry here, or `kindsFor` throws.
const std::map<std::string, Growth> GROWTH = {
    {"field", {{"farm", "wheat"}, {"haystacks", "flowers"}, {"haystacks"}}},
    {"tree", {{"trees"}, {"apples", "poplar"}, {"tree", "poplar"}}},
    {"fir", {{"firs"}, {"fir"}, {"fir"}}},
    {"palm", {{"palms", "jungle"}, {"palm"}, {"palm"}}},
    {"house", {{"village"}, {"church"}, {"house"}}},
    {"tower", {{"skyline", "village"}, {"market", "tree"}, {"house", "tree"}}},
    {"mountain", {{"mountains"}, {"peak", "hill"}, {"hill"}}},
    {"lake", {{"lake"}, {"swan"}, {"flowers"}}},
    {"dune", {{"dunes", "rocks"}, {"rocks"}, {"rocks"}}},
    {"ice", {{"mountains", "iceberg"}, {"peak", "tents"}, {"peak"}}}};

const Growth WARM_SEA = {
    {"barque", "dolphins", "yacht", "islet", "whale", "steamer", "corals", "gulls"},
    {"turtle", "shoal", "octopus", "jellyfish", "canoe", "buoy", "kelp"},
    {"shoal", "turtle", "buoy", "bottle"}};
const Growth MILD_SEA = {
    {"steamer", "barque", "whale", "lighthouse", "yacht", "trawler", "gulls", "seal"},
    {"shoal", "buoy", "seal", "yacht", "octopus", "gulls", "jellyfish"},
    {"shoal", "buoy", "gulls", "bottle"}};
const Growth COLD_SEA = {{"iceberg", "whale", "trawler", "orca", "steamer", "gulls"},
                         {"seal", "shoal", "iceberg", "gulls", "buoy"},
                         {"shoal", "gulls", "iceberg"}};

// A circle kept for one thing. No two circles overlap, since each is tested against all earlier
// ones before it is added.
struct Spot {
  Point place;
  double radius;
  int zone;
  std::string thing;
};

class Painter {
 public:
  Painter(const PictureBox& box, const std::string& region)
      : box_(box),
        region_(region),
        notes_(box.pictures.at(region)),
        signs_(box.signs.at(region)),
        light_(scenes::Light::called(notes_.front())),
        chance_(seedOf(region)),
        chart_(closeup(box.outlines, region, PICTURE_SIDE)),
        zones_(chart_, PICTURE_SIDE) {
    const std::vector<std::string>& lands = zones_.lands();
    own_ = int(std::find(lands.begin(), lands.end(), region) - lands.begin());
  }

  std::string paint() {
    Ground ground(sheet_, chance_, light_);
    ground.paintSea();
    std::string coasts;
    for (const auto& [name, shape] : chart_.lands()) coasts += path(shape);
    ground.paintShallows(coasts);
    const Soil soil = soilOf(signs_, light_);
    // All neighbours come before the region itself, so that its border lies on top of theirs.
    for (int i = 0; i < int(zones_.lands().size()); ++i) {
      if (i != own_) ground.paintAbroad(chart_.land(zones_.lands()[i]), zones_, i, soil);
    }
    ground.paintHome(chart_.land(region_), zones_, own_, soil);
    placeThings();
    drawThings();
    return sheet_.svg();
  }

 private:
  static unsigned seedOf(const std::string& region) {
    unsigned seed = 7;
    // Unsigned numbers wrap round on overflow, so names of any length will do. "A" gives 7 * 31 +
    // 65 = 282.
    for (const char letter : region) seed = seed * 31 + unsigned(letter);
    return seed;
  }

  void placeThings() {
    // Goes first, while the sheet is empty, so that everything else makes room for it.
    placeHero();
    constexpr double SHRINK = 0.94;
    // Large things go first and smaller ones fill the gaps between them. As these are harder to
    // hit, the tries grow: 26 at a radius of 31, about 84 at half of that.
    for (double radius = LARGEST; radius >= SMALLEST; radius *= SHRINK) {
      const int tries = int(26 * std::pow(LARGEST / radius, 1.7));
      for (int i = 0; i < tries; ++i) {
        // Middles may lie up to 4 points off the sheet, so that things are cut by its edge.
        const Point place{chance_.between(-4, PICTURE_SIDE + 4),
                          chance_.between(-4, PICTURE_SIDE + 4)};
        const int zone = zones_.at(place);
        // Things on land may reach over a border a little; those at sea keep off the beach.
        if (zones_.room(place) < radius * (zone == Zones::SEA ? 0.95 : 0.66)) continue;
        if (isFree(place, radius))
          spots_.push_back({place, radius, zone, choose(place, radius, zone)});
      }
    }
  }

  bool isFree(Point place, double radius) const {
    return std::none_of(spots_.begin(), spots_.end(), [&](const Spot& other) {
      return std::hypot(place.x - other.place.x, place.y - other.place.y) < radius + other.radius;
    });
  }

  /// The thing that only this region has stands where there is most room.
  void placeHero() {
    // Stands if the search finds no place in the region with a merit above zero; the radius is
    // then 36.
    Point best{PICTURE_SIDE / 2, PICTURE_SIDE / 2};
    double most = 0;
    for (double y = 70; y <= PICTURE_SIDE - 70; y += 8) {
      for (double x = 70; x <= PICTURE_SIDE - 70; x += 8) {
        if (zones_.at({x, y}) != own_) continue;
        // Room counts only up to 60, and each 100 points from the middle of the sheet cost 3.
        // Where there is plenty of room, the place nearer to the middle wins.
        const double room =
            std::min(zones_.room({x, y}), 60.0) - std::hypot(x - 288, y - 288) * 0.03;
        if (room > most) {
          most = room;
          best = {x, y};
        }
      }
    }
    // A merit of 40 gives a radius of 46; from about 47 on it stays at 54.
    spots_.push_back({best, std::clamp(most * 1.15, 36.0, 54.0), own_, notes_.at(1)});
  }

  /// The kinds take turns: the one whose last of its kind is farthest away.
  std::string choose(Point place, double radius, int zone) {
    const std::vector<std::string> kinds = kindsFor(radius, zone);
    std::string best;
    double farthest = -1;
    for (const std::string& kind : kinds) {
      // A kind not placed yet counts as 700 points away, so it mostly goes before the others.
      double nearest = 700;
      int count = 0;
      for (const Spot& other : spots_) {
        if (other.thing != kind) continue;
        ++count;
        nearest = std::min(nearest, std::hypot(place.x - other.place.x, place.y - other.place.y));
      }
      // Each one already there lowers the merit: with two of them, 200 points count as 200 / 1.5 =
      // 133. Up to 25 by chance keeps the order from being regular.
      const double merit = nearest / (1 + 0.25 * count) + chance_.between(0, 25);
      if (merit > farthest) {
        farthest = merit;
        best = kind;
      }
    }
    return best;
  }

  std::vector<std::string> kindsFor(double radius, int zone) const {
    const auto partOf = [&](const Growth& growth) -> const std::vector<std::string>& {
      return radius > LARGE ? growth.large : radius > MEDIUM ? growth.medium : growth.small;
    };
    std::vector<std::string> kinds;
    const auto add = [&](const std::vector<std::string>& more) {
      kinds.insert(kinds.end(), more.begin(), more.end());
    };
    if (zone == Zones::SEA) {
      add(partOf(sea()));
      // Until there is a compass, a large spot at sea offers nothing else but the swimmers from
      // the notes, added below.
      if (radius > LARGE && !has("compass")) kinds = {"compass"};
    } else {
      // Neighbours too are filled by the signs of this region, as the zone only parts land from
      // sea.
      for (const std::string& sign : signs_) add(partOf(GROWTH.at(sign)));
    }
    // Animals and buildings from the notes, at home in their element; the first stays single.
    if (radius > MEDIUM) {
      // Begins behind the light and the hero.
      for (std::size_t i = 2; i < notes_.size(); ++i) {
        if (box_.things.swims(notes_[i]) == (zone == Zones::SEA)) kinds.push_back(notes_[i]);
      }
    }
    return kinds;
  }

  bool has(const std::string& thing) const {
    return std::any_of(spots_.begin(), spots_.end(),
                       [&](const Spot& spot) { return spot.thing == thing; });
  }

  const Growth& sea() const {
    const auto grows = [&](const char* sign) {
      return std::count(signs_.begin(), signs_.end(), sign) > 0;
    };
    if (grows("ice")) return COLD_SEA;
    return grows("palm") || grows("dune") ? WARM_SEA : MILD_SEA;
  }

  void drawThings() {
    // From top to bottom, so that things farther down overlap those behind them. Placing must be
    // over by now, for the order by size is lost.
    std::stable_sort(spots_.begin(), spots_.end(),
                     [](const Spot& a, const Spot& b) { return a.place.y < b.place.y; });
    {
      // Things of the neighbours are drawn faint and first. The block ends the faintness before
      // the region and the sea are drawn.
      const auto abroad = sheet_.faint(0.5);
      for (const Spot& spot : spots_) {
        if (spot.zone != own_ && spot.zone != Zones::SEA) draw(spot);
      }
    }
    for (const Spot& spot : spots_) {
      if (spot.zone == own_ || spot.zone == Zones::SEA) draw(spot);
    }
  }

  void draw(const Spot& spot) {
    // Chance is asked only for spots at sea, so things on land are never mirrored and use up no
    // draw here.
    const bool mirrored = spot.zone == Zones::SEA && chance_.oneIn(2);
    // Brings each thing to its circle, 4 % larger, whatever size it is drawn in.
    const double scale = spot.radius * 1.04 / box_.things.size(spot.thing);
    const auto frame = sheet_.at(spot.place.x, spot.place.y, scale, 0, mirrored ? -1 : 1);
    box_.things.draw(sheet_, chance_, spot.thing, light_.haze, light_.night ? 0.3 : 0.08);
  }

  // Members are set up in the order of declaration: `light_` needs `notes_`, `chart_` needs `box_`
  // and `region_`, and `zones_` needs `chart_`. The references must outlive the painter.
  const PictureBox& box_;
  const std::string& region_;
  const std::vector<std::string>&notes_, &signs_;
  const scenes::Light& light_;
  scenes::Chance chance_;
  Chart chart_;
  Zones zones_;
  int own_ = 0;
  scenes::Sheet sheet_;
  std::vector<Spot> spots_;
};

}  // namespace

std::string paintRegion(const PictureBox& box, const std::string& region) {
  return Painter(box, region).paint();
}

}  // namespace maps

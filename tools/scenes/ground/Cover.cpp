/*
 * Fills a piece of land with the texture its kind calls for. paintCover finds the painter by name,
 * clips the sheet to the land's path and hands over a Field with the bounds of the area. Painters
 * work across those bounds, often past them, and leave the trimming to the clip. Several collect
 * their strokes in a dark and a pale string and pass both to Field::print, which derives the two
 * tones from the land's own colour.
 */
#include "tools/scenes/ground/Cover.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>

#include "tools/scenes/LookUp.h"

namespace scenes {
namespace {

/// Another plant in every part of the land.
void paintGrass(const Field& field) {
  constexpr double PART = 58;
  Chance& chance = field.chance;
  std::string dark, pale;
  for (double top = field.around.top; top < field.around.bottom; top += PART) {
    for (double left = field.around.left; left < field.around.right; left += PART) {
      const int kind = chance.upTo(4);
      const std::string petals = chance.of(field.picture.light.papers);
      std::string blooms;
      // Seven places in a grid of three columns, each moved about within its own third, so plants
      // scatter without clumping; the last row holds just one. Place 3 gets a dark tuft whatever
      // the kind, which ties the parts together.
      for (int i = 0; i < 7; ++i) {
        const double x = left + PART * (i % 3 + chance.between(0.1, 0.9)) / 3,
                     y = top + PART * (i / 3 + chance.between(0.1, 0.9)) / 3, size = nearness(y);
        if (kind == 0 || i == 3) dark += tuft(x, y, size);
        if (kind == 1)
          blooms += disc(x, y, 1.9 * size) + disc(x + 5 * size, y + 3 * size, 1.5 * size);
        if (kind == 2) pale += leaf(x, y, 12 * size, 1.2, 84);
        if (kind == 3) pale += tuft(x, y, size * 0.8);
        if (kind == 4) dark += dome(x, y, 5 * size, 3.4 * size);
      }
      // Blooms are printed part by part because each part has its own petal colour; the dark and
      // pale strokes share theirs and can wait for the end.
      if (!blooms.empty()) field.picture.sheet.print(blooms, mix(petals, field.colour, 0.15));
    }
  }
  field.print(dark, pale);
}

/// Grass, sand or snow in small strokes, larger where it is near.
std::string strokes(const Field& field, double top, double bottom, int kind) {
  // Clamped because paintSteppe asks for strokes up to 14 beyond its strips. Sizes thus stay
  // between 1 and 4.4.
  const auto near = [&](double y) {
    return std::clamp((y - field.around.top) / (field.around.bottom - field.around.top), 0.0, 1.0);
  };
  // Small distant strokes have to be many and large near ones few: 500 at the far edge, 142
  // halfway, 83 at the near edge.
  const int count = int(500 / (1 + 5 * near((top + bottom) / 2)));
  std::string print;
  for (int i = 0; i < count; ++i) {
    const double x = field.chance.between(field.around.left, field.around.right),
                 y = field.chance.between(top, bottom), size = 1 + 3.4 * near(y);
    if (kind == 0) {
      print += leaf(x, y, size * 3, size * 0.7, -24) + leaf(x, y, size * 4, size * 0.7, 4) +
               leaf(x, y, size * 3, size * 0.7, 30);
    }
    if (kind == 1) print += leaf(x, y, size * 7, size * 0.8, 90);
    if (kind == 2) print += disc(x, y, size * 0.5) + disc(x + size * 2, y + size, size * 0.35);
    if (kind == 3) print += leaf(x, y, size * 4, size, 70) + leaf(x, y, size * 4, size, -70);
  }
  return print;
}

/// Wide and open country, in strips that come nearer.
void paintSteppe(const Field& field) {
  constexpr int STRIPS = 7;
  Chance& chance = field.chance;
  Sheet& sheet = field.picture.sheet;
  const Light& light = field.picture.light;
  // The power makes strips deeper as they come nearer: the first takes about 7 percent of the
  // depth, the last about 19. part(STRIPS) is 1, so the edge after the last strip is the bottom of
  // the land.
  const auto part = [](int strip) { return std::pow(double(strip) / STRIPS, 1.35); };
  const auto edge = [&](int strip) {
    return std::lerp(field.around.top, field.around.bottom, part(strip));
  };
  for (int i = 0; i < STRIPS; ++i) {
    const double near = part(i), haze = 0.5 * (1 - near) * (1 - near);
    const std::string& tone = i % 3 == 0 ? light.leaves[3] : i % 3 == 1 ? light.path : light.pale;
    const std::string soil =
        mix(mix(field.colour, tone, chance.between(0.1, 0.3)), light.haze, haze);
    // Each strip reaches down past the bottom, and the next one covers its lower part, so no gap
    // can open between their wavy edges.
    const std::string strip =
        waves(field.around.left - chance.between(0, 200), edge(i) + 3, field.around.right + 20,
              field.around.bottom + 10, chance.between(190, 380), 5 + 13 * near);
    sheet.cut(strip, soil, 2);
    // Holds patches and strokes within this strip; the clip ends with each turn of the loop,
    // before the next strip is cut.
    const auto inside = sheet.within(strip);
    for (int patch = 0; patch < 5; ++patch) {
      sheet.print(leaf(chance.between(field.around.left - 80, field.around.right),
                       std::lerp(edge(i), edge(i + 1), 0.2 * patch), chance.between(90, 220),
                       10 + 26 * near, 90),
                  mix(soil, patch % 2 ? light.leaves[2] : light.path, 0.25));
    }
    sheet.print(strokes(field, edge(i) - 14, edge(i + 1) + 14, i % 4),
                i % 2 ? mix(soil, light.dark, 0.22) : mix(soil, light.pale, 0.45));
  }
}

void paintRows(const Field& field) {
  const double slope = field.chance.between(-0.5, 0.5), gap = field.chance.between(7, 10),
               rise = slope * (field.around.right - field.around.left) / 2;
  std::string rows;
  // Rows start and end |rise| outside the bounds, or sloping ones would leave two corners bare. At
  // a width of 200 and a slope of 0.5, rise is 50: the first row runs from 100 above the top on
  // the left to the top itself on the right.
  for (double y = field.around.top - std::abs(rise); y < field.around.bottom + std::abs(rise);
       y += gap)
    rows += ribbon({{field.around.left, y - rise}, {field.around.right, y + rise}}, gap * 0.45);
  const bool isDark = field.chance.oneIn(2);
  field.print(isDark ? rows : "", isDark ? "" : rows);
}

/// Pale in the distance, deep at the near shore.
void paintWater(const Field& field) {
  constexpr int BANDS = 5;
  Chance& chance = field.chance;
  const Light& light = field.picture.light;
  // Each band runs from its own edge to the bottom, over the ones before. The share of pale falls
  // from 0.3 to 0.06 on the way.
  for (int i = 0; i < BANDS; ++i) {
    const double part = double(i) / BANDS;
    field.picture.sheet.print(
        waves(field.around.left - chance.between(0, 90),
              std::lerp(field.around.top, field.around.bottom, part) - 9, field.around.right + 20,
              field.around.bottom, chance.between(60, 130), 3 + 3 * part),
        mix(field.colour, light.pale, 0.3 * (1 - part)));
  }
  std::string dark, pale;
  for (double y = field.around.top + 5; y < field.around.bottom; y += 8) {
    // The right side of += is evaluated first, so the length of a ripple is drawn before its tone.
    // Splitting the statement the other way round would change the picture for the same chance.
    for (double x = field.around.left + chance.between(0, 30); x < field.around.right;
         x += chance.between(26, 60))
      (chance.oneIn(3) ? dark : pale) += leaf(x, y, chance.between(9, 26), 1.5, 90);
  }
  field.print(dark, pale);
}

void paintHollows(const Field& field) {
  Chance& chance = field.chance;
  std::string hollows;
  // One mark for each place of a 15 by 19 grid, shifted by less than the spacing, so the cover
  // stays even without looking ruled.
  for (double top = field.around.top; top < field.around.bottom; top += 15) {
    for (double left = field.around.left; left < field.around.right; left += 19) {
      const double size = nearness(top), x = left + chance.between(0, 14),
                   y = top + chance.between(0, 11);
      hollows += chance.oneIn(3) ? leaf(x, y, 13 * size, 1.6, 80) : disc(x, y, 1.4 * size);
    }
  }
  field.picture.sheet.print(hollows, mix(field.colour, field.picture.light.sea, 0.22));
}

/// Slabs in rows that run to the middle of the horizon.
void paintStones(const Field& field) {
  constexpr double FARTHEST = 0.04, GROWTH = 1.1, WIDTH = 0.12, JOINT = 0.97;
  Chance& chance = field.chance;
  const Light& light = field.picture.light;
  const double middle = std::midpoint(field.around.left, field.around.right),
               depth = field.around.bottom - field.around.top;
  const std::vector<std::string> tones = {
      mix(field.colour, light.pale, 0.5), mix(field.colour, light.papers[0], 0.14),
      mix(field.colour, light.dark, 0.1), mix(field.colour, light.papers[1], 0.3)};
  // Rows grow by a tenth each, which gives 34 of them between 0.04 and 1 of the depth. FARTHEST
  // must be above zero: the growth would never leave zero, and end divides by top.
  for (double near = FARTHEST; near < 1; near *= GROWTH) {
    // Sideways measures are multiples of the distance from the horizon, so that joints run to one
    // point. A slab ends at 1.097 times its top and the next row starts at 1.1, leaving a thin
    // joint. Beyond near = 0.2 the width grows to keep distant slabs at about 0.024 of the depth
    // instead of shrinking to specks.
    const double top = depth * near, bottom = top * (1 + (GROWTH - 1) * JOINT),
                 width = WIDTH * std::max(1.0, 0.2 / near),
                 end = (field.around.right - middle) / top;
    std::vector<std::string> rows(tones.size());
    // A random start left of the bounds shifts the joints from row to row. Slabs may run over the
    // right edge, where the clip ends them.
    for (double left = -end - chance.between(0, width); left < end;) {
      const double right = left + width * chance.between(0.9, 1.7), rim = right - 0.04 * width;
      // Slabs are sorted by tone so that a row needs one print per tone. The number drawn must
      // stay below the number of tones.
      rows[std::size_t(chance.upTo(3))] +=
          polygon({{middle + left * top, field.around.top + top},
                   {middle + rim * top, field.around.top + top},
                   {middle + rim * bottom, field.around.top + bottom},
                   {middle + left * bottom, field.around.top + bottom}});
      left = right;
    }
    for (std::size_t i = 0; i < tones.size(); ++i) field.picture.sheet.print(rows[i], tones[i]);
  }
}

void paintScree(const Field& field) {
  Chance& chance = field.chance;
  std::string dark, pale;
  for (double y = field.around.top; y < field.around.bottom; y += 13) {
    for (double x = field.around.left + chance.between(0, 12); x < field.around.right;
         x += chance.between(12, 26)) {
      // Each stone is a flat-bottomed shape of four corners, twice as wide as size and higher on
      // its left.
      const double size = nearness(y) * chance.between(2, 6);
      (chance.oneIn(2) ? dark : pale) += polygon({{x - size, y},
                                                  {x - size * 0.3, y - size},
                                                  {x + size * 0.7, y - size * 0.7},
                                                  {x + size, y}});
    }
  }
  field.print(dark, pale);
}

}  // namespace

// Pale goes on after dark, so it wins where strokes cross.
void Field::print(const std::string& dark, const std::string& pale) const {
  picture.sheet.print(dark, mix(colour, picture.light.dark, 0.27));
  picture.sheet.print(pale, mix(colour, picture.light.pale, 0.4));
}

// Three blades from one foot, the middle one longest and almost upright.
std::string tuft(double x, double y, double size) {
  return leaf(x, y, 9 * size, 1.6 * size, -24) + leaf(x, y, 11 * size, 1.7 * size, 2) +
         leaf(x, y, 8 * size, 1.6 * size, 28);
}

void paintCover(Picture& picture, Chance& chance, const std::string& kind, const std::string& path,
                const Line& area, const std::string& colour) {
  // Built once, on the first call. The empty lambda captures nothing, so it can stand among the
  // function pointers; plain land keeps just what lies beneath.
  static const std::map<std::string, void (*)(const Field&)> KINDS = {
      {"grass", paintGrass}, {"steppe", paintSteppe}, {"fields", paintFields},
      {"rows", paintRows},   {"stones", paintStones}, {"snow", paintHollows},
      {"scree", paintScree}, {"water", paintWater},   {"plain", [](const Field&) {}}};
  const auto cover = lookUp(KINDS, kind, "no land is covered with ");
  // Has to outlive the call below, since the painters rely on this clip.
  const auto inside = picture.sheet.within(path);
  cover({picture, chance, boundsOf(area), colour});
}

}  // namespace scenes

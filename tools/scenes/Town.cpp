/*
 * Paints a town as six rows of houses from the top of the hill to its foot. Each row first lays
 * its strip of ground, then its houses from left to right, so nearer rows hide the feet of those
 * behind, and haze fades from row to row. A house is drawn in its own frame, with 0, 0 at its
 * lower left corner and heights as negative y; trees, washing and guests use the sheet's
 * coordinates. What is painted later lies on top, so the order of calls matters throughout.
 */
#include <algorithm>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

struct House {
  double width, height;  // without the roof
  std::string wall, roof, trim;
};

void paintWindow(Sheet& sheet, Chance& chance, const Light& light, const House& house, double x,
                 double y, int kind) {
  // By night two windows in three are lit, by day one in six.
  const bool lit = light.night ? !chance.oneIn(3) : chance.oneIn(6);
  const std::string glass = lit ? light.lamp : mix(light.dark, light.sky, chance.between(0.1, 0.5));
  const std::string frame = kind == 1 ? arch(x, y, 9, 13) : box(x, y, 9, 12);
  sheet.cut(frame, house.trim, 0.8);
  // Leaves 1.2 of the frame on each side: 9 - 2 * 1.2 = 6.6 wide, and 12 - 2.4 = 9.6 high for the
  // box.
  sheet.print(kind == 1 ? arch(x + 1.2, y + 1.2, 6.6, 11) : box(x + 1.2, y + 1.2, 6.6, 9.6), glass);
  sheet.print(box(x + 4, y + 1, 1, 11) + box(x + 1, y + 5.5, 7, 1), house.trim);
  if (kind == 2) {
    sheet.cut(box(x - 4, y, 3.6, 12) + box(x + 9.4, y, 3.6, 12), house.roof, 0.6);
  }
  if (chance.oneIn(4)) {  // flowers on the sill
    sheet.cut(box(x - 1, y + 12, 11, 2.6), light.dark, 0.6);
    for (int i = 0; i < 4; ++i)
      sheet.print(disc(x + 1 + 2.4 * i, y + 11, 1.6), chance.of(light.papers));
  } else if (chance.oneIn(9)) {  // a cat looks out
    // After the start all moves are relative: up 5, an ear down 1.2 across, 1.6 of head, the other
    // ear, and down again. That makes it 4 wide, and its foot at y + 10.8 is the lower edge of a
    // square window's glass (1.2 + 9.6).
    sheet.print("M" + digits(x + 2) + " " + digits(y + 10.8) + "v-5l1.2 1.4h1.6l1.2 -1.4v5Z",
                light.dark);
  }
}

void paintRoof(Sheet& sheet, Chance& chance, const Light& light, const House& house) {
  const double w = house.width, top = -house.height;
  const double rise = w * chance.between(0.35, 0.6);
  if (chance.oneIn(2)) {
    const double x = w * chance.between(0.15, 0.7);
    // The chimney comes before the roof, which then covers its lower part. It starts as high as
    // the roof's peak.
    sheet.cut(box(x, top - rise, 7, rise), mix(house.roof, light.dark, 0.4), 1.5);
    sheet.print(box(x - 1.5, top - rise, 10, 3), light.dark);
    sheet.print(oval(x + 5, top - rise - 7, 4, 3) + oval(x + 10, top - rise - 15, 6, 4), light.pale,
                0.6);
  }
  switch (chance.upTo(3)) {
    case 0:  // gable
      sheet.cut(polygon({{-4, top + 1}, {w / 2, top - rise}, {w + 4, top + 1}}), house.roof, 2);
      sheet.cut(disc(w / 2, top - rise * 0.35, 3.6), house.trim, 0.6);
      break;
    case 1: {  // steps
      std::string steps;
      // Each step is a quarter of the width narrower and starts an eighth further in, so all share
      // one middle: a width of 64 gives 64, 48, 32 and 16, at x = 0, 8, 16 and 24. The extra 0.5
      // of height laps over the step below and leaves no gap. 4.0 keeps the division from being a
      // whole one.
      for (int i = 0; i < 4; ++i)
        steps += box(w * i / 8, top - rise * (i + 1) / 4, w * (1 - i / 4.0), rise / 4 + 0.5);
      sheet.cut(steps, house.wall, 2);
      sheet.cut(arch(w / 2 - 4, top - rise * 0.6, 8, 10), light.dark, 0);
      break;
    }
    case 2:  // mansard with tiles
      sheet.cut(polygon({{-3, top + 1},
                         {w * 0.12, top - rise * 0.7},
                         {w * 0.88, top - rise * 0.7},
                         {w + 3, top + 1}}),
                house.roof, 2);
      for (int row = 1; row < 4; ++row)
        sheet.print(box(w * 0.05, top - rise * 0.18 * row, w * 0.9, 1), light.dark, 0.35);
      break;
    default:  // dome
      sheet.cut(dome(w / 2, top + 1, w / 2 + 2, rise), house.roof, 2);
      // The pole is 10 long but starts only 9 above the dome, so its foot reaches 1 into it.
      sheet.cut(box(w / 2 - 1, top - rise - 9, 2, 10), house.trim, 0.6);
      sheet.cut(polygon({{w / 2 + 1, top - rise - 9},
                         {w / 2 + 10, top - rise - 6},
                         {w / 2 + 1, top - rise - 3}}),
                chance.of(light.papers), 0.6);
  }
}

/// Stands on (x, base).
void paintHouse(Sheet& sheet, Chance& chance, const Light& light, double x, double base,
                double haze) {
  const auto tone = [&](const std::string& colour) { return mix(colour, light.haze, haze); };
  // Values in braces are worked out from left to right, so chance is asked in a fixed order; the
  // arguments of a plain call would not promise that.
  const House house{chance.between(40, 74), chance.between(58, 104), tone(chance.of(light.papers)),
                    tone(mix(chance.of(light.papers), light.dark, 0.35)), tone(light.pale)};
  const auto frame = sheet.at(x, base);
  // Goes before the wall, which covers the lower edge of the roof. The wall itself reaches 4 below
  // the base.
  paintRoof(sheet, chance, light, house);
  sheet.cut(box(0, -house.height, house.width, house.height + 4), house.wall, 2.5);
  sheet.print(box(0, -house.height, house.width, 2.5), house.trim);
  if (chance.oneIn(3)) {  // timber or stripes
    for (double y = -house.height + 8; y < 0; y += 9)
      sheet.print(box(0, y, house.width, 1.4), light.dark, 0.16);
  }
  // A window with shutters is 17 wide (4 + 13), so 19 for each column leaves a little between
  // them. Widths from 40 to 74 give 2 or 3 columns.
  const int kind = chance.upTo(2), columns = std::max(1, int(house.width / 19));
  const double gap = house.width / columns;
  // A height of 100 gives rows at -91, -70 and -49; the next, -28, is too near the ground. The
  // door is cut later and lies over a window it meets.
  for (double y = -house.height + 9; y < -30; y += 21) {
    for (int i = 0; i < columns; ++i)
      paintWindow(sheet, chance, light, house, gap * (i + 0.5) - 4.5, y, kind);
  }
  // Fits even the narrowest house: 0.6 * 40 = 24, and 12 of door ends at 36.
  const double door = house.width * chance.between(0.2, 0.6);
  sheet.cut(arch(door, -23, 12, 23), house.roof, 1);
  sheet.print(disc(door + 9.5, -9, 1), light.lamp);
}

void paintTree(Sheet& sheet, Chance& chance, const Light& light, double x, double base) {
  const double height = chance.between(22, 40);
  sheet.cut(box(x - 1.6, base - height * 0.6, 3.2, height * 0.6), light.dark, 1);
  const std::string leaves = chance.of(light.leaves);
  if (chance.oneIn(2)) {
    sheet.cut(leaf(x, base - height * 0.3, height, height * 0.55, 0), leaves, 2);
  } else {
    sheet.cut(disc(x, base - height * 0.8, height * 0.38), leaves, 2);
    for (int i = 0; i < 5; ++i) {
      sheet.print(disc(x + chance.between(-8, 8), base - height * 0.8 + chance.between(-8, 8), 1.7),
                  chance.of(light.papers));
    }
  }
}

/// Of washing.
void paintLine(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  sheet.print(ribbon({{x, y}, {x + 30, y + 5}, {x + 62, y}}, 0.8), light.dark);
  for (int i = 0; i < 5; ++i) {
    // The three pieces in the middle hang 2 lower, as the line sags there.
    const double left = x + 5 + i * 11, top = y + 2 + (i == 0 || i == 4 ? 0 : 2);
    sheet.cut(chance.oneIn(2) ? box(left, top, 8, chance.between(8, 14))
                              : polygon({{left, top},
                                         {left + 9, top},
                                         {left + 7, top + 12},
                                         {left + 5, top + 4},
                                         {left + 3, top + 12}}),
              chance.of(light.papers), 1);
  }
}

}  // namespace

/// A town climbs a hill.
void paintTown(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  constexpr int ROWS = 6;
  paintSky(sheet, chance, light, 170);
  for (int row = 0; row < ROWS; ++row) {
    // Row 0 has base 190 and haze 0.45, row 3 has 412 and 0.18, and the last has 560 and none.
    const double base = 190 + row * 74, haze = 0.45 * (1 - double(row) / (ROWS - 1));
    // Before this row's ground and houses, so they and the rows after them can cover the hero's
    // lower part.
    if (row == 3 && !cast.hero.empty()) cast.paintHero({chance.between(150, 426), base - 110}, 88);
    sheet.cut(waves(-chance.between(0, 90), base - 14, Sheet::SIDE + 20, Sheet::SIDE + 10,
                    chance.between(180, 300), 12),
              mix(chance.of(light.leaves), light.haze, haze), 2);
    // Starts left of the sheet, so the row has no gap at its edge. Houses are 40 to 74 wide and 46
    // to 78 apart, so a house may overlap the one before.
    for (double x = -chance.between(5, 40); x < Sheet::SIDE; x += chance.between(46, 78)) {
      paintHouse(sheet, chance, light, x, base + chance.between(-8, 8), haze);
      if (chance.oneIn(3)) paintTree(sheet, chance, light, x - 2, base + 6);
      if (cast.isNamed() && chance.oneIn(3)) cast.paintAshore({x + 24, base - 12}, 24, haze);
      if (chance.oneIn(6)) paintLine(sheet, chance, light, x, base - chance.between(30, 50));
    }
  }
  sheet.cut(waves(-40, 566, Sheet::SIDE + 20, Sheet::SIDE + 10, 220, 5), light.path, 2);
}

}  // namespace scenes

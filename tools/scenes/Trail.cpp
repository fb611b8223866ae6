/*
 * Paints a board game: a patchwork of lands, a trail of coloured fields across it, a hero at the
 * goal and four playing pieces. The trail is a list of points about 3 apart, either a spiral or
 * bends, and all the rest hangs on that list: fields are cut from runs of it, the crowd keeps its
 * distance from it, and the pieces stand on its points. It must therefore have its final place
 * before any of them is painted.
 */
#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "tools/scenes/Cells.h"
#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

constexpr double WIDTH = 37;  // of the trail

/// From outside to the middle.
std::vector<Point> spiral(Chance& chance, Point goal) {
  // Turns of the spiral lie 88 apart; the trail with its border is 46 wide, which leaves 42
  // between them. Stopping at 108 keeps the middle free for the hero.
  constexpr double PITCH = 88, INNER = 108, OUTER = 510, STEP = 3;
  const double start = chance.between(0, 6.28), way = chance.oneIn(2) ? 1 : -1;
  std::vector<Point> line;
  for (double radius = OUTER, angle = start; radius > INNER;) {
    line.push_back({goal.x + radius * std::cos(angle), goal.y + radius * std::sin(angle)});
    // An arc of length STEP at this radius, so points stay evenly spaced as the circles shrink.
    // The radius loses PITCH over a whole turn: 88 * turn / 2 pi.
    const double turn = STEP / radius;
    angle += way * turn;
    radius -= PITCH * turn / (2 * std::numbers::pi);
  }
  return line;
}

/// To and fro, up the sheet.
std::vector<Point> bends(Chance& chance) {
  constexpr int ROWS = 5;
  constexpr double STEP = 3, MARGIN = 62;
  const double height = Sheet::SIDE / ROWS, swing = chance.between(8, 15);
  std::vector<Point> line;
  for (int row = 0; row < ROWS; ++row) {
    // Rows are counted from the foot of the sheet. A bend reaches height / 2 beyond the row's end,
    // so the line comes as near as MARGIN - 20 = 42 to the side.
    const double y = Sheet::SIDE - height * (row + 0.5), left = MARGIN + height / 2 - 20,
                 right = Sheet::SIDE - left;
    for (double x = left; x < right; x += STEP)
      line.push_back({row % 2 ? left + right - x : x, y + swing * std::sin(x / 46 + row)});
    if (row == ROWS - 1) break;
    // Half a circle with radius height / 2, which joins two rows. The angle grows by STEP over
    // that radius, so the points are as close as in the rows.
    for (double angle = 0; angle < std::numbers::pi; angle += 2 * STEP / height) {
      const double x = height / 2 * std::sin(angle);
      const double from = swing * std::sin((row % 2 ? left : right) / 46 + row),
                   to = swing * std::sin((row % 2 ? left : right) / 46 + row + 1);
      const double part = angle / std::numbers::pi;
      line.push_back({row % 2 ? left - x : right + x,
                      y - height / 2 * (1 - std::cos(angle)) + from * (1 - part) + to * part});
    }
  }
  return line;
}

void paintField(Sheet& sheet, Chance& chance, const Light& light, const std::vector<Point>& line,
                int number) {
  static constexpr int PAPERS = 7;
  const Point middle = line[line.size() / 2];
  // 3 and 7 share no factor, so seven fields in a row get seven papers: numbers 1, 2, 3 take 3, 6,
  // 2. Needs at least 7 papers.
  const std::string paper = light.papers[number * 3 % PAPERS];
  sheet.cut(ribbon(line, WIDTH), paper, 1.6);
  const std::string mark = mix(paper, number % 2 ? light.pale : light.dark, 0.6);
  // In degrees. A field that leads straight up the sheet gives -90, and the 90 added below makes
  // its mark stand upright.
  const double turn =
      std::atan2(line.back().y - line.front().y, line.back().x - line.front().x) * 57.2958;
  const auto frame = sheet.at(middle.x, middle.y, 1, turn + 90);
  switch (number % 7) {
    case 0:
      sheet.print(star(0, 0, 10, 4.4, 5), mark);
      break;
    case 1:
    case 4:
      // One to five dots, three in a row: number 8 has 8 % 5 = 3 and so four dots, three at y = -3
      // and one at y = 4.
      for (int i = 0; i <= number % 5; ++i)
        sheet.print(disc(-8 + i % 3 * 8, i / 3 * 7 - 3, 2.6), mark);
      break;
    case 2:
      sheet.print(polygon({{-8, 5}, {0, -8}, {8, 5}, {0, 1}}), mark);
      break;
    case 3:
      sheet.print(disc(0, 0, 9), mark);
      sheet.print(disc(0, 0, 4.5), paper);
      break;
    case 5:
      for (int i = 0; i < 5; ++i) sheet.print(leaf(0, 0, 10, 3.4, 72 * i), mark);
      break;
    default:
      sheet.print(polygon({{0, -9}, {9, 0}, {0, 9}, {-9, 0}}), mark);
  }
  if (chance.oneIn(3)) sheet.print(ribbon(line, 2.4), light.pale, 0.5);
}

}  // namespace

/// A board game: who gets to the hero first?
void paintTrail(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("castle", {"trees", "dragon", "village", "bridge", "fox", "mountains", "frog"});
  constexpr int FIELD = 11;  // steps of the line
  const std::vector<Polygon> lands = cellsAround(spreadSeeds(chance, 22));
  for (std::size_t i = 0; i < lands.size(); ++i) {
    sheet.print(polygon(lands[i]),
                mix(light.ground, i % 5 ? light.leaves[i % 4] : chance.of(light.papers),
                    chance.between(0.2, 0.7)));
    const auto inside = sheet.within(polygon(lands[i]));
    std::string print;
    for (double y = 5; y < Sheet::SIDE; y += 13) {
      // Odd rows are shifted by 6, about half the spacing. The pattern spans the sheet, whatever
      // the size of the land.
      for (double x = 5 + int(y / 13) % 2 * 6; x < Sheet::SIDE; x += 13)
        print += i % 3 == 0   ? disc(x, y, 1.5)
                 : i % 3 == 1 ? leaf(x, y, 6, 1.6, 20)
                              : box(x, y, 5, 1.3);
    }
    sheet.print(print, i % 2 ? light.dark : light.pale, 0.22);
  }
  const bool round = !chance.oneIn(2);
  Point goal{chance.between(210, 366), chance.between(210, 366)};
  std::vector<Point> line = round ? spiral(chance, goal) : bends(chance);
  if (!round) {
    goal = {line.back().x < Sheet::SIDE / 2 ? 92.0 : 484.0, 66};
    const int way = chance.upTo(3);  // every corner may be the goal
    const auto turn = [way](Point& p) {
      if (way % 2) p.y = Sheet::SIDE - p.y;
      if (way / 2) std::swap(p.x, p.y);
    };
    // The goal and the line must go through the same turn, or the hero would stand away from the
    // trail's end.
    turn(goal);
    for (Point& step : line) turn(step);
  }
  sheet.cut(ribbon(line, WIDTH + 9), light.pale, 3);
  int number = chance.upTo(6);
  // A field takes points 0 to 10 and the next starts at 11, so it is about 30 long and the step
  // between them shows the pale border. Up to 11 points at the end get no field.
  for (std::size_t from = 0; from + FIELD < line.size(); from += FIELD)
    paintField(sheet, chance, light, {line.begin() + long(from), line.begin() + long(from) + FIELD},
               ++number);

  Crowd crowd(sheet, chance, light, cast);
  crowd.addHero(goal, round ? 74 : 62);
  crowd.addOthers([&](Point p) {
    double nearest = Sheet::SIDE;
    for (const Point& step : line)
      nearest = std::min(nearest, std::hypot(p.x - step.x, p.y - step.y));
    // The distance to the edge of the trail plus 3, at most 30: a point 40 from the line gets 40 -
    // 18.5 + 3 = 24.5. Within 15.5 of the line it is negative.
    return std::min(30.0, nearest - WIDTH / 2 + 3);
  });
  crowd.paint();
  for (int i = 1; i < 5; ++i) {  // the players
    // At one to four sixths of the way, so no piece stands at the start or the goal. Multiplying
    // first keeps the whole division exact enough: 600 points give 100, 200, 300 and 400.
    const Point at = line[line.size() * std::size_t(i) / 6];
    const auto frame = sheet.at(at.x, at.y, 1.15);
    const std::string wood = light.papers[std::size_t(i * 2) % light.papers.size()];
    sheet.cut(polygon({{-9, 8}, {-3, -12}, {3, -12}, {9, 8}}) + disc(0, -14, 6.5), wood, 3.5);
    sheet.print(disc(-2, -16, 2), light.pale, 0.7);
  }
}

}  // namespace scenes

/*
 * Paints the wall of one house with its windows, from back to front, since a later piece covers an
 * earlier one. paintFront lays the top, the wall, the upper windows, the ground floor and then the
 * bands of trim. paintWindow also serves ground floors; it adds curtains, people, balconies or
 * flowers by chance, and only where the window looks wide enough. Places are metres along and up
 * the wall, which site.wall turns into points of the sheet. The front's own colours arrive with
 * their haze mixed in, so only colours from elsewhere go through site.far or site.paper.
 */
#include "tools/scenes/town/Fronts.h"

#include <algorithm>
#include <cmath>

namespace scenes {
namespace {

// GROUND is where the upper floors begin. A STOREY leaves 1.3 m between the top of one window and
// the foot of the next.
constexpr double GROUND = 4, STOREY = 3.1, WIDTH = 1.15, HEIGHT = 1.8;  // of a window

/// Of a window, as it is seen.
double widthOf(const Site& site, double x) {
  // Only the distance across the sheet counts, so on a wall that runs steeply away a window is
  // narrow even when it is tall.
  return std::abs(site.wall.at(x + WIDTH, GROUND).x - site.wall.at(x, GROUND).x);
}

void paintFlowers(const Site& site, double x, double y) {
  constexpr double OUT = 0.25;
  Sheet& sheet = site.picture.sheet;
  // 0.17 m in points at this spot, because the discs are drawn on the sheet itself and not through
  // the wall.
  const double size = 0.17 * site.wall.scale(x);
  sheet.cut(site.wall.box(x - 0.15, y - 0.32, WIDTH + 0.3, 0.34, OUT), site.front.wood, 1);
  std::string leaves, flowers;
  for (int i = 0; i < 6; ++i) {
    const Point at = site.wall.at(x + i * WIDTH / 5, y + 0.1 + 0.14 * (i % 2), OUT);
    leaves += disc(at.x, at.y + size * 0.6, size);
    flowers += disc(at.x, at.y - size * 0.3, size * 0.75);
  }
  // All leaves go down before any flower. One print for the six flowers also gives a box a single
  // paper.
  sheet.print(leaves, site.far(site.picture.light.leaves[1]));
  sheet.print(flowers, site.paper());
}

void paintBalcony(const Site& site, double x, double y) {
  constexpr double OUT = 0.5, SIDE = WIDTH + 0.8;
  const double left = x - 0.4;
  site.picture.sheet.cut(site.wall.box(left, y - 0.3, SIDE, 0.2, OUT), site.front.trim, 2);
  std::string bars = site.wall.box(left, y + 0.85, SIDE, 0.1, OUT);
  // Eight bars. Taking a bar's 0.06 m off SIDE lets the last one end flush with the rail.
  for (int i = 0; i <= 7; ++i)
    bars += site.wall.box(left + (SIDE - 0.06) * i / 7, y, 0.06, 0.9, OUT);
  site.picture.sheet.print(bars, site.far(site.picture.light.dark));
}

/// Someone whose drawing ends at the sill.
void paintNeighbour(const Site& site, double x, double y) {
  constexpr double SHOULDERS = 1;  // in parts of their square's half
  const Picture& picture = site.picture;
  // The list must not be empty here; paintWindow checks that before it calls.
  const std::string& thing = site.chance.of(site.neighbours);
  // The size is half a side, so the square becomes twice as wide as the window. For a window 12
  // points wide and a size of 40, the scale is 0.3, and lifting the centre by 40 * 0.3 = 12 points
  // sets the square's lower edge on the sill.
  const double size = picture.things.size(thing), scale = widthOf(site, x) / size / SHOULDERS;
  const Point foot = site.wall.at(x + WIDTH / 2, y);
  const auto frame = picture.sheet.at(foot.x, foot.y - size * scale, scale);
  picture.things.draw(picture.sheet, site.chance, thing, picture.light, site.front.haze);
}

void paintShutters(const Site& site, double x, double y) {
  // The 0.16 m between shutter and pane leaves room for the frame, which reaches out 0.14 m.
  for (const double side : {x - 0.72, x + WIDTH + 0.16}) {
    site.picture.sheet.cut(site.wall.box(side, y, 0.56, HEIGHT), site.front.wood, 0.8);
    std::string slats;
    // Five slats, at 0.2, 0.5, 0.8, 1.1 and 1.4 m above the foot.
    for (double slat = 0.2; slat < HEIGHT - 0.2; slat += 0.3)
      slats += site.wall.box(side + 0.08, y + slat, 0.4, 0.1);
    site.picture.sheet.print(slats, site.picture.light.dark, 0.3);
  }
}

void paintTiles(const Site& site, double x, double y) {
  site.picture.sheet.cut(site.wall.box(x - 0.4, y - 0.3, WIDTH + 0.8, HEIGHT + 0.9),
                         site.front.wood, 0.8);
  std::string tiles;
  for (double up = y - 0.1; up < y + HEIGHT + 0.4; up += 0.42) {
    for (const double side : {x - 0.16, x + WIDTH + 0.16})
      tiles += site.wall.diamond(side, up, 0.22, 0.32);
  }
  site.picture.sheet.print(tiles, site.front.trim);
}

void paintCurtains(const Site& site, double x, double y) {
  const double right = x + WIDTH, top = y + HEIGHT;
  // Both halves are one print, so they share one paper. They are 0.5 m wide at the top and 0.2 m
  // at the sill.
  site.picture.sheet.print(
      site.wall.shape({{x, top}, {x + 0.5, top}, {x + 0.2, y}, {x, y}}) +
          site.wall.shape({{right - 0.5, top}, {right, top}, {right, y}, {right - 0.2, y}}),
      site.paper());
}

// A negative edge makes the shape larger than the window, which gives the frame; 0 gives the pane.
std::string paneOf(const Wall& wall, Front::Windows kind, double x, double y, double edge) {
  const double left = x + edge, foot = y + edge, width = WIDTH - 2 * edge,
               height = HEIGHT - 2 * edge;
  return kind == Front::Windows::round     ? wall.arch(left, foot, width, height + 0.2)
         : kind == Front::Windows::pointed ? wall.ogive(left, foot, width, height + 0.3)
                                           : wall.box(left, foot, width, height);
}

}  // namespace

void paintWindow(const Site& site, Front::Windows kind, double x, double y) {
  using enum Front::Windows;
  constexpr double SMALLEST = 5.5;  // with details
  const auto& [picture, chance, wall, front, neighbours] = site;
  const Light& light = picture.light;
  const Point corner = wall.at(x, y);
  // A window whose lower left corner is over 2.5 m beyond the left, right or upper edge is dropped
  // before it draws on chance. The margin keeps those whose shutters or balcony may still reach
  // the sheet.
  const double reach = 2.5 * wall.scale(x);
  if (corner.x < -reach || corner.x > Sheet::SIDE + reach || corner.y < -reach) return;

  if (kind == shuttered) paintShutters(site, x, y);
  // This field spreads behind the whole window, so it must come before frame and pane.
  if (kind == pointed) paintTiles(site, x, y);
  // The draw is negated at night: lit windows are the rule then, and the exception by day.
  const bool isLit = light.night ? !chance.oneIn(3) : chance.oneIn(7);
  picture.sheet.cut(paneOf(wall, kind, x, y, -0.14), front.trim, 0.8);
  picture.sheet.print(
      paneOf(wall, kind, x, y, 0),
      isLit ? light.lamp : site.far(mix(light.dark, light.sky, chance.between(0.15, 0.5))));
  if (widthOf(site, x) < SMALLEST) return;
  if (chance.oneIn(3)) paintCurtains(site, x, y);
  // Whoever looks out replaces the glazing bars, and needs a wider window than the other details
  // do.
  if (!neighbours.empty() && widthOf(site, x) > 9 && chance.oneIn(3)) {
    paintNeighbour(site, x, y);
  } else {
    picture.sheet.print(
        wall.box(x + WIDTH / 2 - 0.05, y, 0.1, HEIGHT) + wall.box(x, y + HEIGHT * 0.62, WIDTH, 0.1),
        front.trim);
  }
  if (kind == gabled) {
    const double top = y + HEIGHT + 0.16;
    picture.sheet.cut(
        wall.shape({{x - 0.25, top}, {x + WIDTH / 2, top + 0.4}, {x + WIDTH + 0.25, top}}),
        front.trim, 0.8);
  }
  if (chance.oneIn(4))
    paintBalcony(site, x, y);
  else if (chance.oneIn(2))
    paintFlowers(site, x, y);
}

void paintFront(const Site& site) {
  const auto& [picture, chance, wall, front, neighbours] = site;
  const bool hasEaves = front.top == Front::Top::eaves;
  paintTop(site);
  picture.sheet.cut(wall.box(0, 0, front.width, front.height), front.wall, hasEaves ? 2 : 0);
  // A front of 6.4 m gets int(2.78) = 2 columns, 3.2 m apart, with windows that start at 1.025 and
  // 4.225 m.
  const int columns = std::max(1, int(front.width / 2.3));
  const double step = front.width / columns;
  // A row needs 2 m below the top of the wall. At 10 m there are rows at 4.6 and 7.7; a wall of
  // 6.6 m or less has none.
  for (double y = GROUND + 0.6; y + 2 < front.height; y += STOREY) {
    for (int i = columns - 1; i >= 0; --i)
      paintWindow(site, front.windows, step * (i + 0.5) - WIDTH / 2, y);
  }
  paintGroundFloor(site);
  picture.sheet.cut(wall.box(0, GROUND - 0.2, front.width, 0.25, 0.1), front.trim, 1);
  if (hasEaves) {
    picture.sheet.cut(wall.box(-0.1, front.height - 0.3, front.width + 0.2, 0.45, 0.3), front.trim,
                      1.5);
  }
  if (front.top != Front::Top::battlements) return;
  std::string tiles;
  for (double x = 0.5; x + 0.5 < front.width; x += 1)
    tiles += wall.diamond(x, front.height - 0.9, 0.8, 0.8);
  // The band runs from 1.5 to 0.3 m below the top and has to precede the diamonds, which lie
  // inside it.
  picture.sheet.print(wall.box(0, front.height - 1.5, front.width, 1.2), front.wood);
  picture.sheet.print(tiles, front.trim);
}

}  // namespace scenes

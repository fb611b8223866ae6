/*
 * Paints a brick house front, divides it into panes and sets a framed room with its guests into
 * each. paintWindows drives the work: for one pane after another it cuts the frame, paints
 * wallpaper, guests and curtains inside the opening, and adds the sill once that clip has ended.
 * Later paint covers earlier, so this order is what puts guests behind curtains. The helpers draw
 * from (0, 0) of whatever frame is current on the shared sheet.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Cast.h"
#include "tools/scenes/Panels.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

void paintRoom(Sheet& sheet, Chance& chance, const Light& light, double width, double height) {
  const std::string paper = mix(chance.of(light.papers), chance.oneIn(2) ? light.pale : light.dark,
                                chance.between(0.3, 0.62));
  sheet.print(box(0, 0, width, height), paper);
  const int kind = chance.upTo(4);
  std::string print;
  for (double y = 7; y < height; y += 15) {
    // Odd rows start half a spacing further right: y = 7 begins at x = 7, y = 22 at x = 14.5.
    for (double x = 7 + int(y / 15) % 2 * 7.5; x < width; x += 15) {
      if (kind == 0) print += disc(x, y, 2.4);
      if (kind == 1) print += star(x, y, 4.6, 1.9, 5);
      if (kind == 2)
        print += leaf(x, y + 5, 10, 2.6, 0) + leaf(x, y + 5, 8, 2, 45) + leaf(x, y + 5, 8, 2, -45);
      if (kind == 3) print += polygon({{x, y - 5}, {x + 4, y}, {x, y + 5}, {x - 4, y}});
      // These stripes run the full height, so the first row alone lays them; further rows would
      // only repeat the same boxes.
      if (kind == 4 && y < 15) print += box(x - 2.5, 0, 5, height);
    }
  }
  sheet.print(print, mix(paper, light.pale, 0.4), 0.75);
  sheet.print(box(0, 0, width, 6) + box(0, 0, 5, height), light.dark, 0.25);
}

void paintCurtains(Sheet& sheet, Chance& chance, const Light& light, double width, double height) {
  const std::string cloth = chance.of(light.papers), fold = mix(cloth, light.dark, 0.25);
  if (chance.oneIn(3)) {  // a blind
    for (int i = 0; i < 3; ++i) sheet.cut(box(0, i * 5.0, width, 5), i % 2 ? fold : cloth, 1);
    return;
  }
  for (const int side : {0, 1}) {
    // The second frame starts at the right edge and is mirrored, so one path serves both sides. In
    // a room 100 wide reach is 20, and the cloth spans 28 at the top, 8 at the waist and 14 at the
    // hem.
    const auto frame = sheet.at(side ? width : 0, 0, 1, 0, side ? -1 : 1);
    const double reach = width * 0.2;
    sheet.cut("M0 0H" + digits(reach * 1.4) + "Q" + digits(reach) + " " + digits(height * 0.4) +
                  " " + digits(reach * 0.4) + " " + digits(height * 0.62) + "L" +
                  digits(reach * 0.7) + " " + digits(height) + "H0Z",
              cloth, 1.5);
    sheet.print(leaf(reach * 0.3, height * 0.6, height * 0.55, 2.4, 12), fold);
    sheet.cut(box(0, height * 0.6, reach * 0.55, 4), light.lamp, 0.6);
  }
}

void paintSill(Sheet& sheet, Chance& chance, const Light& light, double width) {
  if (!chance.oneIn(2)) {
    sheet.cut(box(-5, 0, width + 10, 6), light.pale, 2);
    return;
  }
  for (double x = 2; x < width - 2; x += 7) {
    sheet.cut(leaf(x, 3, 14, 3.4, chance.between(-35, 35)), chance.of(light.leaves), 0.6);
    sheet.cut(star(x + 2, chance.between(-9, -2), 4.6, 2.4, 6), chance.of(light.papers), 0.6);
  }
  // Cut last, so that the box hides the feet of the leaves, which stand at y = 3.
  sheet.cut(box(-3, 1, width + 6, 10), chance.of(light.papers), 2);
}

void paintBricks(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string clay = mix(chance.of(light.papers), light.path, 0.4);
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), mix(clay, light.dark, 0.22));
  for (int row = 0; row < 49; ++row) {
    // Starting at -14, half the pitch of 28, staggers the joints of odd rows. Bricks of 26 by 10.4
    // leave gaps of 2 and 1.6 where the darker ground shows.
    for (double x = row % 2 ? -14 : 0; x < Sheet::SIDE; x += 28)
      sheet.print(box(x, row * 12.0, 26, 10.4),
                  mix(clay, chance.of(light.papers), chance.between(0, 0.3)));
  }
}

}  // namespace

/// A house where somebody looks out of every window.
void paintWindows(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("dalmatian", {"parrot", "violin", "teapot", "guitar", "hens", "monkey"});
  paintBricks(sheet, chance, light);
  const std::vector<Panel> panes = cutUp(
      chance, {4, 4, Sheet::SIDE - 8, Sheet::SIDE - 8},
      {.largest = 168, .smallest = 64, .leastBias = 0.8, .mostBias = 1.25, .leastShare = 0.34});
  // Ranks panes for the hero by their shorter side, less 0.06 for each unit off the centre along
  // either axis. A square pane of 100 whose middle lies 100 to the right scores 94 and loses to a
  // central one of 96.
  const auto size = [](const Panel& pane) {
    return std::min(pane.width, pane.height) - std::abs(pane.x + pane.width / 2 - 288) * 0.06 -
           std::abs(pane.y + pane.height / 2 - 288) * 0.06;
  };
  const auto largest =
      std::max_element(panes.begin(), panes.end(),
                       [&](const Panel& a, const Panel& b) { return size(a) < size(b); });
  for (const Panel& pane : panes) {
    constexpr double GAP = 9;
    // The extra 5 leaves room for the sill: a pane of 100 by 100 gets an opening of 82 by 77.
    const double width = pane.width - 2 * GAP, height = pane.height - 2 * GAP - 5;
    const auto frame = sheet.at(pane.x + GAP, pane.y + GAP);
    const bool round = height > width * 0.9 && chance.oneIn(2);
    const auto opening = [&](double rim) {
      return round ? arch(-rim, -rim, width + 2 * rim, height + 2 * rim)
                   : box(-rim, -rim, width + 2 * rim, height + 2 * rim);
    };
    sheet.cut(opening(4),
              chance.oneIn(2) ? light.pale : mix(chance.of(light.papers), light.dark, 0.2), 2);
    {
      // The clip must end with this block, because the sill is wider than the opening and would
      // lose its ends.
      const auto inside = sheet.within(opening(0));
      paintRoom(sheet, chance, light, width, height);
      const double radius = std::min(width, height) * 0.46;
      // A second guest needs a width of at least 1.65 times the height; narrower rooms get one.
      const int guests = std::max(1, int(width / height + 0.35));
      for (int i = 0; i < guests; ++i) {
        const Point middle{width * (i + 0.5) / guests, height - radius * 0.92};
        // Compares addresses, so panes must stay unchanged since the search. With at least one
        // guest, guests / 2 is a valid index, which gives the hero exactly one place: the right
        // one of two, the middle one of three.
        if (&pane == &*largest && i == guests / 2)
          cast.paintHero(middle, radius);
        else
          cast.paintOther(middle, radius * (guests > 1 ? 0.92 : 1));
      }
      paintCurtains(sheet, chance, light, width, height);
    }
    const auto sill = sheet.at(0, height);
    paintSill(sheet, chance, light, width);
  }
}

}  // namespace scenes

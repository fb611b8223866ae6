/*
 * Lays out a page of stamps: a patterned ground, panels from cutUp, a stamp in each panel, and
 * postmarks over everything. Each stamp is built from the bottom up, with toothed paper, a picture
 * ground held inside the rim, one or two figures from the cast, and a price. One panel, chosen for
 * its size and nearness to the middle, gets the hero and the others get the rest of the cast.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Cast.h"
#include "tools/scenes/Panels.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

/// Paper with teeth around it; the middle lies at (0, 0).
void paintPerforated(Sheet& sheet, const std::string& paper, double width, double height) {
  constexpr double TOOTH = 7;
  // Teeth are about 7 apart, but the side is shared out evenly: a width of 100 gives 14 teeth at
  // 7.14, with no odd gap at a corner. A side shorter than 7 gets none.
  const int columns = int(width / TOOTH), rows = int(height / TOOTH);
  std::string outline = box(-width / 2, -height / 2, width, height);
  for (int i = 0; i < columns; ++i) {
    const double x = -width / 2 + (i + 0.5) * width / columns;
    outline += disc(x, -height / 2, 2.3) + disc(x, height / 2, 2.3);
  }
  for (int i = 0; i < rows; ++i) {
    const double y = -height / 2 + (i + 0.5) * height / rows;
    outline += disc(-width / 2, y, 2.3) + disc(width / 2, y, 2.3);
  }
  sheet.cut(outline, paper, 3);
}

void paintGroundOf(Sheet& sheet, Chance& chance, const Light& light, double width, double height) {
  const std::string first = chance.of(light.papers),
                    second = mix(first, chance.oneIn(2) ? light.pale : light.dark, 0.32);
  // Half the diagonal and a little more, so that patterns reach past the corners: 120 by 90 gives
  // 75 + 4 = 79. What sticks out is cut off by the edge that paintStamps sets.
  const double half = std::hypot(width, height) / 2 + 4;
  sheet.print(box(-width / 2, -height / 2, width, height), first);
  switch (chance.upTo(4)) {
    case 0:  // rays
      for (int i = 0; i < 9; ++i) {
        // Nine steps of 0.698 make a full turn, and each ray fills half a step, so rays and gaps
        // are equally wide.
        const double from = i * 0.698, to = from + 0.349;
        sheet.print(polygon({{0, 0},
                             {half * 1.4 * std::sin(from), -half * 1.4 * std::cos(from)},
                             {half * 1.4 * std::sin(to), -half * 1.4 * std::cos(to)}}),
                    second);
      }
      break;
    case 1:  // hills and a sun
      sheet.print(disc(width * 0.22, -height * 0.24, std::min(width, height) * 0.13), light.lamp);
      sheet.print(waves(-half, height * 0.12, half, half, width * 0.7, 12), second);
      sheet.print(waves(-half * 1.2, height * 0.3, half, half, width * 0.9, 9),
                  mix(chance.of(light.leaves), light.ground, 0.3));
      break;
    case 2:  // stripes
      for (double x = -half; x < half; x += 13)
        sheet.print(polygon({{x, -half}, {x + 6.5, -half}, {x + 30, half}, {x + 23.5, half}}),
                    second);
      break;
    case 3:  // rings
      // Goes from the largest to the smallest, as each disc covers the middle of the one before.
      for (int i = 4; i > 0; --i) sheet.print(disc(0, 0, half * i / 4.4), i % 2 ? first : second);
      break;
    default:  // sea
      // Odd rows are moved by 9, half a wave of 18, so that crests stand over troughs.
      for (int i = 0; i < 6; ++i)
        sheet.print(waves(-half - i % 2 * 9, -height * 0.1 + i * height * 0.13, half, half, 18, 4),
                    i % 2 ? second : mix(second, light.sea, 0.5));
  }
}

void paintPostmark(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const auto frame = sheet.at(x, y, chance.between(0.8, 1.25), chance.between(-40, 40));
  // Both this and the frame work until the end of the function, so rings, star and waves are all
  // equally faint.
  const auto ink = sheet.faint(0.55);
  sheet.trace(disc(0, 0, 19), light.dark, 1.8);
  sheet.trace(disc(0, 0, 12.5), light.dark, 1.2);
  sheet.print(star(0, 0, 7, 3, 5) + box(-9, -1, 18, 2), light.dark);
  for (int i = 0; i < 4; ++i) {
    const double top = -9.0 + i * 6;
    sheet.trace("M21 " + digits(top) + "q7 -5 14 0t14 0t14 0", light.dark, 1.6);
  }
}

}  // namespace

/// An album of stamps.
void paintStamps(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("steamer", {"biplane", "train", "lion", "eagle", "castle", "violin", "palm"});
  const std::string page = mix(chance.of(light.papers), light.dark, 0.45);
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), page);
  for (double y = 4; y < Sheet::SIDE; y += 12) {
    // Every second row starts 6 further right, half a step: y = 4 gives 0, y = 16 gives 6, y = 28
    // gives 0 again.
    for (double x = 4 + int(y / 12) % 2 * 6; x < Sheet::SIDE; x += 12)
      sheet.print(star(x, y, 3, 1.2, 4), mix(page, chance.of(light.papers), 0.4));
  }
  const std::vector<Panel> places = cutUp(
      chance, {-8, -8, Sheet::SIDE + 16, Sheet::SIDE + 16},
      {.largest = 150, .smallest = 70, .leastBias = 0.75, .mostBias = 1.3, .leastShare = 0.36});
  const auto largest =
      std::max_element(places.begin(), places.end(), [](const Panel& a, const Panel& b) {
        const auto size = [](const Panel& place) {
          // The shorter side counts, less 0.12 for each point of distance from (288, 288). A panel
          // of 130 that lies 100 away scores 118 and loses to one of 120 in the middle.
          return std::min(place.width, place.height) -
                 std::hypot(place.x + place.width / 2 - 288, place.y + place.height / 2 - 288) *
                     0.12;
        };
        return size(a) < size(b);
      });
  for (const Panel& place : places) {
    // Compares addresses, so place must stay a reference; a copy would never be the hero.
    const bool isHero = &place == &*largest;
    const double width = place.width - 8, height = place.height - 8, rim = 7;
    const auto frame = sheet.at(place.x + place.width / 2, place.y + place.height / 2, 1,
                                isHero ? 0 : chance.between(-4, 4));
    paintPerforated(sheet, light.pale, width, height);
    {
      // Only the ground is held inside the rim. The block ends before the figures are painted, so
      // they are not cut.
      const auto inside =
          sheet.within(box(-width / 2 + rim, -height / 2 + rim, width - 2 * rim, height - 2 * rim));
      paintGroundOf(sheet, chance, light, width, height);
    }
    const double radius = (std::min(width, height) / 2 - rim) * 0.88;
    if (isHero)
      cast.paintHero({0, 0}, radius * 1.05);
    else if (width > height * 1.6) {
      cast.paintOther({-width / 4 + 2, 2}, radius);
      cast.paintOther({width / 4 - 2, 2}, radius);
    } else
      cast.paintOther({0, 2}, radius);
    sheet.print(disc(width / 2 - rim - 8, -height / 2 + rim + 8, 5.5), light.pale);  // its price
    sheet.print(star(width / 2 - rim - 8, -height / 2 + rim + 8, 4, 1.8, 3 + chance.upTo(4)),
                light.dark);
  }
  for (int i = 0; i < 9; ++i)
    paintPostmark(sheet, chance, light, chance.between(20, 540), 40 + i * 62.0);
}

}  // namespace scenes

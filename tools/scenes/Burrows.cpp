/*
 * Paints a cut through the ground: a strip of sky with trees and houses, layers of soil, and round
 * rooms joined by passages. The hero gets the first and largest room and the others share the
 * rest. Rooms are placed before anything of them is painted, since passages need the whole list
 * and have to lie under the rooms. Small buried things go last, where no room is near.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

void paintEarth(Sheet& sheet, Chance& chance, const Light& light, double top) {
  constexpr int LAYERS = 7;
  for (int i = 0; i < LAYERS; ++i) {
    // Layers start at even steps and each is cut down to the lower edge, so that the next one
    // covers all but a band of it.
    const double y = top + (Sheet::SIDE - top) * i / LAYERS;
    // The share of dark rises from 0.28 in the top layer to 0.64 in the seventh, so the soil
    // darkens with depth.
    const std::string soil =
        mix(mix(light.path, chance.of(light.papers), chance.between(0.15, 0.45)), light.dark,
            0.28 + 0.06 * i);
    // The first layer has waves of 5 instead of 13, since it carries the grass.
    const std::string layer = waves(-chance.between(0, 200), y, Sheet::SIDE + 20, Sheet::SIDE + 10,
                                    chance.between(140, 300), i ? 13 : 5);
    sheet.cut(layer, soil, 2);
    const auto inside = sheet.within(layer);
    for (int j = 0; j < 46; ++j) {
      const double x = chance.between(0, Sheet::SIDE), down = y + chance.between(-8, 62);
      // Of the 46 specks in a layer 16 are darker than the soil, those with j divisible by 3, and
      // 30 are paler.
      const std::string pale = mix(soil, j % 3 ? light.pale : light.dark, 0.3);
      // The kind of speck changes with the layer and returns after four: layers 0 and 4 have dots,
      // 1 and 5 dashes, 2 and 6 stones, and 3 leaves.
      if (i % 4 == 0) sheet.print(disc(x, down, chance.between(1.5, 4)), pale);
      if (i % 4 == 1) sheet.print(box(x, down, chance.between(6, 16), 2), pale);
      if (i % 4 == 2)
        sheet.print(polygon({{x, down}, {x + 6, down - 5}, {x + 10, down + 2}, {x + 4, down + 5}}),
                    pale);
      if (i % 4 == 3) sheet.print(leaf(x, down, 9, 2.4, chance.between(0, 180)), pale);
    }
  }
}

/// What lies between the rooms: bones, shells, carrots and worms.
void paintBuried(Sheet& sheet, Chance& chance, const Light& light, const Spot& spot) {
  // The things below are drawn about 10 units to each side of the middle, so dividing by 12 makes
  // them fit into the spot.
  const auto frame = sheet.at(spot.x, spot.y, spot.radius / 12, chance.between(-40, 40));
  const std::string colour = chance.of(light.papers);
  switch (chance.upTo(5)) {
    case 0:
      sheet.cut(box(-8, -2, 16, 4) + disc(-8, -2.6, 3) + disc(-8, 2.6, 3) + disc(8, -2.6, 3) +
                    disc(8, 2.6, 3),
                light.pale, 1);
      break;
    case 1:
      // Four discs of 10, 7.4, 4.8 and 2.2, each moved a little down and to the left, make the
      // coils of a shell.
      for (int i = 0; i < 4; ++i)
        sheet.cut(disc(-i * 0.8, i * 0.8, 10 - i * 2.6), i % 2 ? light.pale : colour, 0.8);
      break;
    case 2:
      sheet.cut(leaf(0, -8, 20, 8, 180), mix("#E8823A", light.dark, 0.1), 1);
      for (int i = -1; i <= 1; ++i) sheet.cut(leaf(0, -6, 9, 2.6, i * 30), light.leaves[2], 0.6);
      break;
    case 3:
      sheet.cut(ribbon({{-10, 3}, {-5, -4}, {0, 3}, {5, -4}, {10, 2}}, 4),
                mix("#E9A6A0", light.dark, 0.08), 1);
      break;
    case 4:
      sheet.cut(polygon({{-7, -2}, {-3, -8}, {4, -8}, {8, -2}, {0, 9}}), colour, 1.5);
      sheet.print(polygon({{-3, -8}, {0, -2}, {0, 9}, {-7, -2}}), light.pale, 0.4);
      break;
    default:
      sheet.cut(star(0, 0, 10, 7, 6), mix(light.path, light.pale, 0.3), 1.2);
      sheet.print(star(0, 0, 4, 2.5, 6), light.dark, 0.5);
  }
}

}  // namespace

/// Under the grass everybody has a room.
void paintBurrows(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("fox", {"hens", "tortoise", "teapot", "violin", "cheese", "frog", "armadillo"});
  const double grass = cast.horizon > 0 ? cast.horizon : 136;
  paintSky(sheet, chance, light, grass);
  // These come before the earth, so that its upper layer lies over their feet.
  for (double x = chance.between(0, 30); x < Sheet::SIDE + 20; x += chance.between(34, 62))
    cast.paint(chance.of(std::vector<std::string>{"tree", "fir", "poplar", "apples", "house"}),
               {x, grass - 18}, chance.between(20, 36), 0.1);
  paintEarth(sheet, chance, light, grass);
  // The blades are gathered into one path and cut once, so they form a single fringe over the edge
  // of the soil.
  std::string blades;
  for (double x = -4; x < Sheet::SIDE; x += 4.6)
    blades += leaf(x, grass + 8, chance.between(9, 20), 2.6, chance.between(-24, 24));
  sheet.cut(blades, light.leaves[2], 1.2);

  // The hero's room has to stay the first in the list, as the painting below knows it by that. The
  // others are fitted around it.
  std::vector<Spot> rooms{{chance.between(200, 376), grass + (Sheet::SIDE - grass) * 0.5, 84}};
  // Large rooms are tried first and smaller ones fill what is left. There are eight sizes, 54,
  // 48.6, 43.7 and so on down to 25.8, with 60 tries for each.
  for (double radius = 54; radius > 24; radius *= 0.9) {
    for (int i = 0; i < 60; ++i) {
      // The upper limit of the place leaves 14 units of soil between grass and roof. A room may
      // reach past the sides and the lower edge of the sheet.
      const Spot next{chance.between(6, Sheet::SIDE - 6),
                      chance.between(grass + radius + 14, Sheet::SIDE - 4), radius};
      if (std::none_of(rooms.begin(), rooms.end(), [&](const Spot& other) {
            // At least 15 units of soil stay between two rooms, so two of radius 54 have their
            // middles 123 apart or more.
            return std::hypot(next.x - other.x, next.y - other.y) < next.radius + other.radius + 15;
          }))
        rooms.push_back(next);
    }
  }
  const std::string clay = mix(light.path, light.pale, 0.15);
  // A passage from each to the nearest room that is higher, or out.
  for (std::size_t i = 0; i < rooms.size(); ++i) {
    const Spot& room = rooms[i];
    Point door{room.x + chance.between(-20, 20), grass - 2};
    // The way straight up to the grass is the one to beat. With grass at 136, a room at 300 starts
    // with 164: a higher room at a distance of 120 wins, while with none nearer than 164 the
    // passage leads out.
    double least = room.y - grass;
    for (const Spot& other : rooms) {
      const double way = std::hypot(room.x - other.x, room.y - other.y);
      // A passage leads only to a room more than 12 units higher. So no two rooms can choose each
      // other, and whoever follows the passages from any room comes out at the grass.
      if (other.y < room.y - 12 && way < least) {
        least = way;
        door = {other.x, other.y};
      }
    }
    const double bend = chance.between(-22, 22);
    sheet.cut(ribbon({{room.x, room.y},
                      {(room.x + door.x) / 2 + bend, (room.y + door.y) / 2},
                      {door.x, door.y}},
                     17),
              clay, 0);
  }
  for (const Spot& room : rooms) {
    sheet.print(disc(room.x, room.y, room.radius + 4), light.dark, 0.25);
    const std::string wall = mix(clay, chance.of(light.papers), chance.between(0.25, 0.7));
    sheet.print(disc(room.x, room.y, room.radius), wall);
    // The wallpaper and the floor below are drawn larger than the room and rely on this bound,
    // which lasts until the room is done.
    const auto inside = sheet.within(disc(room.x, room.y, room.radius));
    const double floor = room.y + room.radius * 0.62;
    std::string print;
    for (double y = room.y - room.radius; y < floor; y += 13) {
      // A step of 13 changes int(y) between odd and even, so every second row of dots is moved by
      // 6.
      for (double x = room.x - room.radius + int(y) % 2 * 6; x < room.x + room.radius; x += 13)
        print += disc(x, y, 1.6);
    }
    sheet.print(print, mix(wall, light.pale, 0.5));
    sheet.print(box(room.x - room.radius, floor, 2 * room.radius, room.radius),
                mix(wall, light.dark, 0.4));
    const Point middle{room.x, room.y - room.radius * 0.02};
    // Compares addresses, which works because room is a reference into rooms; a copy would never
    // match.
    if (&room == &rooms.front())
      cast.paintHero(middle, room.radius * 0.72);
    else
      cast.paintOther(middle, room.radius * 0.74);
    // The lantern hangs from the roof and is painted after the guest, so it stays in front. The
    // sizes from 35.4 up have one, those from 31.9 down don't.
    if (room.radius > 34) {  // a lantern
      sheet.print(box(room.x - 0.6, room.y - room.radius, 1.2, room.radius * 0.2), light.dark);
      sheet.cut(disc(room.x, room.y - room.radius * 0.78, 4), light.lamp, 1);
    }
  }
  for (const Spot& spot : scatter(chance, 15, 8)) {
    // A spot counts only if it is 22 below the grass and 4 clear of every room; the others are
    // dropped, not moved.
    const bool isFree =
        spot.y > grass + 22 && std::none_of(rooms.begin(), rooms.end(), [&](const Spot& room) {
          return std::hypot(spot.x - room.x, spot.y - room.y) < spot.radius + room.radius + 4;
        });
    if (isFree) paintBuried(sheet, chance, light, spot);
  }
}

}  // namespace scenes

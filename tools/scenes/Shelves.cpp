/*
 * Fills the sheet with rows of shelves, each split at random into compartments with their own
 * wallpaper and one to three keepsakes. A painter draws around (0, 0), the middle of its foot, and
 * paintShelves brings it into place with nested frames. Within a painter the order of calls is the
 * order of the layers: what is drawn later hides the ends of what came before.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

/// Things stand on (0, 0) and are about 60 wide and 78 high.
using Thing = void(Sheet&, Chance&, const Light&);

void paintBooks(Sheet& sheet, Chance& chance, const Light& light) {
  // Each book moves x on by its width and the loop adds a gap of 1. The last one starts before 22,
  // so the row ends before 35.
  for (double x = -32; x < 22; x += 1) {
    const double width = chance.between(7, 13), height = chance.between(46, 70);
    const std::string cover = chance.of(light.papers);
    sheet.cut(box(x, -height, width, height), cover, 1.5);
    // Even the lowest book, 46 high, has room for both bands and the dot: they lie at -39, -12 and
    // -23.
    sheet.print(box(x, -height + 7, width, 2) + box(x, -12, width, 2), light.pale, 0.8);
    if (chance.oneIn(2)) sheet.print(disc(x + width / 2, -height / 2, 2.4), light.pale);
    x += width;
  }
}

// Five flowers fan out from the neck, at x from -26 to 26, the middle one highest at -64 and the
// outer ones at -50. The vase is cut after them, so that it hides where the stems begin at -30.
void paintVase(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string glaze = chance.of(light.papers);
  for (int i = -2; i <= 2; ++i) {
    const double x = i * 13, y = -64 + std::abs(i) * 7;
    sheet.print(ribbon({{0, -30}, {x * 0.6, -46}, {x, y}}, 2), light.leaves[1]);
    sheet.cut(leaf(x * 0.5, -44, 15, 4, i * 30 + 20), chance.of(light.leaves), 0.8);
    sheet.cut(star(x, y, 9.5, 5, 6 + chance.upTo(3), chance.between(0, 50)),
              chance.of(light.papers), 1.2);
    sheet.print(disc(x, y, 2.8), light.lamp);
  }
  sheet.cut("M-7 -36H7Q4 -28 14 -20Q20 -8 10 0H-10Q-20 -8 -14 -20Q-4 -28 -7 -36Z", glaze, 2);
  sheet.print("M-16 -15H16L17 -9H-17Z", light.pale);
}

// Handle and spout come before the body, which covers their inner ends.
void paintTeapot(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string glaze = chance.of(light.papers), dots = chance.of(light.papers);
  sheet.cut("M18 -30Q32 -32 30 -18Q28 -8 16 -8V-12Q24 -13 25 -19Q26 -26 18 -26Z", glaze, 1.5);
  sheet.cut("M-16 -14Q-28 -18 -34 -38L-28 -39Q-24 -28 -14 -26Z", glaze, 1.5);
  sheet.cut(oval(0, -20, 22, 20), glaze, 2);
  sheet.cut(dome(0, -37, 12, 7) + disc(0, -46, 3.5), dots, 1);
  // Four dots at x -13, -4, 5 and 14, then three in the gaps below at -9, 0 and 9.
  for (int i = 0; i < 7; ++i)
    sheet.print(disc(-13 + (i % 4) * 9 + (i / 4) * 4, -25 + (i / 4) * 11, 3),
                i % 2 ? light.pale : dots);
  for (int i = 0; i < 2; ++i) sheet.cut(oval(-34 + i * 3, -50 - i * 10, 4, 3), light.pale, 0.6);
}

void paintClock(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string wood = chance.of(light.papers);
  sheet.cut("M-24 0V-38L0 -66L24 -38V0Z", wood, 3);
  sheet.cut(disc(0, -30, 17), light.pale, 1);
  // A step of 0.5236 radians is 30 degrees. Mark 0 is at the top, (0, -43.5), and mark 3 at the
  // right, (13.5, -30); every third one is larger.
  for (int i = 0; i < 12; ++i)
    sheet.print(
        disc(13.5 * std::sin(i * 0.5236), -30 - 13.5 * std::cos(i * 0.5236), i % 3 ? 0.9 : 1.7),
        light.dark);
  // Both hands point at random hours, the short one 10 degrees past its own, so the two never lie
  // exactly on each other.
  sheet.print(
      leaf(0, -30, 12, 1.6, 30 * chance.upTo(11)) + leaf(0, -30, 8.5, 2, 30 * chance.upTo(11) + 10),
      light.dark);
  sheet.cut(disc(0, -49, 4), light.lamp, 0.8);
  sheet.cut(box(-27, -4, 54, 4), mix(wood, light.dark, 0.35), 1);
}

void paintGlobe(Sheet& sheet, Chance& chance, const Light& light) {
  sheet.cut("M-14 0Q0 -9 14 0ZM-2 -12H2V-4H-2Z", light.dark, 1.5);
  sheet.cut("M0 -66A29 29 0 0 1 12 -10L10 -13A25 25 0 0 0 0 -62Z", light.papers[1], 1);
  sheet.cut(disc(0, -37, 24), light.sea, 2);
  // Cuts the lands and the lines off at the rim; the lines are 52 wide, but the globe only 48. The
  // clip lasts until the function returns, so whatever should reach past the rim has to be drawn
  // above.
  const auto edge = sheet.within(disc(0, -37, 24));
  for (int i = 0; i < 5; ++i) {
    const double x = chance.between(-18, 18), y = chance.between(-56, -20);
    sheet.cut(blob({{x - 9, y}, {x, y - 7}, {x + 10, y - 2}, {x + 5, y + 8}, {x - 4, y + 5}}),
              chance.of(light.leaves), 0.6);
  }
  for (double y : {-49.0, -37.0, -25.0}) sheet.print(box(-26, y, 52, 0.8), light.pale, 0.6);
}

// Stem and arms are one path, so no shade falls between them. The pot comes after the plant, as
// the stem ends at -20, below the edge of the pot at -22, and the rim goes over both.
void paintCactus(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string green = chance.of(light.leaves);
  sheet.cut(
      "M-8 -20V-58A8 8 0 0 1 8 -58V-20ZM8 -32H16V-44A4 4 0 0 1 24 -44V-30Q24 -24 18 -24H8ZM-8 "
      "-38H-15V-49A3.6 3.6 0 0 0 -22 -49V-36Q-22 -30 -16 -30H-8Z",
      green, 2);
  // The right column of spines sits 4 lower than the left one, half of the step of 8.
  for (int i = 0; i < 5; ++i)
    sheet.print(box(-4, -58 + i * 8, 1.2, 4) + box(3, -54 + i * 8, 1.2, 4), light.pale);
  sheet.cut(star(0, -68, 7, 3, 6), chance.of(light.papers), 1);
  sheet.cut(polygon({{-17, -22}, {17, -22}, {12, 0}, {-12, 0}}), chance.of(light.papers), 2);
  sheet.cut(box(-19, -25, 38, 6), chance.of(light.papers), 1);
}

// Tail, body and head overlap in this order, all in one fur that is at most 0.6 dark.
void paintCat(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string fur = mix(chance.of(light.papers), light.dark, chance.between(0, 0.6));
  sheet.cut(ribbon({{16, -4}, {32, -6}, {32, -24}, {26, -32}}, 7), fur, 1.5);
  sheet.cut("M-18 0Q-20 -32 0 -36Q20 -32 18 0Z", fur, 2);
  sheet.cut("M-16 -44L-15 -64L-6 -56H6L15 -64L16 -44A16 13 0 0 1 -16 -44Z", fur, 2);
  sheet.print(oval(-6, -46, 3, 3.6) + oval(6, -46, 3, 3.6), light.lamp);
  sheet.print(oval(-6, -46, 1, 3) + oval(6, -46, 1, 3) + polygon({{-2, -41}, {2, -41}, {0, -38}}),
              light.dark);
  sheet.print(oval(0, -14, 8, 11), light.pale, 0.7);
}

void paintJar(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string jar = "M-18 0V-42Q-18 -48 -12 -50H12Q18 -48 18 -42V0Z";
  sheet.cut(jar, light.pale, 2);
  {
    // The braces end the clip before the lid is cut, which lies outside the jar.
    const auto edge = sheet.within(jar);
    for (int row = 0; row < 5; ++row) {
      for (int column = 0; column < 5; ++column) {
        // Odd rows shift by 4, half the distance between sweets. Their last one is centred at 20,
        // beyond the glass at 18, and only the clip keeps it in.
        sheet.cut(disc(-16 + column * 8 + (row % 2) * 4, -4 - row * 7.5, 4.3),
                  chance.of(light.papers), 0.6);
      }
    }
  }
  sheet.cut(box(-15, -58, 30, 9), chance.of(light.papers), 1.5);
  sheet.cut(box(-11, -30, 22, 13), light.pale, 1);
  sheet.print(box(-7, -26, 14, 1.6) + box(-5, -22, 10, 1.6), light.dark);
}

void paintTrain(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string paint = chance.of(light.papers);
  sheet.cut(box(4, -48, 26, 36), paint, 2);
  sheet.cut(box(0, -53, 33, 6), light.dark, 1.5);
  sheet.print(box(10, -42, 13, 12), light.sky);
  sheet.cut(box(-28, -32, 34, 20), chance.of(light.papers), 2);
  sheet.cut(polygon({{-24, -48}, {-10, -48}, {-14, -32}, {-20, -32}}), light.dark, 1);
  for (int i = 0; i < 2; ++i)
    sheet.cut(disc(-18 - i * 9, -56 - i * 9, 5 + i * 1.5), light.pale, 0.8);
  for (double x : {-20.0, -4.0, 18.0}) {
    // The wheel under the cab, at x 18, is the larger one.
    sheet.cut(disc(x, -8, x > 0 ? 9 : 7), light.dark, 1);
    sheet.print(disc(x, -8, x > 0 ? 4.5 : 3), light.papers[1]);
  }
}

void paintDoll(Sheet& sheet, Chance& chance, const Light& light) {
  for (int i = 0; i < 2; ++i) {
    // The frame ends with each round, so the small doll isn't placed within the frame of the large
    // one. Laid second, it stands in front.
    const auto frame = sheet.at(i ? 17 : -11, 0, i ? 0.66 : 1);
    const std::string dress = chance.of(light.papers);
    sheet.cut("M-14 0Q-24 -26 -12 -38Q-13 -60 0 -62Q13 -60 12 -38Q24 -26 14 0Z", dress, 2);
    sheet.cut(disc(0, -46, 9.5), light.pale, 0.6);
    sheet.print("M-9 -48Q0 -60 9 -48Q0 -53 -9 -48Z" + disc(-3.4, -45, 1.2) + disc(3.4, -45, 1.2),
                light.dark);
    sheet.print(oval(0, -41, 2.2, 1.2), light.papers[0]);
    sheet.cut(star(0, -18, 11, 5, 7), chance.of(light.papers), 0.8);
    sheet.print(disc(0, -18, 3.4), light.lamp);
  }
}

void paintBottledShip(Sheet& sheet, Chance& chance, const Light& light) {  // in a bottle
  const std::string glass = "M-36 -34H16Q22 -34 24 -27H34V-13H24Q22 -6 16 -6H-36Z";
  sheet.cut(box(-28, -7, 7, 7) + box(8, -7, 7, 7), light.dark, 1);
  sheet.cut(glass, mix(light.sky, light.pale, 0.5), 2);
  {
    // The sea runs from -40 to 30, past the glass on the left, and is cut off there. The cork and
    // the stars outside need the clip to have ended.
    const auto edge = sheet.within(glass);
    sheet.print(waves(-40, -14, 30, 0, 12, 2.5), light.sea);
    sheet.cut("M-24 -16H6L1 -10H-20Z", chance.of(light.papers), 0.8);
    for (int i = 0; i < 3; ++i)
      sheet.cut("M" + digits(-20 + i * 9) + " -17V-30Q" + digits(-10 + i * 9) + " -24 " +
                    digits(-12 + i * 9) + " -17Z",
                i == 1 ? chance.of(light.papers) : light.pale, 0.8);
  }
  // Needs a light with at least five papers.
  sheet.cut(box(33, -26, 7, 12), light.papers[4], 1);
  for (int i = 0; i < 3; ++i)
    sheet.cut(star(-22 + i * 20, -52 + (i % 2) * 6, 8, 3.5, 5), chance.of(light.papers), 1);
}

void paintOwl(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string coat = chance.of(light.papers);
  sheet.cut("M-22 -6V-50L-16 -60L-8 -54H8L16 -60L22 -50V-6Q0 6 -22 -6Z", coat, 2.5);
  for (int row = 0; row < 3; ++row) {
    // Rows of 4, 3 and 4 feathers; the odd row shifts by 4, so its feathers sit over the gaps.
    for (int i = 0; i < 4 - row % 2; ++i)
      sheet.cut(dome(-12 + i * 8 + (row % 2) * 4, -8 - row * 7, 4, 6),
                row % 2 ? light.pale : mix(coat, light.dark, 0.3), 0.4);
  }
  for (int side : {-1, 1}) {
    sheet.cut(disc(side * 9, -42, 9), light.pale, 0.8);
    sheet.print(disc(side * 9, -42, 4.6), light.dark);
    // 180 points straight down; taking off side * 8 leans each wing 8 degrees outwards.
    sheet.cut(leaf(side * 21, -34, 28, 6, 180 - side * 8), mix(coat, light.dark, 0.4), 1);
  }
  sheet.cut(polygon({{-4, -37}, {4, -37}, {0, -29}}), light.papers[1], 0.8);
}

// Fills a box from (0, 0) with one kind of mark. Marks may stick out over its edges, so the caller
// clips.
void paintWallpaper(Sheet& sheet, Chance& chance, const Light& light, double width, double height) {
  const std::string ground = mix(chance.of(light.papers), chance.oneIn(2) ? light.dark : light.pale,
                                 chance.between(0.35, 0.65));
  const std::string mark = mix(ground, light.pale, 0.35);
  const int kind = chance.upTo(4);
  sheet.print(box(0, 0, width, height), ground);
  std::string pattern;
  for (double y = 6; y < height; y += 14) {
    // Every other row starts 7 further right, half the distance between marks: y = 6 gives x = 6,
    // y = 20 gives x = 13.
    for (double x = 6 + (int(y / 14) % 2) * 7; x < width; x += 14) {
      if (kind == 0) pattern += disc(x, y, 2);
      if (kind == 1) pattern += star(x, y, 4, 1.6, 4);
      if (kind == 2) pattern += leaf(x, y + 4, 9, 2.4, 20);
      if (kind == 3) pattern += polygon({{x, y - 4}, {x + 3, y}, {x, y + 4}, {x - 3, y}});
      // A stripe runs the full height, so the first row alone draws it.
      if (kind == 4 && y < 14) pattern += box(x - 2, 0, 4, height);
    }
  }
  // Printed as one path, so marks that overlap don't grow denser.
  sheet.print(pattern, mark, 0.7);
  // The shelf above throws a shade.
  sheet.print(box(0, 0, width, 5) + box(0, 0, 5, height), light.dark, 0.3);
}

}  // namespace

/// A cabinet full of keepsakes.
void paintShelves(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  // Books are listed twice and so turn up more often. Their two entries are further apart than
  // next can step, which keeps them from following each other.
  static const std::vector<Thing*> THINGS = {
      paintBooks, paintVase, paintCat,  paintTeapot, paintClock, paintBooks,      paintCactus,
      paintGlobe, paintJar,  paintDoll, paintTrain,  paintOwl,   paintBottledShip};
  // One board lies above the first row and one below each row. The last ends exactly at the edge:
  // SHELF_ROWS * PITCH + BOARD = SIDE.
  constexpr double BOARD = 7, PITCH = (Sheet::SIDE - BOARD) / SHELF_ROWS, WIDTH = 74;
  const std::string wood = mix(light.path, light.dark, 0.3);
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), wood);
  int next = chance.upTo(int(THINGS.size()) - 1);
  for (int row = 0; row < SHELF_ROWS; ++row) {
    const double top = BOARD + row * PITCH, height = PITCH - BOARD;
    double x = BOARD;
    // The 1 absorbs rounding, so that no sliver of a compartment follows the last one.
    while (x < Sheet::SIDE - BOARD - 1) {
      const double room = Sheet::SIDE - BOARD - x;
      const int things = std::min(1 + chance.upTo(2), std::max(1, int(room / WIDTH)));
      // A rest too narrow for another thing goes to this compartment. With 200 left, two things
      // need 148 and the rest of 52 is below 74, so it gets all 200. One thing would leave 126 and
      // keep its 74.
      const double width = room - things * WIDTH < WIDTH ? room : things * WIDTH;
      {
        const auto frame = sheet.at(x, top);
        const auto edge = sheet.within(box(0, 0, width, height));
        paintWallpaper(sheet, chance, light, width, height);
        for (int i = 0; i < things; ++i) {
          const auto place = sheet.at(width * (i + 0.5) / things, height, 0.93);
          // In a picture with a named cast, two of three turns go to the cast.
          if (cast.isNamed() && (next + i) % 3) {
            // Told where it stands on the sheet, the cast puts no two of a kind side by side.
            const Point foot{x + width * (i + 0.5) / things, top + height};
            // Takes the position back out again: what is painted at foot on the sheet lands at (0,
            // -32) of this place, about 30 points above the shelf.
            const auto back = sheet.at(-foot.x, -foot.y - 32);
            cast.paintOther(foot, 34);
          } else {
            THINGS[next](sheet, chance, light);
          }
          // Goes on by one or two, also after a turn of the cast, so no entry comes twice in a
          // row.
          next = (next + 1 + chance.upTo(1)) % int(THINGS.size());
        }
      }
      x += width + BOARD;
    }
    // Drawn outside the frames, in sheet coordinates. The next row's wallpaper covers the shade
    // this board throws down, and paints a strip of its own instead.
    sheet.cut(box(0, top + height, Sheet::SIDE, BOARD), wood, 2);
    sheet.print(box(0, top + height, Sheet::SIDE, 1.4), light.pale, 0.4);
  }
}

}  // namespace scenes

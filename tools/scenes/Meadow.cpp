/*
 * Covers the sheet with grass and sets insects, snails, caterpillars, blooms and sprigs on
 * scattered spots. paintMeadow opens a frame for a spot, scaled so that a drawing with a reach of
 * 46 about (0, 0) fits its radius, and then calls one painter. The painters in its table share one
 * signature and work from the lowest layer to the highest, so the order of their cuts matters.
 * Winged ones draw a single side and leave the other to paintFolded.
 */
#include <cmath>

#include "tools/scenes/Scatter.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

/// Everything is seen from above and drawn about (0, 0), some 46 points in radius.
constexpr double WING_REACH = 46;

/// Both wings of a pair are cut from the same folded sheet.
template <typename Wing>
void paintFolded(Sheet& sheet, Wing wing) {
  // The wing is drawn twice, once mirrored. Anything random must be chosen before the call, or the
  // two sides would differ.
  for (const double side : {-1.0, 1.0}) {
    const auto frame = sheet.at(0, 0, 1, 0, side);
    wing();
  }
}

// `top` is where they leave the head; the tips end 15 above it.
void paintFeelers(Sheet& sheet, const Light& light, double top) {
  sheet.print(ribbon({{-1, top}, {-5, top - 9}, {-12, top - 15}}, 1.3) + disc(-12, top - 15, 1.9) +
                  ribbon({{1, top}, {5, top - 9}, {12, top - 15}}, 1.3) + disc(12, top - 15, 1.9),
              light.dark);
}

void paintButterfly(Sheet& sheet, Chance& chance, const Light& light) {
  // Right wings only, starting next to the body at x = 1. Any upper one can meet any lower one, so
  // they should all join there. The bounds of upper and lower below depend on the three entries.
  static const std::string UPPER[] = {
      "M1 -4Q12 -42 38 -38Q48 -30 40 -10Q26 4 1 2Z",
      "M1 -4Q6 -34 26 -44Q46 -42 42 -22L30 -14L38 -4Q20 4 1 2Z",
      "M1 -4Q20 -30 44 -28Q46 -14 32 -2Q16 6 1 2Z",
  };
  static const std::string LOWER[] = {
      "M1 0Q26 2 32 16Q30 34 16 32Q4 24 1 6Z",
      "M1 0Q24 4 28 18Q26 28 20 28L23 44L14 30Q4 22 1 6Z",
      "M1 0Q30 0 34 12L27 18L29 27L18 27L14 35Q4 22 1 6Z",
  };
  const int upper = chance.upTo(2), lower = chance.upTo(2), pattern = chance.upTo(3);
  const std::string wing = chance.of(light.papers), edge = chance.of(light.papers),
                    mark = chance.oneIn(2) ? light.pale : chance.of(light.papers);
  paintFolded(sheet, [&] {
    sheet.cut(LOWER[lower], edge, 2.5);
    sheet.print(disc(17, 17, 6), mark);
    sheet.print(disc(17, 17, 3), light.dark);
    sheet.cut(UPPER[upper], wing, 2.5);
    // Holds the pattern inside the upper wing until the lambda ends; the spots of the lower wing
    // are printed before it.
    const auto edges = sheet.within(UPPER[upper]);
    if (pattern == 0) {
      for (int i = 0; i < 4; ++i) sheet.print(disc(14 + i * 6, -11 - i * 5, 2 + i * 0.8), mark);
    } else if (pattern == 1) {
      // Four streaks fan out from 30 to 81 degrees and shorten from 33 to 24.
      for (int i = 0; i < 4; ++i) sheet.print(leaf(4, -5, 33 - i * 3, 2.6, 30 + i * 17), mark);
    } else if (pattern == 2) {
      sheet.print(disc(26, -22, 8.5), light.dark);
      sheet.print(disc(26, -22, 6), mark);
      sheet.print(disc(26, -22, 2.8), edge);
    } else {
      sheet.print(
          ribbon({{10, -22}, {20, -12}, {24, -2}}, 4) + ribbon({{20, -33}, {32, -20}, {36, -8}}, 4),
          mark);
    }
  });
  // Cut after the wings, so that the body covers the seam where they meet.
  sheet.cut(oval(0, 2, 3.2, 17) + disc(0, -14, 3.6), light.dark, 1.5);
  paintFeelers(sheet, light, -16);
}

void paintDragonfly(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string body = chance.of(light.papers), glass = mix(light.sky, light.pale, 0.6);
  paintFolded(sheet, [&] {
    sheet.cut(leaf(2, -10, 42, 7, 72), glass, 2);
    sheet.cut(leaf(2, -5, 39, 7, 104), mix(glass, body, 0.3), 2);
    sheet.print(leaf(8, -12, 28, 1.4, 72) + leaf(8, -4, 26, 1.4, 104), light.dark, 0.5);
  });
  // The segments are 8.8 long but only 7 apart, so they overlap into one tail, which narrows from
  // 3.4 to 2.2. The head comes later and covers its upper end.
  for (int i = 0; i < 7; ++i)
    sheet.cut(oval(0, -4 + i * 7, 3.4 - i * 0.2, 4.4), i % 2 ? body : light.dark, 0.8);
  sheet.cut(disc(0, -14, 7), body, 1.5);
  sheet.cut(disc(-4.5, -21, 4.4) + disc(4.5, -21, 4.4), light.lamp, 1);
}

void paintBeetle(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string shell = chance.of(light.papers);
  const bool striped = chance.oneIn(2);
  // Three pairs of legs. They come before the shell, which hides where they start at x = 0.
  for (int i = -1; i <= 1; ++i) {
    sheet.cut(ribbon({{0, i * 13.0}, {26, i * 15.0 - 4}, {37, i * 20.0 + 6}}, 3.4) +
                  ribbon({{0, i * 13.0}, {-26, i * 15.0 - 4}, {-37, i * 20.0 + 6}}, 3.4),
              light.dark, 1);
  }
  sheet.cut(disc(0, -25, 12), light.dark, 2);
  sheet.print(disc(-6, -30, 2.6) + disc(6, -30, 2.6), light.pale);
  paintFeelers(sheet, light, -35);
  sheet.cut(oval(0, 5, 25, 30), shell, 3);
  // The stripes are 52 wide and the shell 50 at its widest, so they rely on this to end at its
  // curve. The line down the back also runs 1 past both ends.
  const auto edge = sheet.within(oval(0, 5, 25, 30));
  if (striped) {
    for (int i = -2; i <= 2; ++i) sheet.print(box(-26, i * 12 + 2, 52, 5), light.dark);
  } else {
    for (const double side : {-1.0, 1.0})
      sheet.print(disc(side * 11, -9, 5) + disc(side * 15, 7, 5.5) + disc(side * 8, 21, 4.5),
                  light.dark);
  }
  sheet.print(box(-0.9, -26, 1.8, 62), light.dark);
}

void paintBee(Sheet& sheet, Chance& chance, const Light& light) {
  paintFolded(sheet, [&] {
    sheet.cut(leaf(5, -8, 37, 13, 62), mix(light.sky, light.pale, 0.7), 2);
    sheet.cut(leaf(5, -2, 28, 10, 98), mix(light.sky, light.pale, 0.5), 2);
  });
  const std::string fur = chance.oneIn(3) ? light.papers[0] : light.lamp;
  sheet.cut(oval(0, 8, 17, 27), fur, 3);
  const auto edge = sheet.within(oval(0, 8, 17, 27));
  // Stripes 6 high with gaps of 6, from -8 to 34. They are wider than the body and trimmed by
  // `edge`.
  for (int i = 0; i < 4; ++i) sheet.print(box(-18, -8 + i * 12, 36, 6), light.dark);
  sheet.cut(disc(0, -19, 10), light.dark, 1);
}

void paintSnail(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string shell = chance.of(light.papers), other = chance.of(light.papers);
  sheet.cut(ribbon({{-40, 24}, {-8, 27}, {24, 24}, {36, 8}}, 13) + disc(36, 6, 7), light.path, 2);
  sheet.cut(ribbon({{36, 4}, {34, -8}, {30, -17}}, 2.4) +
                ribbon({{39, 4}, {43, -6}, {46, -13}}, 2.4) + disc(30, -18, 3) + disc(46, -14, 3),
            light.path, 1);
  // Discs with radii from 27 down to 4.6, each 2 further left and down, look like a coil because
  // they aren't concentric. The first has the largest last argument, 3 against 1.
  for (int i = 0; i < 5; ++i)
    sheet.cut(disc(-6 - i * 2.0, 2 + i * 2.0, 27 - i * 5.6), i % 2 ? other : shell, i ? 1 : 3);
}

void paintCaterpillar(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string first = chance.of(light.papers), second = chance.of(light.leaves);
  // Segments 12 apart with a radius of 10.5 overlap, and the sine bends the row.
  for (int i = 0; i < 7; ++i) {
    const double x = -36 + i * 12, y = 10 * std::sin(i * 1.1);
    sheet.cut(box(x - 5, y + 8, 3, 8) + box(x + 3, y + 8, 3, 8), light.dark, 0.6);
    sheet.cut(disc(x, y, 10.5), i % 2 ? first : second, 1.5);
    sheet.print(disc(x, y - 3, 2.4), light.pale);
  }
  // The last segment lies at about (36, 3), so the eyes have to move if the count, the step or the
  // wave changes.
  sheet.print(disc(33, 1, 2.4) + disc(40, 2, 2.4), light.dark);
}

void paintBloom(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string outer = chance.of(light.papers), inner = chance.of(light.papers);
  // Kind 0 has narrow outer petals, kind 1 narrow inner ones and kind 2 pale inner ones.
  const int petals = 5 + chance.upTo(4), kind = chance.upTo(2);
  std::string back, front;
  for (int i = 0; i < petals; ++i) {
    const double turn = 360.0 * i / petals;
    back += leaf(0, 0, 44, kind == 0 ? 9 : 16, turn);
    // Turned by half a step, so that the inner petals lie between the outer ones.
    front += leaf(0, 0, 28, kind == 1 ? 5 : 9, turn + 180.0 / petals);
  }
  sheet.cut(back, outer, 3);
  sheet.cut(front, kind == 2 ? light.pale : inner, 1.5);
  sheet.cut(disc(0, 0, 10), light.lamp, 1.5);
  for (int i = 0; i < 8; ++i) {
    // 0.785 is about an eighth of a full turn in radians; the dots stay inside the disc of 10.
    const double angle = i * 0.785;
    sheet.print(disc(6.4 * std::cos(angle), 6.4 * std::sin(angle), 1.5), light.dark);
  }
}

void paintMeadowSprig(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string green = chance.of(light.leaves);
  switch (chance.upTo(2)) {
    case 0:  // clover
      for (int i = 0; i < 3; ++i) {
        const auto frame = sheet.at(0, 0, 1, 120 * i);
        sheet.cut(disc(0, -21, 20), green, 3);
        sheet.print(leaf(0, -6, 26, 4, 0), light.pale, 0.4);
      }
      break;
    case 1:  // berries
      // 1.257 is about a fifth of a turn. Neighbours are some 23.5 apart with radii of 15, so the
      // berries touch and leave no hole between them.
      for (int i = 0; i < 5; ++i)
        sheet.cut(disc(20 * std::cos(i * 1.257), 20 * std::sin(i * 1.257), 15),
                  i ? chance.of(light.papers) : light.pale, 3);
      break;
    default:
      sheet.cut(leaf(0, 42, 84, 26, 0), green, 4);
      sheet.print(box(-1.4, -34, 2.8, 72), light.pale, 0.5);
  }
}

/// Leaf over leaf, each corner of the meadow in its own green.
void paintGrass(Sheet& sheet, Chance& chance, const Light& light) {
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), mix(light.leaves[0], light.dark, 0.4));
  for (int i = 0; i < 420; ++i) {
    const double x = chance.between(-20, 596), y = chance.between(-20, 596);
    // Slanting bands: (300, 210) gives 2 + 1 = 3. Near the upper left corner the sum can be as low
    // as -0.23, which int() turns into 0, so the index isn't negative.
    const int shade = int(x / 150 + y / 210) % 4;
    const std::string green =
        mix(light.leaves[chance.oneIn(3) ? chance.upTo(3) : shade], light.dark, 0.25);
    // Slow waves let neighbours lean alike, and up to 25 degrees either way keep them from lining
    // up.
    const double turn = 40 * std::sin(x / 90) + 50 * std::cos(y / 70) + chance.between(-25, 25);
    sheet.cut(leaf(x, y, chance.between(44, 84), chance.between(7, 15), turn), green, 2);
  }
}

}  // namespace

/// What flies and creeps among the flowers.
void paintMeadow(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  constexpr double LARGEST = 60, SMALLEST = 8, SPRIG = 15;
  // Taken in turn from a random start. Entries that appear more than once come more often: the
  // butterfly has four of the twelve, the bloom three.
  static constexpr auto THINGS = {paintButterfly, paintBloom,     paintBeetle,      paintButterfly,
                                  paintDragonfly, paintBloom,     paintButterfly,   paintSnail,
                                  paintBloom,     paintButterfly, paintCaterpillar, paintBee};
  paintGrass(sheet, chance, light);
  int next = chance.upTo(int(THINGS.size()) - 1);
  for (const Spot& spot : scatter(chance, LARGEST, SMALLEST)) {
    const auto frame = sheet.at(spot.x, spot.y, spot.radius / WING_REACH, chance.between(-50, 50));
    if (spot.radius < SPRIG) {
      paintMeadowSprig(sheet, chance, light);
    } else if (cast.isNamed() && next % 2) {
      ++next;
      cast.paintOther({0, 0}, WING_REACH);
    } else {
      std::data(THINGS)[next++ % THINGS.size()](sheet, chance, light);
    }
  }
}

}  // namespace scenes

/*
 * Cuts a ground somewhat larger than the sheet into beds, then fills them one after another with a
 * planting or one of the cast. A planting is a function that gets the bed's rectangle, and most of
 * them set their plants in rows through inRows. paintGarden clips plantings to the bed's curved
 * outline, so they may run over its sides. Within a planting, what lies lower is painted first.
 * The plantings take some colours by fixed index, so there must be at least four leaves and seven
 * papers.
 */
#include <cmath>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

struct Bed {
  double x, y, width, height;
};

/// Calls `plant` at places in rows, a little out of line.
template <typename Plant>
void inRows(Chance& chance, const Bed& bed, double distance, Plant plant) {
  // Rounding down makes the gaps at least `distance` wide where the bed allows it: a width of 100
  // at 22 gives 4 columns, 25 apart, the first at 12.5. A bed narrower than `distance` still gets
  // one plant, in its middle, and the divisions below never meet a zero.
  const int columns = std::max(1, int(bed.width / distance)),
            rows = std::max(1, int(bed.height / distance));
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      plant(bed.x + (column + 0.5) * bed.width / columns + chance.between(-1.5, 1.5),
            bed.y + (row + 0.5) * bed.height / rows + chance.between(-1.5, 1.5));
    }
  }
}

/// All seen from above.
void paintCabbages(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  // Drawn once for the whole bed, so that it looks sown with at most three sorts; each cabbage
  // then picks one of them.
  const std::vector<std::string> kinds = {chance.of(light.leaves), chance.of(light.leaves),
                                          mix(chance.of(light.papers), light.leaves[1], 0.45)};
  const std::string heart = mix(chance.of(light.papers), light.pale, 0.4);
  inRows(chance, bed, 22, [&](double x, double y) {
    const std::string& outer = chance.of(kinds);
    // Heads are 21 wide and planted at least 22 apart in most beds, so they touch only where the
    // shifts bring them together.
    sheet.cut(star(x, y, 10.5, 8, 8, chance.between(0, 40)), outer, 1.5);
    sheet.print(star(x, y, 7, 5, 7, chance.between(0, 40)), mix(outer, heart, 0.5));
    sheet.print(disc(x, y, 3), chance.oneIn(3) ? light.lamp : heart);
  });
}

void paintFlowers(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  const std::vector<std::string> petals = {chance.of(light.papers), chance.of(light.papers)};
  const std::string heart = chance.of(light.papers);
  // The number of petals belongs to the bed, not to the flower, so that all of them look like one
  // species.
  const int count = 5 + chance.upTo(3);
  inRows(chance, bed, 17, [&](double x, double y) {
    const double turn = chance.between(0, 360);
    // The two leaves point in opposite directions, 180 degrees apart, and turn along with the
    // flower.
    sheet.cut(leaf(x, y, 11, 3, turn + 20) + leaf(x, y, 11, 3, turn + 200), chance.of(light.leaves),
              1);
    std::string flower;
    // The petals are joined into one path, so that they are cut as a single piece of one colour.
    // The division is in doubles: seven petals stand 51.43 degrees apart and close the circle
    // evenly.
    for (int i = 0; i < count; ++i) flower += leaf(x, y, 8, 3.4, turn + 360.0 * i / count);
    sheet.cut(flower, chance.of(petals), 1);
    sheet.print(disc(x, y, 2.2), heart);
  });
}

void paintCarrots(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  // In a bed 100 high the rows lie at 9, 26, 43, 60 and 77; the next, at 94, would be too close to
  // the side.
  for (double y = bed.y + 9; y < bed.y + bed.height - 6; y += 17) {
    // One colour a row, so that each row reads as one sowing.
    const std::string root = chance.of(light.papers);
    sheet.print(box(bed.x + 2, y - 4, bed.width - 4, 8), light.dark, 0.18);
    for (double x = bed.x + 8; x < bed.x + bed.width - 5; x += 11) {
      const double turn = chance.between(-25, 25);
      for (int i = -1; i <= 1; ++i)
        sheet.cut(leaf(x, y, 10, 2, turn + 38 * i), chance.of(light.leaves), 0.7);
      // Comes after the leaves, so that the root covers the point where they meet.
      sheet.cut(disc(x, y + 1, 3), root, 0.7);
    }
  }
}

void paintPumpkins(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  // The vine runs from corner to corner and is painted first, so that leaves and pumpkins lie on
  // top of it.
  sheet.print(ribbon({{bed.x + 3, bed.y + 6},
                      {bed.x + bed.width * 0.4, bed.y + bed.height * 0.6},
                      {bed.x + bed.width - 4, bed.y + bed.height - 6}},
                     2),
              light.leaves[1]);
  inRows(chance, bed, 31, [&](double x, double y) {
    for (int i = 0; i < 3; ++i)
      sheet.cut(star(x, y, 17, 11, 5, chance.between(0, 72)), chance.of(light.leaves), 1);
    const double size = chance.between(7, 11);
    const std::string skin = chance.of(light.papers);
    sheet.cut(disc(x, y, size), skin, 2);
    // The ribs are as long as the radius, so they end at the pumpkin's rim whatever its size.
    for (int i = 0; i < 8; ++i) sheet.print(leaf(x, y, size, 1, 45 * i), light.dark, 0.3);
    sheet.print(box(x - 1.5, y - 1.5, 3, 3), light.leaves[0]);
  });
}

void paintPond(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  std::vector<Point> shore;
  for (int i = 0; i < 9; ++i) {
    // Nine steps of 0.698 are 40 degrees each and go once around. A reach of at most 0.5 keeps
    // these points inside the bed, also when it is much wider than high.
    const double angle = i * 0.698, reach = chance.between(0.4, 0.5);
    shore.push_back({bed.x + bed.width * (0.5 + reach * std::cos(angle)),
                     bed.y + bed.height * (0.5 + reach * std::sin(angle))});
  }
  sheet.cut(blob(shore), mix(light.path, light.dark, 0.2), 0);
  // From here on, everything is clipped to the shore until the function ends. That is why the
  // water can be painted as a plain rectangle, and why fish and leaves at the rim don't lie on
  // land.
  const auto edge = sheet.within(blob(shore));
  sheet.print(box(bed.x, bed.y, bed.width, bed.height), light.dark, 0.4);
  sheet.print(waves(bed.x + 3, bed.y + 4, bed.x + bed.width, bed.y + bed.height, 200, 0),
              light.sea);
  inRows(chance, bed, 26, [&](double x, double y) {
    if (chance.oneIn(3)) {  // a fish
      // This frame ends with the branch. The fish is drawn around the origin, while the leaves in
      // the other branch use places on the sheet.
      const auto frame = sheet.at(x, y, 1, chance.between(0, 360));
      sheet.cut("M-9 0Q0 -6 7 0L12 -4V4L7 0Q0 6 -9 0Z", chance.of(light.papers), 0.8);
    } else {
      // A water lily's leaf: from the middle out to the rim, the long way round by the large arc,
      // and back, which leaves a narrow notch on the right.
      sheet.cut("M" + digits(x) + " " + digits(y) + "l8 -3a8.5 8.5 0 1 0 0 6Z",
                chance.of(light.leaves), 1);
      if (chance.oneIn(2)) sheet.cut(star(x - 1, y, 5, 2.4, 7), chance.of(light.papers), 0.8);
    }
  });
}

void paintHouseOfGlass(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  sheet.cut(box(bed.x + 4, bed.y + 4, bed.width - 8, bed.height - 8), light.pale, 4);
  const double middle = bed.y + bed.height / 2;
  // Panes are 14 wide and 16 apart, so 2 points of the pale frame show between them. The condition
  // keeps a pane from starting where it wouldn't fit.
  for (double x = bed.x + 7; x + 14 < bed.x + bed.width - 4; x += 16) {
    for (double y : {bed.y + 7, middle + 1.5}) {
      // In a bed 100 high the panes reach from 7 to 48.5 and from 51.5 to 93, which leaves a ridge
      // of 3 in the middle and equal margins outside.
      sheet.print(box(x, y, 14, bed.height / 2 - 8.5),
                  mix(light.sky, light.pale, chance.between(0.1, 0.5)));
      sheet.print(disc(x + 7, y + 8, 4.5), chance.of(light.leaves), 0.5);
      sheet.print(disc(x + 7, y + bed.height / 2 - 17, 3.5), chance.of(light.papers), 0.5);
    }
  }
}

void paintTeaTable(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  // In a square bed of 100 the table's radius is 26 and the chairs end 40 from the middle, so
  // everything fits into the half side of 50.
  const double x = bed.x + bed.width / 2, y = bed.y + bed.height / 2,
               size = std::min(bed.width, bed.height) * 0.26;
  for (double stripe = bed.y + 2; stripe < bed.y + bed.height - 6; stripe += 14) {
    sheet.print(box(bed.x + 1, stripe, bed.width - 2, 7), light.leaves[2], 0.5);
  }
  for (int i = 0; i < 4; ++i) {  // chairs
    // The frame is turned around the table's middle, so one chair drawn straight above it serves
    // for all four. The 45 degrees put the chairs towards the corners, where a bed has the most
    // room.
    const auto frame = sheet.at(x, y, 1, 90 * i + 45);
    sheet.cut(box(-6, -size - 13, 12, 11), light.papers[6], 2);
    sheet.cut(box(-6, -size - 14, 12, 3), light.pale, 1);
  }
  sheet.cut(disc(x, y, size), light.pale, 4);
  sheet.print(star(x, y, size * 0.9, size * 0.6, 12), chance.of(light.papers));
  for (int i = 0; i < 4; ++i) {
    // The same directions as those of the chairs, in radians: 0.78 is about 45 degrees and 1.57
    // about 90. So there is a plate in front of each chair.
    const double angle = i * 1.57 + 0.78;
    const double px = x + size * 0.62 * std::cos(angle), py = y + size * 0.62 * std::sin(angle);
    sheet.cut(disc(px, py, 4.6), light.pale, 1);
    sheet.print(disc(px, py, 2.8), chance.of(light.papers));
  }
  sheet.cut(disc(x, y, 4.5), chance.of(light.papers), 1.5);
}

void paintTrees(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  const std::string fruit = chance.of(light.papers);
  inRows(chance, bed, 38, [&](double x, double y) {
    const std::string leaves = chance.of(light.leaves);
    // Crowns are 36 wide, just under the distance of 38, so neighbours almost close into a roof of
    // leaves.
    sheet.cut(star(x, y, 18, 14.5, 9, chance.between(0, 40)), leaves, 4);
    sheet.print(star(x - 2, y - 2, 12, 9, 8, chance.between(0, 40)), mix(leaves, light.pale, 0.18));
    for (int i = 0; i < 7; ++i) {
      // Even in a corner of this square a fruit's middle is 15.6 from the trunk, and with its
      // radius of 2.2 it stays within the crown's 18.
      sheet.cut(disc(x + chance.between(-11, 11), y + chance.between(-11, 11), 2.2), fruit, 0.7);
    }
  });
}

void paintHives(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  inRows(chance, bed, 30, [&](double x, double y) {
    const std::string wall = chance.of(light.papers);
    sheet.cut(box(x - 9, y - 8, 18, 16), wall, 3);
    sheet.print(box(x - 9, y - 1, 18, 1.4) + box(x - 4, y + 4, 8, 2), light.dark);
    sheet.print(box(x - 9, y - 8, 18, 2.4), light.pale);
    for (int i = 0; i < 2; ++i) {
      // The hive ends 8 below its middle and its entrance is on that side, so the bees hover just
      // in front of it.
      const double bx = x + chance.between(-15, 15), by = y + chance.between(9, 15);
      sheet.print(oval(bx, by, 2, 1.4), light.lamp);
      sheet.print(oval(bx - 1, by - 2, 1.5, 1), light.pale);
    }
  });
}

void paintWashing(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  // Lines are 36 apart and the longest cloth hangs down 18, so it stays clear of the next line.
  for (double row = bed.y + 16; row < bed.y + bed.height - 12; row += 36) {
    sheet.cut(disc(bed.x + 7, row, 3.4) + disc(bed.x + bed.width - 7, row, 3.4), light.pale, 2.5);
    sheet.print(box(bed.x + 7, row - 0.6, bed.width - 14, 1.2), light.dark);
    // A shirt's sleeve reaches to x + 15. Stopping 22 before the side keeps it left of the post,
    // which stands 7 from there.
    for (double x = bed.x + 14; x < bed.x + bed.width - 22; x += 15) {
      const std::string cloth = chance.of(light.papers);
      if (chance.oneIn(2)) {  // a shirt
        // The corners go once around, from the left shoulder over the right sleeve and the hem to
        // the left sleeve. The shirt is 19 wide at steps of 15, so sleeves overlap their
        // neighbours.
        sheet.cut(polygon({{x - 2, row},
                           {x + 13, row},
                           {x + 15, row + 7},
                           {x + 10, row + 6},
                           {x + 10, row + 16},
                           {x + 1, row + 16},
                           {x + 1, row + 6},
                           {x - 4, row + 7}}),
                  cloth, 2);
      } else {
        const double length = chance.between(10, 18);
        sheet.cut(box(x, row, 12, length), cloth, 2);
        sheet.print(box(x, row + length - 5, 12, 2), light.pale);
      }
    }
  }
}

void paintScarecrow(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  // The straw is placed on the sheet itself, so it has to be done before the frame below moves the
  // origin to the bed's middle.
  inRows(chance, bed, 12, [&](double x, double y) {
    sheet.cut(leaf(x, y + 5, 13, 2.6, chance.between(-20, 20)),
              mix(light.lamp, chance.of(light.leaves), 0.35), 0.7);
  });
  const auto frame =
      sheet.at(bed.x + bed.width / 2, bed.y + bed.height / 2, 1, chance.between(-20, 20));
  const std::string coat = chance.of(light.papers);
  // The pole is 60 long and the coat 48 wide, so the ends stick out of the sleeves. In a narrow
  // bed the outline cuts them off.
  sheet.cut(box(-30, -3, 60, 4), mix(light.path, light.dark, 0.5), 2);
  sheet.cut(
      polygon({{-24, -7}, {24, -7}, {24, 5}, {12, 5}, {14, 26}, {-14, 26}, {-12, 5}, {-24, 5}}),
      coat, 3);
  sheet.print(disc(0, 4, 1.8) + disc(0, 11, 1.8) + disc(0, 18, 1.8), light.pale);
  // Seen from above, the brim hides the head; the smaller disc on it is the crown of the hat.
  sheet.cut(disc(0, -12, 15), mix(light.lamp, light.path, 0.5), 3);
  sheet.cut(disc(0, -13, 8), chance.of(light.papers), 1.5);
}

/// It sleeps where the grass is warmest.
void paintCatOnLawn(Sheet& sheet, Chance& chance, const Light& light, const Bed& bed) {
  // Stripes of 9 at steps of 18 leave every other strip of the ground bare, like mown grass.
  for (double x = bed.x; x < bed.x + bed.width; x += 18)
    sheet.print(box(x, bed.y, 9, bed.height), light.leaves[3], 0.4);
  inRows(chance, bed, 24, [&](double x, double y) {
    sheet.cut(star(x, y, 4.6, 2.4, 8), light.pale, 0.7);
    sheet.print(disc(x, y, 1.6), light.lamp);
  });
  // Mixed once, because tail, body and head have to match.
  const std::string fur = mix(chance.of(light.papers), light.dark, chance.between(0, 0.5));
  const auto frame =
      sheet.at(bed.x + bed.width / 2, bed.y + bed.height / 2, 1.1, chance.between(0, 360));
  sheet.cut(oval(0, 0, 25, 19), chance.of(light.papers), 2.5);  // on a cushion
  // The tail comes before the body, which hides its root, and the head comes last, as it rests on
  // the body.
  sheet.cut(ribbon({{12, 5}, {2, 15}, {-13, 11}, {-17, 0}}, 5.5), fur, 1.5);
  sheet.cut(oval(2, 0, 16, 11.5), fur, 2);
  for (int i = 0; i < 3; ++i) sheet.print(box(i * 5.0, -10, 2, 8), light.dark, 0.4);
  sheet.cut(disc(-9, -5, 7.5) + polygon({{-15, -7}, {-16, -16}, {-9, -11}}) +
                polygon({{-9, -11}, {-3, -15}, {-3, -7}}),
            fur, 1.5);
}

/// Beds are dug by hand, so their sides are never quite straight.
std::string edgeOf(Chance& chance, const Bed& bed) {
  const double right = bed.x + bed.width, bottom = bed.y + bed.height;
  // Positive values push a side outwards. A curve moves only half as far as its control point, so
  // a side swells by up to 2.5 or sinks by up to 3.5. Two swollen neighbours still leave 7 of the
  // 12 points of path.
  const auto bulge = [&] { return chance.between(-7, 5); };
  const auto side = [](double x, double y, double endX, double endY) {
    return "Q" + digits(x) + " " + digits(y) + " " + digits(endX) + " " + digits(endY);
  };
  return "M" + digits(bed.x) + " " + digits(bed.y) +
         side(bed.x + bed.width / 2, bed.y - bulge(), right, bed.y) +
         side(right + bulge(), bed.y + bed.height / 2, right, bottom) +
         side(bed.x + bed.width / 2, bottom + bulge(), bed.x, bottom) +
         side(bed.x - bulge(), bed.y + bed.height / 2, bed.x, bed.y) + "Z";
}

using Planting = void(Sheet&, Chance&, const Light&, const Bed&);

/// Parts the ground into beds, with paths between them.
void divide(Chance& chance, const Bed& ground, std::vector<Bed>& beds) {
  constexpr double LARGEST = 128, PATH = 12;
  const bool across = ground.width > ground.height;
  const double length = across ? ground.width : ground.height;
  // It is the longer side that is compared, so both sides of a finished bed are below 128. A side
  // that was cut is at least (128 - 12) * 0.38 = 44 long.
  if (length < LARGEST) return beds.push_back(ground);
  // The path is taken off before the cut: 200 leaves 188, and an even cut gives 94, a path of 12
  // and 94 again, with the second part starting at 106. Both parts are shorter than the whole, so
  // the recursion ends.
  const double first = (length - PATH) * chance.between(0.38, 0.62), rest = length - PATH - first;
  if (across) {
    divide(chance, {ground.x, ground.y, first, ground.height}, beds);
    divide(chance, {ground.x + first + PATH, ground.y, rest, ground.height}, beds);
  } else {
    divide(chance, {ground.x, ground.y, ground.width, first}, beds);
    divide(chance, {ground.x, ground.y + first + PATH, ground.width, rest}, beds);
  }
}

}  // namespace

/// A kitchen garden, seen from a balloon.
void paintGarden(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  // The order matters: with a named cast, those at places 0, 3, 6 and 9 give way to it, which are
  // cabbages, trees, the glass house and the scarecrow.
  static const std::vector<Planting*> PLANTINGS = {
      paintCabbages,     paintFlowers, paintPumpkins, paintTrees,     paintCarrots, paintPond,
      paintHouseOfGlass, paintWashing, paintTeaTable, paintScarecrow, paintHives,   paintCatOnLawn};
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), light.path);
  // Goes over the whole sheet, as the beds cover it later and leave it only on the paths.
  for (int i = 0; i < 260; ++i) {  // gravel
    sheet.print(disc(chance.between(0, Sheet::SIDE), chance.between(0, Sheet::SIDE),
                     chance.between(0.7, 1.7)),
                chance.oneIn(2) ? light.dark : light.pale, 0.35);
  }
  std::vector<Bed> beds;
  // The ground sticks out by 6 on all sides, so that the outer beds run off the sheet instead of
  // ending in a border.
  divide(chance, {-6, -6, Sheet::SIDE + 12, Sheet::SIDE + 12}, beds);
  int next = chance.upTo(int(PLANTINGS.size()) - 1);
  for (const Bed& bed : beds) {
    const std::string earth = chance.oneIn(2)
                                  ? mix(light.ground, light.dark, chance.between(0.15, 0.5))
                                  : mix(light.leaves[2], light.ground, chance.between(0, 0.8));
    // Kept in a variable because each call draws new bulges; filling, outline and clipping must
    // share one shape.
    const std::string edge = edgeOf(chance, bed);
    sheet.cut(edge, earth, 1.5);
    sheet.trace(edge, mix(light.path, light.dark, 0.35), 3);
    // No names are filled in here, so a recipe without others gets a garden of plants alone.
    if (cast.isNamed() && next % 3 == 0) {
      const double size = std::min(bed.width, bed.height) / 2;
      cast.paintOther({bed.x + bed.width / 2, bed.y + bed.height / 2}, size * 0.9);
    } else {
      // Clips the planting to the bed for as long as it lives, which is until the end of this
      // branch.
      const auto inside = sheet.within(edge);
      PLANTINGS[next](sheet, chance, light, bed);
    }
    // One or two steps on, so beds that follow each other in the list never get the same planting.
    next = (next + 1 + chance.upTo(1)) % int(PLANTINGS.size());
  }
}

}  // namespace scenes

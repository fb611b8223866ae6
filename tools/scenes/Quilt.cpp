/*
 * Sews a quilt from square blocks laid in a grid on a dark sheet. For each cell paintQuilt picks
 * four colours, moves the origin to the middle of the cell and calls one of thirteen block
 * painters, which share a signature so that they can stand in one table. With a named cast, every
 * second cell shows a figure on a badge instead. Stitches finish each block, and small patches go
 * over the crossings last, since they overlap the blocks that meet there.
 */
#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

// Blocks span -45 to 45 both ways. Several painters write 45 into their paths and corners, as
// paintFan and paintRings do, so a new size here means changing those too.
constexpr double BLOCK = 90;
constexpr double HALF = BLOCK / 2;

// The four colours of one block: ground lies under the pattern, and the others colour its shapes.
struct Cloth {
  std::string ground, first, second, third;
};

/// Each block is drawn around (0, 0).
using Block = void(Sheet&, Chance&, const Cloth&);

std::string triangle(Point a, Point b, Point c) { return polygon({a, b, c}); }

/// The same path four times, turned by a quarter each.
void fourTimes(Sheet& sheet, const std::string& path, const std::string& colour) {
  for (int turn = 0; turn < 360; turn += 90) {
    // The frame ends with each pass, so the turns are 0, 90, 180 and 270 and do not add up.
    const auto frame = sheet.at(0, 0, 1, turn);
    sheet.cut(path, colour, 0.8);
  }
}

// The first two triangles split one quarter of the block along its diagonal, so four turns cover
// all of it. The third is half as large and lies on the first.
void paintPinwheel(Sheet& sheet, Chance&, const Cloth& cloth) {
  fourTimes(sheet, triangle({0, 0}, {0, -HALF}, {HALF, -HALF}), cloth.first);
  fourTimes(sheet, triangle({0, 0}, {HALF, -HALF}, {HALF, 0}), cloth.second);
  fourTimes(sheet, triangle({0, 0}, {0, -HALF / 2}, {HALF / 2, -HALF / 2}), cloth.third);
}

// The block is thought of as three by three squares of 30. Since third is 15, half such a square,
// the middle one runs from -third to third, with a ray on each side and a triangle in each corner.
void paintStarBlock(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  const double third = BLOCK / 6;
  fourTimes(sheet, triangle({-third, -third}, {0, -HALF}, {third, -third}), cloth.first);
  fourTimes(sheet, triangle({-third, -third}, {-HALF, -HALF}, {-third, -HALF}), cloth.second);
  sheet.cut(box(-third, -third, 2 * third, 2 * third), cloth.third, 0.8);
  sheet.cut(star(0, 0, third * 0.8, third * 0.35, 4 + chance.upTo(2)), cloth.ground, 0.6);
}

void paintCabin(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  double side = BLOCK;
  // Rings of strips 9 wide are laid inwards at sides 90, 72, 54 and 36. The loop stops at 18,
  // which is just the hole that the middle piece fills. Each ring takes 0.2 more of the ground
  // colour.
  for (int ring = 0; side > 20; ++ring, side -= 18) {
    const double edge = side / 2;
    const std::string warm = mix(cloth.first, cloth.ground, ring * 0.2);
    const std::string cool = mix(cloth.second, cloth.ground, ring * 0.2);
    sheet.cut(box(-edge, -edge, side, 9), warm, 0.6);
    sheet.cut(box(-edge, -edge, 9, side), warm, 0.6);
    sheet.cut(box(-edge, edge - 9, side, 9), cool, 0.6);
    sheet.cut(box(edge - 9, -edge, 9, side), cool, 0.6);
  }
  sheet.cut(chance.oneIn(2) ? box(-9, -9, 18, 18) : disc(0, 0, 9), cloth.third, 0.8);
}

// Two columns of four triangles point the same way, and the frame turns them all by a random
// quarter.
void paintGeese(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  const auto frame = sheet.at(0, 0, 1, 90 * chance.upTo(3));
  for (int i = 0; i < 4; ++i) {
    const double y = -HALF + (i + 1) * BLOCK / 4;
    for (double x : {-HALF, 0.0}) {
      // The comparison counts as 1 in the left column, so the two colours alternate both down and
      // across.
      sheet.cut(triangle({x, y}, {x + HALF / 2, y - BLOCK / 4}, {x + HALF, y}),
                (i + (x < 0)) % 2 ? cloth.first : cloth.second, 0.8);
    }
  }
  for (int i = 0; i < 4; ++i) sheet.print(disc(0, -HALF + (i + 0.5) * BLOCK / 4, 2.4), cloth.third);
}

// Each heart has its tip at (0, -4), so the four tips gather round the middle, where the disc cut
// last hides the join. The leaves point into the gaps between hearts.
void paintHearts(Sheet& sheet, Chance&, const Cloth& cloth) {
  const std::string heart =
      "M0 -4C-4 -22 -32 -20 -28 -34C-25 -44 -6 -44 0 -32C6 -44 25 -44 28 -34C32 -20 4 -22 0 -4Z";
  fourTimes(sheet, heart, cloth.first);
  fourTimes(sheet, leaf(6, -6, 38, 9, 45), cloth.second);
  sheet.cut(disc(0, 0, 6), cloth.third, 0.8);
}

// Petals share the circle evenly and alternate in colour. With an odd count, as 7, the first and
// last are neighbours of the same colour.
void paintFlower(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  const int petals = 6 + chance.upTo(4);
  for (int i = 0; i < petals; ++i) {
    sheet.cut(leaf(0, 0, 42, 15, 360.0 * i / petals), i % 2 ? cloth.first : cloth.second, 0.8);
  }
  sheet.cut(disc(0, 0, 11), cloth.third, 1);
  for (int i = 0; i < 6; ++i) sheet.print(leaf(0, 0, 8, 1.5, 60 * i), cloth.ground);
}

void paintChecks(Sheet& sheet, Chance&, const Cloth& cloth) {
  constexpr int CELLS = 5;
  const double cell = BLOCK / CELLS;
  for (int y = 0; y < CELLS; ++y) {
    for (int x = 0; x < CELLS; ++x) {
      // Skipped cells let the ground show through. Cells on the two diagonals have an even sum, so
      // none of those is skipped.
      if ((x + y) % 2) continue;
      const bool middle = x == y || x + y == CELLS - 1;
      sheet.cut(box(-HALF + x * cell, -HALF + y * cell, cell, cell),
                middle ? cloth.first : cloth.second, 0.6);
    }
  }
  // A dot at (0, -18) falls in the middle of a skipped cell, as do its three turns.
  fourTimes(sheet, disc(0, -cell, 4), cloth.third);
}

// Six blades start near one corner at 7.5, 22.5 and so on to 82.5 degrees, which fills the quarter
// turn evenly. The corner piece is cut last to cover their roots.
void paintFan(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  const auto frame = sheet.at(0, 0, 1, 90 * chance.upTo(3));
  const std::string colours[] = {cloth.first, cloth.second, cloth.third};
  for (int i = 0; i < 6; ++i) {
    sheet.cut(leaf(-HALF + 2, HALF - 2, 84, 13, 7.5 + 15 * i), colours[i % 3], 0.8);
  }
  sheet.cut("M-45 45V20A25 25 0 0 1 -20 45Z", cloth.first, 1);
}

// Pieces go on from back to front: the wall overlaps the strip of land by 4, the roof sits on the
// wall, and the chimney comes after the roof because it overlaps it.
void paintHouseBlock(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  sheet.print(box(-HALF, 30, BLOCK, 15), cloth.second);
  sheet.cut(box(-28, -8, 56, 42), cloth.first, 1);
  sheet.cut(polygon({{-36, -8}, {-18, -34}, {18, -34}, {36, -8}}), cloth.third, 1);
  sheet.cut(box(10, -42, 9, 14), cloth.first, 0.8);
  sheet.cut(arch(-6, 10, 13, 24), cloth.ground, 0.8);
  sheet.cut(box(-23, 0, 11, 12) + box(13, 0, 11, 12), cloth.ground, 0.6);
  if (chance.oneIn(2)) sheet.cut(disc(-32, -30, 7), cloth.second, 0.8);
}

void paintFishBlock(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  for (int i = 0; i < 3; ++i) {
    // The middle fish is mirrored and moved the other way, so it swims against its neighbours. Its
    // marks and eye follow, as they are drawn in the same frame.
    const auto frame = sheet.at(i % 2 ? 4 : -4, -28 + 28 * i, 1, 0, i % 2 ? -1 : 1);
    sheet.cut("M-34 0Q-12 -18 14 -2L30 -11V11L14 2Q-12 18 -34 0Z",
              i == 1 ? cloth.second : cloth.first, 1);
    sheet.print(leaf(-12, -9, 18, 3, 180) + leaf(-4, -9, 18, 3, 180), cloth.third);
    sheet.print(disc(-24, -1.5, 2), cloth.ground);
  }
  if (chance.oneIn(2)) sheet.print(disc(38, -36, 3) + disc(-38, 8, 2), cloth.third);
}

void paintTulip(Sheet& sheet, Chance&, const Cloth& cloth) {
  sheet.cut(box(-2, -8, 4, 50), cloth.second, 0.6);
  // Multiplying the angle by -1 and 1 gives each leaf its mirror image. The flower comes
  // afterwards and covers the top of the stem.
  for (int side : {-1, 1}) {
    sheet.cut(leaf(0, 40, 42, 10, 48 * side), cloth.second, 0.8);
    sheet.cut(leaf(0, 4, 34, 9, 62 * side), cloth.first, 0.8);
  }
  sheet.cut("M-17 -14V-40L-8 -29L0 -42L8 -29L17 -40V-14A17 14 0 0 1 -17 -14Z", cloth.first, 1);
  sheet.cut(leaf(0, -4, 26, 8, 0), cloth.third, 0.8);
}

void paintRings(Sheet& sheet, Chance&, const Cloth& cloth) {
  const std::string colours[] = {cloth.first, cloth.ground, cloth.second, cloth.third};
  // The largest disc goes first, at radius 42, then 32, 22 and 12; in the other order it would
  // hide the rest.
  for (int i = 0; i < 4; ++i) sheet.cut(disc(0, 0, 42 - 10 * i), colours[i], 0.8);
  fourTimes(sheet, triangle({-45, -45}, {-26, -45}, {-45, -26}), cloth.third);
}

// The whole picture may be mirrored by its frame, so the twig, bird and beak keep their places to
// each other.
void paintBird(Sheet& sheet, Chance& chance, const Cloth& cloth) {
  const auto frame = sheet.at(0, 0, 1, 0, chance.oneIn(2) ? -1 : 1);
  sheet.cut(ribbon({{-42, 30}, {-10, 24}, {20, 32}, {42, 24}}, 4), cloth.second, 0.8);
  for (int i = 0; i < 4; ++i)
    sheet.cut(leaf(-30 + 18 * i, 28, 18, 6, i % 2 ? 30 : 150), cloth.second, 0.6);
  sheet.cut("M-26 -18Q-20 -34 -6 -28Q18 -18 42 -30Q34 4 12 18Q-18 28 -26 -18Z", cloth.first, 1);
  sheet.cut("M-6 -8Q12 -14 30 -12Q18 10 2 8Z", cloth.third, 0.8);
  sheet.cut(triangle({-26, -22}, {-38, -16}, {-25, -14}), cloth.third, 0.6);
  sheet.print(disc(-17, -20, 2.2), cloth.ground);
}

void paintStitches(Sheet& sheet, const std::string& colour) {
  std::string stitches;
  // Fourteen stitches fit on a side, from -41 to 40. One pass adds a stitch to all four sides, and
  // the lot is printed as one path.
  for (double at = -HALF + 4; at < HALF - 3; at += 6) {
    stitches += box(at, -HALF + 2, 3, 0.7) + box(at, HALF - 2.7, 3, 0.7) +
                box(-HALF + 2, at, 0.7, 3) + box(HALF - 2.7, at, 0.7, 3);
  }
  sheet.print(stitches, colour, 0.7);
}

}  // namespace

/// A patchwork quilt: no two neighbours are sewn alike.
void paintQuilt(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  // The order matters, since paintQuilt walks through this table in small steps.
  static const std::vector<Block*> BLOCKS = {
      paintPinwheel,  paintHearts, paintCabin,    paintFlower,     paintGeese,
      paintStarBlock, paintBird,   paintChecks,   paintHouseBlock, paintFan,
      paintRings,     paintTulip,  paintFishBlock};
  constexpr int SIDE = QUILT_ROWS;
  constexpr double PITCH = Sheet::SIDE / SIDE;

  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), light.dark);
  int next = chance.upTo(int(BLOCKS.size()) - 1);
  for (int row = 0; row < SIDE; ++row) {
    for (int column = 0; column < SIDE; ++column) {
      const int ground = chance.upTo(7);
      const bool pale = chance.oneIn(2);
      const auto paper = [&](int step) {
        // The remainder keeps the index in range: with 8 papers and ground 6, steps 0, 1, 3 and 5
        // give papers 6, 7, 1 and 3.
        return light.papers[(ground + step) % light.papers.size()];
      };
      // A pale ground gets a darkened third colour and a dark ground a lightened one, so that
      // details and stitches stand out.
      const Cloth cloth{pale ? mix(paper(0), light.pale, 0.75) : mix(paper(0), light.dark, 0.45),
                        paper(1), paper(3),
                        pale ? mix(paper(5), light.dark, 0.3) : mix(paper(5), light.pale, 0.5)};
      const auto frame = sheet.at((column + 0.5) * PITCH, (row + 0.5) * PITCH);
      sheet.cut(box(-HALF, -HALF, BLOCK, BLOCK), cloth.ground, 1.5);
      {
        // What a pattern draws beyond its square is cut off until this scope ends.
        const auto edge = sheet.within(box(-HALF, -HALF, BLOCK, BLOCK));
        if (cast.isNamed() && (row + column) % 2) {
          sheet.cut(disc(0, 0, 41), cloth.second, 1);
          sheet.print(star(0, 0, 41, 35, 16),
                      pale ? light.pale : mix(cloth.ground, light.pale, 0.6));
          cast.paintOther({0, 0}, 32);
        } else {
          BLOCKS[next](sheet, chance, cloth);
        }
      }
      paintStitches(sheet, cloth.third);
      // The step is at least 1 and far below the 13 entries, so the next cell cannot repeat this
      // block. It is taken after a figure as well.
      next = (next + 1 + chance.upTo(2)) % int(BLOCKS.size());
    }
  }
  for (int row = 0; row <= SIDE; ++row) {
    for (int column = 0; column <= SIDE; ++column) {
      // Two points with equal radii make a small square, and every second one is turned by 45
      // degrees.
      sheet.cut(star(column * PITCH, row * PITCH, 7, 7, 2, 45 * ((row + column) % 2)),
                light.papers[(row * 3 + column) % light.papers.size()], 1);
    }
  }
}

}  // namespace scenes

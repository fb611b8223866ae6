/*
 * Provides the one picture from which the scene takes all its parts. It is either decoded from a
 * file or painted here from plain rectangles, at the places that the scene's own functions name,
 * so picture and scene agree on where each part lies.
 */
#include "bench/frame/Atlas.h"

#include <cstdlib>
#include <fstream>
#include <iterator>

#include "bench/frame/Scene.h"
#include "engine/base/Error.h"
#include "engine/platform/PictureFile.h"

namespace bench {
namespace {

constexpr int SIDE = 2048;

// Edges are cut to whole pixels; the right and bottom ones are not filled. The area must lie
// within the atlas.
void fill(engine::Bitmap& atlas, const engine::Rect& area, std::uint32_t pixel) {
  for (int y = int(area.top()); y < int(area.bottom()); ++y) {
    std::fill(atlas.row(y) + int(area.left()), atlas.row(y) + int(area.right()), pixel);
  }
}

/// A sign of bars, different for each letter, with transparency around it.
void drawLetter(engine::Bitmap& atlas, const engine::Rect& area, int letter) {
  const double bar = area.height / 8;
  for (int row = 0; row < 6; ++row) {
    // The five lowest bits of the letter choose between wide and narrow bars, and the sixth row
    // repeats the first. Letter 5 is 101 in binary, so rows 0, 2 and 5 are half the width and the
    // others a fifth.
    const double inset = (letter >> (row % 5)) & 1 ? area.width / 4 : area.width / 2.5;
    fill(atlas, {area.x + inset, area.y + bar * (row + 1), area.width - 2 * inset, bar},
         0xFF33291D);
  }
}

}  // namespace

engine::Bitmap makeAtlas() {
  if (const char* file = std::getenv("ATLAS")) {
    std::ifstream stream(file, std::ios::binary);
    const std::string bytes(std::istreambuf_iterator<char>(stream), {});
    // A file that cannot be decoded is an error, so a wrong name never leads to a measurement with
    // the drawn atlas.
    if (auto atlas = engine::decodePicture(bytes)) return *atlas;
    throw engine::Error(std::string("no picture: ") + file);
  }
  engine::Bitmap atlas(SIDE, SIDE);
  fill(atlas, background(), 0xFF6E5E2C);
  for (int k = 0; k < 6; ++k) {
    fill(atlas, tileBody(k), 0xFFA8CDDF);
    // A lighter face, darker by 2 in each colour for every further body: the last one is 10 below
    // the first.
    fill(atlas, {tileBody(k).x, tileBody(k).y, 60, 58}, 0xFFD0E9F6 - 0x020202u * unsigned(k));
  }
  fill(atlas, borderStrip(), 0x80405060);
  for (int n = 0; n < 26; ++n) {
    drawLetter(atlas, tileLetter(n), n);
    drawLetter(atlas, textLetter(n), n);
  }
  return atlas;
}

}  // namespace bench

// Turns letters into outlines, since pictures hold no text of their own.
//
//   letters tiles FOLDER            writes the letters of the tiles into FOLDER
//   letters bold SIZE SPACING TEXT  prints TEXT as SVG path data, from (0, 0) on
//   letters regular SIZE SPACING TEXT

#include <ft2build.h>
#include FT_FREETYPE_H

#include <iostream>
#include <stdexcept>
#include <string>

#include "engine/base/Text.h"
#include "tools/letters/Outline.h"
#include "tools/letters/TileLetters.h"

namespace {

const std::string FONTS = "/usr/share/fonts/truetype/paratype/";  // Debian package fonts-paratype

}  // namespace

int main(int argc, char** argv) try {
  const std::string mode = argc > 1 ? argv[1] : "";
  const bool tiles = mode == "tiles" && argc == 3;
  const bool text = (mode == "bold" || mode == "regular") && argc == 5;
  if (!tiles && !text) {
    std::cerr << "letters tiles FOLDER | letters bold|regular SIZE SPACING TEXT\n";
    return 2;
  }

  FT_Library library;
  FT_Face face;
  const std::string font = FONTS + (mode == "regular" ? "PTN57F.ttf" : "PTN77F.ttf");
  if (FT_Init_FreeType(&library) || FT_New_Face(library, font.c_str(), 0, &face))
    throw std::runtime_error("Cannot read " + font);

  if (tiles) {
    writeTileLetters(face, argv[2]);
  } else {
    std::cout << Outline::ofText(face, engine::toCharacters(argv[4]), std::stod(argv[2]),
                                 std::stod(argv[3]))
                     .toPath()
              << "\n";
  }
  FT_Done_FreeType(library);
} catch (const std::exception& error) {
  std::cerr << error.what() << "\n";
  return 1;
}

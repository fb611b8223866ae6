// Draws contact sheets of the built packages: look at them after every change to art/.
#include <cstdlib>
#include <fstream>
#include <iostream>

#include "tools/assets/library/PackedLibrary.h"
#include "tools/assets/list/AssetList.h"
#include "tools/assets/list/Palette.h"
#include "tools/sheet/FontSheet.h"
#include "tools/sheet/JoinedTilesSheet.h"
#include "tools/sheet/LibrarySheet.h"
#include "tools/sheet/MovieSheet.h"
#include "tools/sheet/SoundTable.h"

namespace {

// Draws what is wanted of one edition: a library by its file name, the font or the sounds, and all
// of them for an empty name. Packages lie under the edition's folder, whereas sheets and palette
// go by its name.
void drawSheets(const assets::Edition& edition, const std::string& wanted) {
  const std::filesystem::path package = std::filesystem::path(BUILD) / edition.folder;
  const std::string folder = std::string(BUILD) + "/sheets/" + edition.name + "/";
  const assets::Palette palette(ART, edition.name);
  const auto isWanted = [&](const std::string& name) { return wanted.empty() || wanted == name; };

  for (const char* source : {"at2", "at3"}) {
    for (const auto& entry : std::filesystem::directory_iterator(package / "atlases" / source)) {
      const std::string name = entry.path().stem();
      if (!isWanted(name)) continue;
      const assets::PackedLibrary library(entry.path());
      for (const auto& [scale, symbols] : library.scales()) {
        // Sheet names hold the scale but not the source, so a second sheet at scale 1 would
        // overwrite the first. The std::string makes this compare text instead of pointers.
        if (scale == 1 && source == std::string("at3")) continue;  // the same as in at2
        drawLibrarySheet(library, scale, palette,
                         folder + name + "@" + std::to_string(scale) + ".png");
        // This file name leaves the library out, so only one library at each scale should hold the
        // symbol.
        if (symbols.contains("TileInnerBorder"))
          drawJoinedTilesSheet(library, scale, palette,
                               folder + "joined-tiles@" + std::to_string(scale) + ".png");
        // The file name has no scale, so movies are drawn at a single one.
        if (scale == 2) drawMovieSheet(library, scale, palette, folder + name + "-movies.png");
      }
    }
  }
  if (isWanted("font")) {
    for (int level = 1; level <= 4; ++level) {
      const std::string font =
          package / "fnts" / ("gothamCondensedBook_26_at" + std::to_string(level));
      drawFontSheet(font, level, palette, folder + "font@" + std::to_string(level) + ".png");
    }
  }
  if (isWanted("sounds")) {
    // The table is worked out twice, for the console and for the file, decoding every sound each
    // time.
    writeSoundTable(package, std::cout);
    // An ofstream creates no folders, and when only sounds are wanted no sheet has been saved
    // before.
    std::filesystem::create_directories(folder);
    std::ofstream file(folder + "sounds.txt");
    writeSoundTable(package, file);
  }
}

}  // namespace

// The try block spans the whole body, so an exception from any sheet ends as a message and a
// failing exit code. Without arguments everything of KT is drawn.
int main(int count, char** arguments) try {
  const std::string name = count > 1 ? arguments[1] : "KT", wanted = count > 2 ? arguments[2] : "";
  for (const assets::Edition& edition : assets::allEditions()) {
    // An unknown edition falls through to the usage text, while an unknown second argument draws
    // nothing and still counts as success.
    if (edition.name != name) continue;
    drawSheets(edition, wanted);
    return EXIT_SUCCESS;
  }
  std::cerr << "usage: sheet [KT|LQX|MQ [LIBRARY|font|sounds]]\n";
  return EXIT_FAILURE;
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return EXIT_FAILURE;
}

// Puts the atlas libraries, grounds, pictures and fonts into the packages of all editions.
#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <list>

#include "tools/assets/build/Workshop.h"
#include "tools/assets/list/AssetList.h"
#include "tools/assets/list/Palette.h"
#include "tools/assets/list/StandIns.h"
#include "tools/assets/packing/FontFiles.h"
#include "tools/assets/packing/LibraryFiles.h"
#include "tools/assets/packing/PictureFiles.h"
#include "tools/scenes/Scene.h"

int main(int count, char** arguments) try {
  if (count != 3) throw std::runtime_error("usage: picture-assets ART BUILD");
  const std::filesystem::path art = arguments[1], build = arguments[2];
  const std::vector<assets::Asset> all = assets::readAssetList(art / "assets.tsv");
  assets::Workshop workshop(build, "picture-assets.made", arguments[0]);
  const scenes::Things things = scenes::Things::read(art);
  std::list<assets::Commission> commissions;
  for (const assets::Edition& edition : assets::allEditions()) {
    assets::Commission& commission = commissions.emplace_back(
        assets::Commission{art,
                           build / "drawn",
                           edition,
                           assets::Palette(art, edition.name),
                           workshop,
                           [&](const auto& recipe) { return scenes::paintFile(recipe, things); },
                           scenes::Things::filesIn(art),
                           {}});
    std::vector<assets::Asset> own;
    std::copy_if(all.begin(), all.end(), std::back_inserter(own),
                 [&](const assets::Asset& asset) { return asset.belongsTo(edition.name); });
    assets::addLibraryFiles(commission, own);
    assets::addPictureFiles(commission, own);
    assets::addFontFiles(commission, own, {FONT_REGULAR, FONT_BOLD, FONT_HEI, FONT_IDEOGRAPHS});
  }
  const int made = workshop.run();
  for (const assets::Commission& commission : commissions) {
    commission.standIns.save(build, commission.edition.name, "pictures");
  }
  if (made > 0) std::cout << made << " libraries, pictures and fonts made\n";
  const auto unused = workshop.unusedSources(art, ".svg");
  if (unused.empty()) return EXIT_SUCCESS;
  std::cerr << "No asset uses these drawings. Do they lack a row in assets.tsv?\n";
  for (const auto& drawing : unused) std::cerr << drawing.string() << '\n';
  return EXIT_FAILURE;
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return EXIT_FAILURE;
}

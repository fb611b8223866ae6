/*
 * Hands the workshop a product for each font asset whose name it knows, and copies of the licences
 * beside them. Nothing is read or drawn here: each product carries a function for the workshop to
 * call later, with its inputs captured by value because the caller's variables may be gone by
 * then.
 */
#include "tools/assets/packing/FontFiles.h"

#include "tools/ReadFile.h"
#include "tools/assets/font/BitmapFont.h"
#include "tools/assets/font/FontSubset.h"

namespace assets {
namespace {

constexpr const char* FOLDER = "fnts/";

/// In the names of two animals. The font of Chinese lacks them.
constexpr const char32_t* RARE_IDEOGRAPHS = U"㹢㺢䳭";

void addCopy(Commission& commission, const std::filesystem::path& source, const std::string& name) {
  commission.workshop.add({.files = {commission.edition.folder + "/" + FOLDER + name},
                           .sources = {source},
                           .make = [source] { return std::vector{tools::readFile(source)}; }});
}

void addLicence(Commission& commission, const std::string& name) {
  addCopy(commission, commission.art / "fonts" / name, name);
}

void addBitmapFont(Commission& commission, const Asset& asset, const std::filesystem::path& font) {
  const std::string name = asset.name.substr(0, asset.name.rfind('.'));
  const std::string file = commission.edition.folder + "/" + FOLDER + name;
  // One make() fills both files, so its results stand in the same order: the description for .fnt,
  // the page for .png.
  commission.workshop.add({.files = {file + ".fnt", file + ".png"},
                           .sources = {font},
                           .make = [font, name, level = asset.level()] {
                             BitmapFont made = BitmapFont::make(font, name, level);
                             return std::vector{std::move(made.description), std::move(made.page)};
                           }});
}

void addRareIdeographs(Commission& commission, const Asset& asset,
                       const std::filesystem::path& font) {
  // The whole font is the source, but only the characters of RARE_IDEOGRAPHS are asked for, so a
  // further one has to be added there.
  commission.workshop.add(
      {.files = {commission.edition.folder + "/" + FOLDER + asset.name},
       .sources = {font},
       .make = [font] { return std::vector{subsetFont(font, RARE_IDEOGRAPHS)}; }});
}

}  // namespace

void addFontFiles(Commission& commission, const std::vector<Asset>& assets,
                  const OutlineFonts& fonts) {
  for (const Asset& asset : assets) {
    if (asset.kind != Asset::Kind::font) continue;
    // The order of the tests matters: a PingFang or RareIdeographs file that ends in .ttf would
    // otherwise be taken for the bold font.
    if (asset.name.ends_with(".fnt")) {
      addBitmapFont(commission, asset, fonts.regular);
    } else if (asset.name.starts_with("PingFang")) {
      addCopy(commission, fonts.chinese, asset.name);
      addLicence(commission, "Chinese-licence.txt");
    } else if (asset.name.starts_with("RareIdeographs")) {
      addRareIdeographs(commission, asset, fonts.ideographs);
    } else if (asset.name.ends_with(".ttf")) {
      addCopy(commission, fonts.bold, asset.name);
    }
  }
  addLicence(commission, "PTSans-licence.txt");
}

}  // namespace assets

#include "tools/assets/packing/PictureFiles.h"

#include <fnmatch.h>

#include <map>
#include <set>

#include "tools/assets/pictures/BoardGround.h"
#include "tools/assets/pictures/Drawing.h"

namespace assets {
namespace {

constexpr int JPEG_QUALITY = 90;
constexpr int JIGSAW_QUALITY = 65;  // what even a picture enlarged 1.5 times can do with
constexpr int GROUND_QUALITY = 94;  // flat colours show every trace of packing
constexpr int ONLY_LEVEL = 4;       // of a picture that exists in one size
constexpr const char* IMAGES = "images/";
constexpr const char* THUMB = "thumb_";
constexpr const char* JIGSAWS = "/jigsaws/";
const std::filesystem::path PICTURES = "pictures", BACKGROUNDS = "backgrounds";
constexpr const char* DRAWING = ".svg";
constexpr const char* SOURCES[] = {DRAWING, ".txt"};

bool isBoard(const Asset& asset) {
  return asset.kind == Asset::Kind::background && asset.level() > 0 &&
         asset.stem().starts_with("BG_");
}

bool matches(const std::string& text, const std::string& pattern) {
  return fnmatch(pattern.c_str(), text.c_str(), FNM_PATHNAME) == 0;
}

std::string without(const std::string& part, std::string text) {
  if (const std::size_t at = text.find(part); at != std::string::npos) text.erase(at, part.size());
  return text;
}

/// The drawing or recipe of a picture; an empty path when there is none.
std::filesystem::path sourceOf(const Asset& asset, const Commission& commission) {
  const std::string stem = asset.stem();
  // A thumbnail shares the source of its picture, and a tile or large ground that of its board:
  // "images/a/" with "thumb_cat" gives pictures/a/cat, and "BG_TILE_1" gives backgrounds/BG_1.
  const std::filesystem::path source =
      asset.kind == Asset::Kind::background
          ? BACKGROUNDS / without("TILE_", without("_LARGE", stem))
          : PICTURES / without(IMAGES, asset.place) / without(THUMB, stem);
  for (const char* extension : SOURCES) {
    // The ending is appended, because replace_extension() would cut a stem that has a dot in it.
    // Both folders are searched for one ending before the next, so a drawn .svg goes before a
    // recipe in art/.
    const std::filesystem::path found = commission.find(source.string() + extension);
    if (!found.empty()) return found;
  }
  return {};
}

Drawing open(const std::filesystem::path& source, const Asset& asset,
             const Commission& commission) {
  if (source.extension() == DRAWING)
    return Drawing::fromSvg(source, asset.stem(), commission.palette);
  return Drawing::fromSvgText(commission.painter(source), asset.stem(), commission.palette);
}

Pixels drawBoard(const Drawing& pattern, const Asset& asset) {
  return BoardGround::render(pattern, BoardGround::shapeOf(asset.stem()), asset.level());
}

Pixels drawPicture(const Drawing& drawing, const Asset& asset) {
  const int scale = asset.level() == 0 ? ONLY_LEVEL : asset.level();
  if (!asset.stem().starts_with(THUMB)) return drawing.render(scale);
  // A thumbnail takes its size from the list, not from the drawing: 100 by 75 at scale 2 gives 200
  // by 150 pixels, stretched if the proportions differ.
  return drawing.render(int(asset.size.width) * scale, int(asset.size.height) * scale);
}

std::string pack(const Pixels& picture, const Asset& asset) {
  if (asset.name.ends_with(".png")) return picture.png();
  if (asset.kind == Asset::Kind::background) return picture.jpeg(GROUND_QUALITY);
  if (asset.place.ends_with(JIGSAWS)) return picture.jpeg(JIGSAW_QUALITY, Pixels::Colour::coarse);
  return picture.jpeg(JPEG_QUALITY);
}

Drawing openOrStandIn(const std::filesystem::path& source, const Asset& asset,
                      const Commission& commission) {
  if (!source.empty()) return open(source, asset, commission);
  const double width = isBoard(asset) ? 32 : asset.size.width,
               height = isBoard(asset) ? 32 : asset.size.height;
  const std::string colour = asset.kind == Asset::Kind::background ? "BOARD_SLATE" : "LIGHT_BLUE";
  return Drawing::standIn(asset.stem(), width, height, {width / 2, height / 2}, colour,
                          commission.palette);
}

/// The files of one picture, which is drawn only once for them.
void addFiles(Commission& commission, const std::vector<Asset>& assets) {
  // The group must not be empty, and its files must share one source, as the first speaks for all
  // of them.
  const std::filesystem::path source = sourceOf(assets.front(), commission);
  Product product{.files = {}, .sources = commission.colourSources()};
  if (!source.empty()) {
    product.sources.push_back(source);
    if (source.extension() != DRAWING) {
      const auto& more = commission.painterSources;
      product.sources.insert(product.sources.end(), more.begin(), more.end());
    }
  }
  for (const Asset& asset : assets) {
    product.files.push_back(commission.edition.folder + "/" + asset.place + asset.name);
    // The listed sizes shape the result but stand in none of the sources, so they are passed on as
    // settings.
    product.settings +=
        std::to_string(asset.size.width) + " " + std::to_string(asset.size.height) + " ";
    if (source.empty()) commission.standIns.add(asset.place, asset.name);
  }
  // The assets and the source are copied, while commission is held by reference and must outlive
  // the run. The contents come in the order of product.files.
  product.make = [&commission, assets, source] {
    const Drawing drawing = openOrStandIn(source, assets.front(), commission);
    std::vector<std::string> contents;
    for (const Asset& asset : assets)
      contents.push_back(
          pack(isBoard(asset) ? drawBoard(drawing, asset) : drawPicture(drawing, asset), asset));
    return contents;
  };
  commission.workshop.add(std::move(product));
}

/// The members of a family: one for every source in the places that it describes.
std::vector<Asset> membersOf(const Asset& family, const std::filesystem::path& art) {
  std::vector<Asset> members;
  const std::filesystem::path pictures = art / PICTURES;
  const bool thumbs = family.name.starts_with(THUMB);
  // The iterator throws when the folder is missing, so art/ and the drawn sources both need a
  // pictures folder once a family is listed.
  for (const auto& entry : std::filesystem::recursive_directory_iterator(pictures)) {
    if (!entry.is_regular_file()) continue;
    const std::string place =
        IMAGES + std::filesystem::relative(entry.path().parent_path(), pictures).string() + "/";
    const std::string stem = entry.path().stem();
    if (!matches(place, family.place) || !matches(stem, without(THUMB, family.stem()))) continue;
    Asset member = family;
    member.place = place;
    // What follows the family's stem is kept: "thumb_*.jpg" and the source "cat" give
    // "thumb_cat.jpg".
    member.name = (thumbs ? THUMB : "") + stem + family.name.substr(family.stem().size());
    members.push_back(member);
  }
  return members;
}

}  // namespace

void addPictureFiles(Commission& commission, const std::vector<Asset>& assets) {
  std::set<std::string> done;
  std::map<std::string, std::vector<Asset>> jigsaws;  // in all their sizes
  for (const Asset& asset : assets) {
    if (asset.kind != Asset::Kind::picture && asset.kind != Asset::Kind::background) continue;
    std::vector<Asset> members = {asset};
    if (asset.isFamily()) {
      members = membersOf(asset, commission.art);
      const std::vector<Asset> drawn = membersOf(asset, commission.drawn);
      members.insert(members.end(), drawn.begin(), drawn.end());
    }
    for (const Asset& member : members) {
      // A name can come from the list and from a family, or from both folders. The first one
      // stays, so an asset listed before its family keeps its own size.
      if (!done.insert(member.place + member.name).second) continue;
      if (member.place.ends_with(JIGSAWS)) {
        jigsaws[member.place + without(THUMB, member.stem())].push_back(member);
      } else {
        addFiles(commission, {member});
      }
    }
  }
  // The groups are complete only now, since any later asset could still have added a size to one.
  for (const auto& [name, files] : jigsaws) addFiles(commission, files);
}

}  // namespace assets

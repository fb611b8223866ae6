#include "tests/ui/WidgetFixture.h"

#include "engine/base/Json.h"
#include "engine/platform/PictureFile.h"
#include "tests/engine/data/ZipFile.h"
#include "tools/assets/list/AssetList.h"

namespace tarso {

namespace {

/// One empty page, of which each symbol shows as much as it is large.
std::string describeLibrary(const std::string& library) {
  engine::Json textures = engine::Json::array();
  for (const auto& asset : assets::readAssetList("art/assets.tsv")) {
    if (asset.kind != assets::Asset::Kind::image || asset.place != library) continue;
    const bool isFree = asset.size.width == 0;
    const double width = isFree ? 32 : asset.size.width, height = isFree ? 32 : asset.size.height;
    const auto origin = asset.registrationPoint(width, height).value_or(assets::Point{});
    textures.push_back({{"symbol", asset.name},
                        {"rect", {0, 0, width, height}},
                        {"origin", {origin.x, origin.y}}});
  }
  const engine::Json atlas = {{"file", "atlas0.png"}, {"textures", textures}};
  const engine::Json group = {{"scaleFactor", 1}, {"atlases", engine::Json::array({atlas})}};
  const engine::Json description = {{"frameRate", 60},
                                    {"md5", ""},
                                    {"movies", engine::Json::array()},
                                    {"textureGroups", engine::Json::array({group})}};
  return description.dump();
}

}  // namespace

void WidgetFixture::loadLibraries() const {
  const std::string page = engine::encodePng(engine::Bitmap(512, 512));
  for (const char* library : {"Common", "Menu", "Game"}) {
    engine::writeZip(
        folder + "/package/" + Atlases::folder() + library + ".zip",
        {{"version", "2"}, {"library.json", describeLibrary(library)}, {"atlas0.png", page}});
  }
  loadLibrary(Atlases::COMMON_ASSETS);
  loadLibrary(Atlases::MAIN_MENU_ASSETS);
}

}  // namespace tarso

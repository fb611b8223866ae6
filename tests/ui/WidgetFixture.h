#pragma once

#include "engine/base/Json.h"
#include "engine/platform/PictureFile.h"
#include "tests/GameScreen.h"
#include "tests/engine/data/ZipFile.h"
#include "tools/assets/list/AssetList.h"

namespace tarso {

/// The atlas libraries hold plain pictures of the right sizes.
class WidgetFixture : public GameScreen {
 protected:
  WidgetFixture() { loadLibraries(); }

  void restart(const char* edition) {
    GameScreen::restart(edition);
    loadLibraries();
  }

 private:
  void loadLibraries() const {
    for (const char* library : {"Common", "Menu", "Game"}) writeLibrary(library);
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
  }

  /// Without its pictures, which here are all empty.
  void writeLibrary(const std::string& library) const {
    engine::Json textures = engine::Json::array();
    engine::Bitmap page(512, 512);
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
    engine::writeZip(folder + "/package/" + Atlases::folder() + library + ".zip",
                     {{"version", "2"},
                      {"library.json", description.dump()},
                      {"atlas0.png", engine::encodePng(page)}});
  }
};

}  // namespace tarso

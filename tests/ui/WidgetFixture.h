#pragma once

#include <iostream>
#include <optional>

#include "appconfig/AppConfig.h"
#include "appearance/Dimentions.h"
#include "engine/app/Application.h"
#include "engine/base/Json.h"
#include "engine/data/Jobs.h"
#include "engine/driver/Driver.h"
#include "engine/platform/PictureFile.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/ZipFile.h"
#include "tools/assets/list/AssetList.h"

namespace tarso {

/// A game area of 320 x 568 points on which widgets are touched by a driver's fingers. The atlas
/// libraries hold plain pictures of the right sizes.
class WidgetFixture : public engine::TemporaryFiles {
 protected:
  WidgetFixture() { restart("KT"); }

  void restart(const char* edition) {
    driver_.reset();
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
    setScreen(640, 1136);
    for (const char* library : {"Common", "Menu", "Game"}) writeLibrary(library);
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::MAIN_MENU_ASSETS);
    engine::Application::instance().startStage();
    driver_.emplace(engine::Application::instance(), std::cout);
  }

  void loadLibrary(const char* name) {
    Atlases::instance().loadAnimAssets(name);
    engine::Jobs::instance().finishAll();
  }

  /// As when the window changes its size, in pixels.
  void resize(int width, int height) {
    setScreen(width, height);
    AppMain::instance().resizeSignal.dispatch();
  }

  engine::Driver& driver() { return *driver_; }
  static engine::Stage& stage() { return engine::Application::instance().stage(); }

 private:
  static void setScreen(int width, int height) {
    engine::Window::instance().resize(width, height);
    Dimentions::setupGameDimentions(width, height);
    Dimentions::setupGameResolution(width);
    stage().setStageSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
    stage().setViewport({0, 0, static_cast<double>(width), static_cast<double>(height)});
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

  std::optional<engine::Driver> driver_;
};

}  // namespace tarso

#pragma once

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <iostream>
#include <map>
#include <optional>
#include <sstream>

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
    for (const auto& [library, symbols] : listedSymbols()) writeLibrary(library, symbols);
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
  struct Symbol {
    std::string name;
    double width;
    double height;
    bool centred;
  };
  using Libraries = std::map<std::string, std::vector<Symbol>>;

  static void setScreen(int width, int height) {
    engine::Window::instance().resize(width, height);
    Dimentions::setupGameDimentions(width, height);
    Dimentions::setupGameResolution(width);
    stage().setStageSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
    stage().setViewport({0, 0, static_cast<double>(width), static_cast<double>(height)});
  }

  static Libraries listedSymbols() {
    Libraries libraries;
    std::ifstream list("art/assets.tsv");
    for (std::string line; std::getline(list, line);) {
      std::istringstream row(line);
      std::string kind, places, name, size, registration;
      for (std::string* field : {&kind, &places, &name, &size, &registration}) {
        std::getline(row, *field, '\t');
      }
      if (kind != "atlas-image") continue;
      Symbol symbol{name, 32, 32, registration != "top-left"};
      const std::size_t number = std::min(size.find_first_of("0123456789"), size.size());
      std::sscanf(size.c_str() + number, "%lf x %lf", &symbol.width, &symbol.height);
      for (const char* library : {"Common", "Menu", "Game"}) {
        if (places.find(library) != std::string::npos) libraries[library].push_back(symbol);
      }
    }
    return libraries;
  }

  void writeLibrary(const std::string& library, const std::vector<Symbol>& symbols) const {
    engine::Json textures = engine::Json::array();
    double width = 1, height = 1;
    for (const auto& symbol : symbols) {
      const double share = symbol.centred ? 0.5 : 0;
      textures.push_back({{"symbol", symbol.name},
                          {"rect", {0, 0, symbol.width, symbol.height}},
                          {"origin", {symbol.width * share, symbol.height * share}}});
      width = std::max(width, symbol.width);
      height = std::max(height, symbol.height);
    }
    const engine::Json atlas = {{"file", "atlas0.png"}, {"textures", textures}};
    const engine::Json group = {{"scaleFactor", 1}, {"atlases", engine::Json::array({atlas})}};
    const engine::Json description = {{"frameRate", 60},
                                      {"md5", ""},
                                      {"movies", engine::Json::array()},
                                      {"textureGroups", engine::Json::array({group})}};
    const engine::Bitmap page(static_cast<int>(width), static_cast<int>(height));
    engine::writeZip(folder + "/package/" + Atlases::folder() + library + ".zip",
                     {{"version", "2"},
                      {"library.json", description.dump()},
                      {"atlas0.png", engine::encodePng(page)}});
  }

  std::optional<engine::Driver> driver_;
};

}  // namespace tarso

#pragma once

#include <iostream>
#include <optional>

#include "appconfig/AppConfig.h"
#include "appearance/Dimentions.h"
#include "engine/app/Application.h"
#include "engine/data/Jobs.h"
#include "engine/driver/Driver.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

/// The game's screen for a test: 320 x 568 points of two pixels each, on which a driver's fingers
/// play.
class GameScreen : public engine::TemporaryFiles {
 protected:
  /// Pictures come from a built package, or from what the test writes into `folder` + "/package".
  explicit GameScreen(std::string package = {}) : package_(std::move(package)) { restart("KT"); }

  /// As a new process does, with the data of the last one.
  void restart(const char* edition) {
    driver_.reset();
    engine::Services::dropAll();
    if (!package_.empty()) engine::Files::setRoots({package_, folder, folder, folder});
    AppConfig::setEdition(edition);
    setScreen(640, 1136);
    engine::Application::instance().startStage();
    driver_.emplace(engine::Application::instance(), std::cout);
  }

  static void loadLibrary(const char* name) {
    Atlases::instance().loadAnimAssets(name);
    engine::Jobs::instance().finishAll();
  }

  /// As when the window changes its size, in pixels.
  static void resize(int width, int height) {
    setScreen(width, height);
    AppMain::instance().resizeSignal.dispatch();
    AppMain::instance().resizeSignal2.dispatch();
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

  const std::string package_;
  std::optional<engine::Driver> driver_;
};

}  // namespace tarso

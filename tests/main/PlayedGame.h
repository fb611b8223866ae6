#pragma once

#include <gtest/gtest.h>

#include <iostream>
#include <optional>
#include <sstream>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/ScriptedHttp.h"
#include "main/GameDriver.h"
#include "main/Start.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

/// The whole game, from its start on, played by touches alone.
struct PlayedGame : engine::TemporaryFiles {
  void TearDown() override {
    close();
    engine::UncaughtErrors::setReceiver({});
  }

  /// As a new process does, with the data of the last one.
  void open(const Options& options) {
    close();
    prepare(options, true);
    const std::string edition = options.edition == "KT" ? "" : "-" + options.edition;
    engine::Files::setRoots({PACKAGES "/package" + edition, folder, folder, folder});
    engine::Random::instance().seed(options.seed.value_or(1));
    engine::Time::instance().set(options.wallMilliseconds ? options.wallMilliseconds : 1.8e12);
    start(options, engine::make<engine::ScriptedHttp>());
    driver.emplace(std::cout);
    driver->wait(3);
  }

  void close() {
    driver.reset();
    engine::Services::dropAll();
  }

  /// Commands of GameDriver, one a line.
  void play(const std::string& script) {
    std::istringstream lines(script);
    ASSERT_TRUE(driver->run(lines));
  }

  std::optional<GameDriver> driver;
};

}  // namespace tarso

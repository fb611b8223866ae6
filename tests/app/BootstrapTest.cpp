#include <gtest/gtest.h>

#include "app/Bootstrap.h"
#include "appearance/Dimentions.h"
#include "debug/Console.h"
#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/data/KeyValueStore.h"
#include "engine/device/Device.h"
#include "engine/device/Invocations.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/device/ScriptedGameServices.h"
#include "engine/platform/PictureFile.h"
#include "ports/Shell.h"
#include "services/userdata/CloudDataStore.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/ZipFile.h"

namespace tarso {

using engine::Application;
using engine::WindowEvent;

/// The smallest package with which the game starts: no sound, no font.
void writePackage(const std::string& folder) {
  const std::string picture = engine::encodePng(engine::Bitmap(64, 96));
  const auto writeLibrary = [&](const std::string& name, const std::string& symbol) {
    engine::writeZip(
        folder + "/atlases/at2/" + name + ".zip",
        {{"version", "2"},
         {"library.json", R"({"frameRate": 60, "md5": "", "movies": [],
                         "textureGroups": [{"scaleFactor": 1, "atlases": [{"file": "atlas0.png",
                           "textures": [{"symbol": ")" +
                              symbol + R"(", "rect": [0, 0, 8, 8], "origin": [0, 0]}]}]}]})"},
         {"atlas0.png", picture}});
  };
  writeLibrary("Common", "IconSound");
  writeLibrary("Menu", "TitleButtonBg");
  engine::Files::stored().write("backgrounds/MenuBG_@2.jpg", picture);
  engine::Files::stored().write("images/qv_logo_@2.png", picture);
}

struct BootstrapTest : engine::TemporaryFiles {
  void SetUp() override {
    engine::Files::setRoots({.packaged = folder, .stored = folder, .cached = folder});
    engine::Window::instance().resize(640, 1136);
    writePackage(folder);
  }
  void TearDown() override { engine::UncaughtErrors::setReceiver({}); }

  void launch() {
    Shell::instance().finishedInitialLoad.add([this] { ++starts; });
    engine::Invocations::instance().start();
    engine::provide<AppMain, Bootstrap>()->launch();
  }

  static void handle(WindowEvent::Kind kind) { Application::instance().handle({kind}); }

  static void wait(double seconds) {
    for (int i = 0; i < seconds * 60; ++i) {
      engine::Jobs::instance().finishAll();
      Application::instance().step();
    }
  }

  static bool splashIsThere() { return !Application::instance().overlay().children().empty(); }

  int starts = 0;
};

TEST_F(BootstrapTest, StartsWithoutSoundAndFont) {
  launch();
  wait(1);
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(splashIsThere());
  EXPECT_TRUE(Application::instance().isStageRunning());
}

TEST_F(BootstrapTest, MayBeSentAwayAtAnyMomentOfTheStart) {
  bool isLoading = true;
  for (int moment = 0; isLoading; ++moment) {
    SCOPED_TRACE(moment);
    engine::Services::dropAll();
    starts = 0;
    launch();
    for (int i = 0; i < moment; ++i) isLoading = engine::Jobs::instance().finishRound();
    handle(WindowEvent::Kind::Deactivated);
    wait(0.1);
    handle(WindowEvent::Kind::Activated);
    wait(0.5);
    EXPECT_EQ(starts, 1);
    EXPECT_FALSE(splashIsThere());
  }
}

TEST_F(BootstrapTest, AnUnreadableLibraryKeepsTheSplashAndAsksForHelp) {
  engine::Files::stored().write("atlases/at2/Menu.zip", "damaged");
  const auto sheet = engine::provide<engine::ShareSheet, engine::ScriptedShareSheet>();
  launch();
  wait(89);
  EXPECT_EQ(starts, 0);
  EXPECT_TRUE(splashIsThere());
  EXPECT_EQ(Console::instance().text(), "");
  wait(2);
  EXPECT_NE(Console::instance().text().find("taking a long time to load"), std::string::npos);
  EXPECT_EQ(sheet->shared.size(), 1u);
}

TEST_F(BootstrapTest, StartsThoughNoServiceAnswers) {
  for (const bool isSignInSilent : {true, false}) {
    engine::Services::dropAll();
    starts = 0;
    engine::provide<engine::GameServices, engine::ScriptedGameServices>()->conduct.isSilent =
        isSignInSilent;
    engine::provide<engine::SavedGames, engine::ScriptedSavedGames>()->conduct.isSilent = true;
    launch();
    wait(11);
    EXPECT_EQ(starts, 0);
    wait(2);
    EXPECT_EQ(starts, 1);
  }
}

struct SlowCloud : CloudDataStore {
  void loadOnStartup() override {}
  bool shouldSync() const override { return true; }
  engine::Json readUserData() const override {
    ++reads;
    return nullptr;
  }
  mutable int reads = 0;
};

TEST_F(BootstrapTest, DoesNotWaitLongForTheCloud) {
  const auto cloud = engine::provide<CloudDataStore, SlowCloud>();
  launch();
  wait(11);
  EXPECT_EQ(starts, 0);
  wait(2);
  EXPECT_EQ(starts, 1);

  cloud->reads = 0;
  cloud->loadOnStartupComplete.dispatch();
  EXPECT_GT(cloud->reads, 0) << "what comes late is merged all the same";
  EXPECT_EQ(starts, 1);
}

TEST_F(BootstrapTest, WhatWasOnlyNotedIsStoredWhenThePlayerLeaves) {
  launch();
  wait(1);
  const auto store = engine::KeyValueStore::open("news");
  store->set("read", 7);
  handle(WindowEvent::Kind::Deactivated);
  const std::string file =
      engine::KeyValueStore::fileName("news", engine::KeyValueStore::application());
  EXPECT_EQ(engine::KeyValueStore::readFile(file), engine::Json({{"read", 7}}));
}

struct CountingDevice : engine::Device {
  void resetDisplaySettings() override { ++resets; }
  void mendBlackScreen() override { ++mended; }
  int resets = 0, mended = 0;
};

TEST_F(BootstrapTest, TheDisplayIsAsItShouldBeWheneverThePlayerComesBack) {
  const auto device = engine::provide<engine::Device, CountingDevice>();
  launch();
  wait(1);
  const int atStart = device->resets;
  EXPECT_GE(atStart, 2) << "with the stage, and once everything is loaded";
  handle(WindowEvent::Kind::Deactivated);
  EXPECT_EQ(device->resets, atStart);
  handle(WindowEvent::Kind::Activated);
  EXPECT_EQ(device->resets, atStart + 1);
  EXPECT_EQ(device->mended, 1);
  engine::guard([] { throw engine::Error("nobody catches this"); });
  EXPECT_EQ(device->resets, atStart + 2);
}

TEST_F(BootstrapTest, ANewSizeIsToldWhenTheGameIsInFront) {
  launch();
  wait(1);
  int resizes = 0;
  AppMain::instance().resizeSignal.add([&] { ++resizes; });
  handle(WindowEvent::Kind::Deactivated);
  engine::Window::instance().resize(1136, 640);
  handle(WindowEvent::Kind::Resized);
  EXPECT_EQ(resizes, 0);
  EXPECT_FALSE(Dimentions::IS_LANDSCAPE);
  handle(WindowEvent::Kind::Activated);
  EXPECT_EQ(resizes, 1);
  EXPECT_TRUE(Dimentions::IS_LANDSCAPE);
  EXPECT_EQ(Application::instance().stage().viewport(), (engine::Rect{0, 0, 1136, 640}));
}

TEST_F(BootstrapTest, TheStageCoversTheScreen) {
  launch();
  wait(1);
  for (const auto& [width, height] : {std::pair(960, 1600), {1080, 1920}, {976, 640}, {700, 700}}) {
    engine::Window::instance().resize(width, height);
    handle(WindowEvent::Kind::Resized);
    const engine::Rect viewport = Application::instance().stage().viewport();
    EXPECT_EQ(viewport.x, 0);
    EXPECT_EQ(viewport.width, width);
    EXPECT_NEAR(viewport.height, height, 1);
  }
}

TEST_F(BootstrapTest, RenderingIsPausedOnceHoweverOftenItIsAsked) {
  launch();
  wait(1);
  AppMain& appMain = AppMain::instance();
  appMain.pauseRendering();
  appMain.pauseRendering();
  handle(WindowEvent::Kind::Deactivated);
  handle(WindowEvent::Kind::Activated);
  EXPECT_FALSE(Application::instance().isStageRunning());
  appMain.resumeRendering();
  EXPECT_TRUE(Application::instance().isStageRunning());
}

TEST_F(BootstrapTest, ATouchSheetCoversTheScreenUntilItIsCleared) {
  launch();
  wait(1);
  AppMain::instance().addTouchbleShape();
  AppMain::instance().addTouchbleShape();
  EXPECT_EQ(Application::instance().overlay().children().size(), 1u);
  EXPECT_TRUE(Application::instance().overlay().touches().hits({630, 1130}));
  AppMain::instance().clearTouchbleShape();
  EXPECT_FALSE(Application::instance().overlay().touches().hits({630, 1130}));
}

TEST_F(BootstrapTest, AScreenThatFailsDoesNotKeepTheGameFromComingBack) {
  launch();
  wait(1);
  int told = 0;
  AppMain& appMain = AppMain::instance();
  for (auto* signal : {&appMain.stageDeactivated, &appMain.resizeSignal, &appMain.stageActivated}) {
    signal->add([] { throw engine::Error("can't be laid out"); });
    signal->add([&] { ++told; });
  }
  handle(WindowEvent::Kind::Deactivated);
  handle(WindowEvent::Kind::Activated);
  EXPECT_EQ(told, 3);
  EXPECT_TRUE(Application::instance().isStageRunning());
}

TEST_F(BootstrapTest, TheConsoleLiesOverTheSplash) {
  Console::instance().debug("early");
  const auto console = Application::instance().overlay().children().back();
  launch();
  while (Application::instance().overlay().children().size() < 2) {
    ASSERT_TRUE(engine::Jobs::instance().finishRound());
  }
  EXPECT_EQ(Application::instance().overlay().children().back(), console);
}

}  // namespace tarso

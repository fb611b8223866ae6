/*
 * Checks how backgrounds are loaded, replaced when they can't be had, and fitted to the screen.
 * Pictures are written to a temporary folder or answered by a scripted Http, so their sizes show
 * which one was used. Loading is asynchronous: bgLoadedSignal tells of the end, and only after
 * finishAll() may a test rely on the texture.
 */
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/platform/PictureFile.h"
#include "resources/Backgrounds.h"
#include "services/cache/ImageCacheBuckets.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

struct BackgroundsTest : engine::TemporaryFiles {
  void SetUp() override { startAs("KT"); }
  // Puts the edition back, so that one test's choice doesn't reach the next.
  void TearDown() override { startAs("KT"); }

  void startAs(const char* edition) {
    // The services go first, so that Backgrounds is created anew under the edition, folders and
    // screen set here.
    engine::Services::dropAll();
    AppConfig::setEdition(edition);
    engine::Files::setRoots({.packaged = folder, .stored = folder, .cached = folder});
    setScreen(640, 1136);
  }

  static void setScreen(int width, int height) {
    Dimentions::setupGameDimentions(width, height);
    Dimentions::setupGameResolution(width);
  }

  void write(const std::string& name, int width, int height) {
    // Files named "_@2" hold two pixels to a unit: 40 pixels give a texture 20 wide.
    engine::Files::stored().write("backgrounds/" + name,
                                  engine::encodePng(engine::Bitmap(width, height)));
  }

  /// Tells of loads that ended within the call, then of all.
  int loadGameBg(const std::string& name) {
    int signals = 0;
    Backgrounds::instance().bgLoadedSignal.add([&] { ++signals; });
    Backgrounds::instance().loadBgTexture(name);
    const int atOnce = signals;
    engine::Jobs::instance().finishAll();
    EXPECT_EQ(signals, 1);
    // The listener refers to the local `signals`, which is gone once the method returns.
    Backgrounds::instance().bgLoadedSignal.removeAll();
    return atOnce;
  }
};

TEST_F(BackgroundsTest, TheMenuPictureCoversEveryScreen) {
  write("MenuBG_@2.jpg", 64, 96);
  Backgrounds& backgrounds = Backgrounds::instance();
  backgrounds.loadMenuBgTexture();
  engine::Jobs::instance().finishAll();

  // The picture is 2:3. The first screen has that shape, the second is taller and the third wider,
  // so the fit must work by height as well as by width.
  for (const auto& [width, height] : {std::pair(640, 960), {640, 1400}, {800, 900}}) {
    setScreen(width, height);
    const engine::Rect upright = backgrounds.createMenuBg()->bounds(nullptr);
    EXPECT_EQ(upright.x, 0);
    EXPECT_GE(upright.width, Dimentions::GAME_WIDTH - 1e-6);
    EXPECT_GE(upright.height, Dimentions::GAME_HEIGHT - 1e-6);

    // With the sides swapped, the picture has to match the screen exactly instead of just covering
    // it.
    setScreen(height, width);
    const engine::Rect lying = backgrounds.createMenuBg()->bounds(nullptr);
    EXPECT_NEAR(lying.width, Dimentions::GAME_WIDTH, 1e-6);
    EXPECT_NEAR(lying.height, Dimentions::GAME_HEIGHT, 1e-6);
  }
}

TEST_F(BackgroundsTest, APictureThatWasGivenUpIsAskedForAgain) {
  const auto http = engine::provide<engine::Http, engine::ScriptedHttp>();
  http->answer = [](const auto&) { return std::nullopt; };  // it gets lost
  for (const std::size_t times : {1, 2}) {
    Backgrounds::instance().loadBgTexture("night", "https://host/");
    EXPECT_EQ(http->requests.size(), times);
    // Ends the unanswered request. The next round must then send a second one and not go on
    // waiting for the first.
    ImageCacheBuckets::instance().giveUp();
  }
}

TEST_F(BackgroundsTest, OnlyAnotherBoardPictureIsLoaded) {
  write("2/BG_TILE_3_@2.jpg", 40, 20);
  write("2/BG_1_@2.jpg", 80, 80);
  Backgrounds& backgrounds = Backgrounds::instance();

  EXPECT_EQ(loadGameBg("BG_TILE_3"), 0);
  EXPECT_EQ(backgrounds.getGameBgTexture()->width(), 20);
  EXPECT_TRUE(backgrounds.bgTiled());
  // The same picture again is not loaded anew, so the signal comes within the call, unlike the 0
  // before.
  EXPECT_EQ(loadGameBg("BG_TILE_3"), 1);

  EXPECT_EQ(loadGameBg("BG_MISSING"), 0);
  // BG_1 is used for the missing file: 80 pixels, 40 units. The name stays the one asked for.
  EXPECT_EQ(backgrounds.getGameBgTexture()->width(), 40) << "the first picture stands in";
  EXPECT_EQ(backgrounds.getBgTextureName(), "BG_MISSING");
}

TEST_F(BackgroundsTest, WhateverLiesUnderABoardCanBeScaledToCoverTheScreen) {
  for (const char* name : {"BG_TILE_1", "BG_1", "BG_1_LARGE"}) {
    write(std::string("2/") + name + "_@2.jpg", 80, 80);
    loadGameBg(name);
    const auto ground = Backgrounds::instance().createGameBg(1088, 1088);
    // Works only if width() follows the scale in proportion, whether the ground is tiled, a single
    // picture or a large one.
    ground->setScale(568 / ground->width());
    EXPECT_NEAR(ground->width(), 568, 1e-6) << name;
  }
}

TEST_F(BackgroundsTest, AskingTwiceWaitsForThePicture) {
  Backgrounds& backgrounds = Backgrounds::instance();
  int signals = 0;
  backgrounds.bgLoadedSignal.add([&] {
    ++signals;
    EXPECT_TRUE(backgrounds.getGameBgTexture()) << "a plain one where nothing can be read";
  });
  backgrounds.loadBgTexture("BG_1");
  // Joins the load under way: neither call signals at once, and together they cause one signal.
  backgrounds.loadBgTexture("BG_1");
  EXPECT_EQ(signals, 0);
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(signals, 1);
}

TEST_F(BackgroundsTest, EachEditionHasItsOwnGroundBehindResults) {
  write("MenuBG_@2.jpg", 64, 96);
  write("ResultsBG_@2.jpg", 64, 192);
  // KT's ground is as high as the screen, 1136 / 2 = 568. LQX shows the results picture, three
  // times as high as wide, so 320 across makes 960.
  for (const auto& [edition, height] : {std::pair("KT", 568), {"LQX", 960}}) {
    startAs(edition);
    Backgrounds& backgrounds = Backgrounds::instance();
    backgrounds.loadMenuBgTexture();
    backgrounds.loadYellowResultsTexture();
    engine::Jobs::instance().finishAll();
    EXPECT_NEAR(backgrounds.createResultsScreenBg(true)->height(), height, 1e-6);
  }
}

TEST_F(BackgroundsTest, ADownloadThatFailedIsTriedAgainTheNextTime) {
  write("2/BG_1_@2.jpg", 80, 80);
  const auto http = engine::provide<engine::Http, engine::ScriptedHttp>();
  Backgrounds& backgrounds = Backgrounds::instance();
  const auto widthOfLoaded = [&] {
    backgrounds.loadBgTexture("own.jpg", "http://puzzles/");
    engine::Jobs::instance().finishAll();
    return backgrounds.getGameBgTexture()->width();
  };
  // No answer is scripted yet, so the download fails and BG_1 gives 80 / 2 = 40. That failure must
  // not be remembered under the name, or the next call would not ask again.
  EXPECT_EQ(widthOfLoaded(), 40) << "the first picture stands in";
  http->answer = [](const engine::HttpRequest&) {
    return engine::HttpReply{.status = 200, .body = engine::encodePng(engine::Bitmap(20, 20))};
  };
  EXPECT_EQ(widthOfLoaded(), 10);
  // Further requests would fail again, so the 10 can only come from the copy already fetched.
  http->answer = nullptr;
  EXPECT_EQ(widthOfLoaded(), 10) << "and is kept";
}

}  // namespace tarso

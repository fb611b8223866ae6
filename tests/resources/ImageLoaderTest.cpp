#include <gmock/gmock.h>

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/data/Timers.h"
#include "engine/platform/PictureFile.h"
#include "resources/ImageLoader.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using testing::ElementsAre;

struct ImageLoaderTest : engine::TemporaryFiles {
  void SetUp() override {
    engine::Files::setRoots({.packaged = folder, .stored = folder, .cached = folder});
    Dimentions::setupGameDimentions(640, 960);
    Dimentions::setupGameResolution(640);
    loader = engine::make<ImageLoader>();
    loader->assetsLoadedSignal.add([this] { ++loaded; });
    loader->assetsErrorSignal.add([this] { ++failed; });
  }

  const std::string picture = engine::encodePng(engine::Bitmap(40, 20));
  std::shared_ptr<ImageLoader> loader;
  int loaded = 0, failed = 0;
};

TEST_F(ImageLoaderTest, MissingFilesAreLeftOut) {
  engine::Files::stored().write("clues/a_@2.jpg", picture);
  loader->loadLocalAssets(
      {ResourceData::createClueResourceData("a"), ResourceData::createClueResourceData("missing")});
  EXPECT_EQ(loaded, 0);
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(loaded, 1);
  ASSERT_TRUE(loader->getAsset("a"));
  EXPECT_EQ(loader->getAsset("a")->width(), 20);
  EXPECT_FALSE(loader->getAsset("missing"));

  loader->destroy();
  EXPECT_FALSE(loader->getAsset("a"));
}

TEST_F(ImageLoaderTest, APictureIsAsLargeOnEveryScreen) {
  const ResourceData clue = ResourceData::createClueResourceData("a");
  engine::Files::stored().write("clues/a_@2.jpg", picture);
  for (const int width : {640, 828, 1080, 1170, 1280}) {
    SCOPED_TRACE(width);
    Dimentions::setupGameDimentions(width, 2 * width);
    Dimentions::setupGameResolution(width);
    loader->destroy();
    loader->loadLocalAssets({clue});
    engine::Jobs::instance().finishAll();
    EXPECT_DOUBLE_EQ(loader->getAsset("a")->width() * clue.imageScale(), 20);
  }
}

TEST_F(ImageLoaderTest, ADamagedFileIsTriedAgainButNotForEver) {
  engine::Files::stored().write("clues/a_@2.jpg", "damaged");
  loader->loadLocalAssets({ResourceData::createClueResourceData("a")});
  for (int i = 0; i < 50; ++i) {
    engine::Jobs::instance().finishAll();
    engine::Timers::instance().advance(200);
  }
  EXPECT_EQ(loaded, 0);
  EXPECT_EQ(failed, 1);
}

TEST_F(ImageLoaderTest, TheFirstAddressThatHasThePictureServes) {
  const auto http = engine::provide<engine::Http, engine::ScriptedHttp>();
  http->answer = [&](const engine::HttpRequest& request) {
    const bool known = request.url == "http://host/b";
    return engine::HttpReply{.status = known ? 200 : 404, .body = known ? picture : "none"};
  };
  std::vector<double> widths;
  loader->remoteImageLoadedSignal.add(
      [&](const std::shared_ptr<engine::Image>& image) { widths.push_back(image->width()); });
  loader->remoteImageErrorSignal.add([this] { ++failed; });

  loader->loadRemoteImage({"http://host/a", "http://host/b", "http://host/c"}, "picture");
  engine::Jobs::instance().finishAll();
  EXPECT_THAT(widths, ElementsAre(20));
  EXPECT_EQ(http->requests.size(), 2u);

  loader->loadRemoteImage({"http://host/a", "http://host/c"}, "picture");
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(failed, 1);
}

TEST_F(ImageLoaderTest, LoadersOfOneCacheTellTheirPicturesApart) {
  const auto http = engine::provide<engine::Http, engine::ScriptedHttp>();
  http->answer = [&](const engine::HttpRequest& request) {
    return engine::HttpReply{
        .status = 200,
        .body = request.url == "http://host/damaged" ? "none" : engine::encodePng({4, 2})};
  };
  std::string told;
  const auto load = [&](const std::string& name) {
    auto other = engine::make<ImageLoader>("noCache");
    other->remoteImageLoadedSignal.add([&told, name] { told += name + " loaded "; });
    other->remoteImageErrorSignal.add([&told, name] { told += name + " failed "; });
    other->loadRemoteImage({"http://host/" + name}, name);
    return other;
  };
  const auto a = load("a"), damaged = load("damaged"), left = load("left"), b = load("b");
  left->destroy();
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(told, "a loaded damaged failed b loaded ");
  EXPECT_TRUE(engine::Files::cached().isFile("noCache/host/b"));
}

}  // namespace tarso

#include <gmock/gmock.h>

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/data/Timers.h"
#include "engine/platform/PictureFile.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "resources/PuzzleImages.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {

using testing::ElementsAre;
using testing::EndsWith;

struct PuzzleImagesTest : engine::TemporaryFiles {
  void SetUp() override {
    engine::Files::setRoots(
        {.packaged = folder, .stored = folder + "/stored", .cached = folder + "/cached"});
    Dimentions::setupGameDimentions(640, 960);
    Dimentions::setupGameResolution(640);
    http->answer = [this](const engine::HttpRequest&) {
      return engine::HttpReply{.status = serverWorks ? 200 : 500, .body = picture};
    };
  }

  bool load(PuzzleImages& images) {
    int loaded = 0, failed = 0;
    images.assetsLoadedSignal.add([&] { ++loaded; });
    images.assetsErrorSignal.add([&] { ++failed; });
    images.loadPuzzleAssets();
    engine::Jobs::instance().finishAll();
    EXPECT_EQ(loaded + failed, 1);
    return loaded == 1;
  }

  std::vector<std::string> requested() const {
    std::vector<std::string> urls;
    for (const auto& request : http->requests) urls.push_back(request->url);
    return urls;
  }

  const std::string picture = engine::encodePng(engine::Bitmap(20, 20));
  const std::shared_ptr<engine::ScriptedHttp> http =
      engine::provide<engine::Http, engine::ScriptedHttp>();
  bool serverWorks = true;
};

TEST_F(PuzzleImagesTest, APackPuzzleFindsItsPicturesInThePacksFolder) {
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  puzzle->clueTextureName = "eiffel";
  engine::Files::stored().write("parcels/p/clues/eiffel_@2.jpg", picture);
  const auto images = engine::make<PuzzleImages>(puzzle);
  images->assetBundleFolder = "parcels/p/";
  EXPECT_TRUE(load(*images));
  EXPECT_TRUE(images->getClueAsset());
  EXPECT_FALSE(images->getClueThumbAsset()) << "no file, no failure";
  EXPECT_TRUE(images->hasClueImage());
}

TEST_F(PuzzleImagesTest, PicturesOfOtherPlayersAreDownloaded) {
  const auto puzzle = std::make_shared<PuzzleData_MQ>();
  puzzle->imagesUrl = "https://images/1/";
  const auto images = engine::make<PuzzleImages>(puzzle);
  images->remote = true;
  EXPECT_TRUE(load(*images));
  EXPECT_TRUE(images->getJigsawTexture());
  EXPECT_THAT(requested(), ElementsAre("https://images/1/image_at2.jpg"));
}

TEST_F(PuzzleImagesTest, AServerGetsASecondChance) {
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  puzzle->jigsawTextureName = "snowy";
  const auto images = engine::make<PuzzleImages>(puzzle);
  images->remote = true;
  serverWorks = false;
  EXPECT_FALSE(load(*images));
  const auto jigsaw = EndsWith("/trv_jigsaw_ugc/snowy_at2.jpg");
  EXPECT_THAT(requested(), ElementsAre(jigsaw, jigsaw));
}

TEST_F(PuzzleImagesTest, ASilentServerIsNotWaitedForForEver) {
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  puzzle->jigsawTextureName = "snowy";
  const auto images = engine::make<PuzzleImages>(puzzle);
  images->remote = true;
  int failed = 0;
  images->assetsErrorSignal.add([&] { ++failed; });
  http->answer = [](const engine::HttpRequest&) { return std::nullopt; };
  images->loadPuzzleAssets();
  for (int i = 0; i < 2; ++i) {
    engine::Timers::instance().advance(60000);
    engine::Jobs::instance().finishAll();
  }
  EXPECT_EQ(failed, 1);
}

TEST_F(PuzzleImagesTest, AnEditorsPhotoOutlivesOneRelease) {
  const auto images = engine::make<PuzzleImages>(std::make_shared<PuzzleData_MQ>());
  images->importTextureFromUGC(engine::Bitmap(8, 8));
  images->destroy();
  EXPECT_TRUE(images->getJigsawTexture());
  images->destroy();
  EXPECT_FALSE(images->getJigsawTexture());
}

}  // namespace tarso

#include <gtest/gtest.h>

#include "appearance/Dimentions.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "engine/display/Quad.h"
#include "engine/display/Sprite.h"
#include "engine/motion/AnimationClock.h"
#include "engine/platform/PictureFile.h"
#include "particles/NiceLayeredShine.h"
#include "resources/Atlases.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/ZipFile.h"

namespace tarso {

struct NiceLayeredShineTest : engine::TemporaryFiles {
  void SetUp() override {
    Dimentions::setupGameDimentions(320, 480);
    Dimentions::setupGameResolution(320);
    engine::writeZip(folder + "/package/atlases/at1/Menu.zip",
                     {{"version", "2"},
                      {"library.json", R"({"frameRate": 60, "md5": "", "movies": [],
                         "textureGroups": [{"scaleFactor": 1, "atlases": [{"file": "atlas0.png",
                           "textures": [{"symbol": "ShineGradient", "rect": [0, 0, 8, 60],
                                         "origin": [0, 0]}]}]}]})"},
                      {"atlas0.png", engine::encodePng(engine::Bitmap(8, 60))}});
    Atlases::instance().loadAnimAssets("Menu");
    engine::Jobs::instance().finishAll();
    row = parent->addChild(engine::make<engine::Quad>(300, 60));
  }

  static void wait(double seconds) {
    for (int i = 0; i < seconds * 60; ++i) engine::AnimationClock::stage().advance(1.0 / 60);
  }
  int bands() const { return static_cast<int>(parent->children().size()) - 1; }

  const std::shared_ptr<engine::Sprite> parent = engine::make<engine::Sprite>();
  std::shared_ptr<engine::DisplayObject> row;
};

TEST_F(NiceLayeredShineTest, ABandRunsOverTheRowAndIsGone) {
  const auto above = parent->addChild(engine::make<engine::Sprite>());
  const auto shine = engine::make<NiceLayeredShine>(row, NiceLayeredShine::Options{.delay = 2});
  wait(1.9);
  EXPECT_EQ(bands(), 1);
  wait(0.2);
  EXPECT_EQ(bands(), 2);
  EXPECT_EQ(parent->childIndex(above.get()), 2) << "it lies directly above the row";
  row->setVisible(false);
  wait(0.1);
  EXPECT_FALSE(parent->children()[1]->visible());
  wait(3);
  EXPECT_EQ(bands(), 1);
}

TEST_F(NiceLayeredShineTest, RepeatsUntilItsOwnerIsGone) {
  auto shine =
      engine::make<NiceLayeredShine>(row, NiceLayeredShine::Options{.delay = 2, .times = -1});
  for (int i = 0; i < 3; ++i) {
    wait(2.05);
    EXPECT_EQ(bands(), 1) << i;
  }
  shine = nullptr;
  wait(5);
  EXPECT_EQ(bands(), 0);
}

TEST_F(NiceLayeredShineTest, NeedsAnObjectWithAParent) {
  const auto alone = engine::make<engine::Quad>(10, 10);
  EXPECT_THROW(engine::make<NiceLayeredShine>(alone, NiceLayeredShine::Options{.delay = 2}),
               engine::Error);
  const auto shine = engine::make<NiceLayeredShine>(row, NiceLayeredShine::Options{.delay = 2});
  row->removeFromParent();
  wait(3);
  EXPECT_EQ(parent->children().size(), 0u) << "the row left before the light came";
}

}  // namespace tarso

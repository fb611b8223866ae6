#include <gtest/gtest.h>

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "initialisation/LoadAtlasCommand.h"
#include "resources/Atlases.h"
#include "tests/engine/data/TemporaryFiles.h"
#include "tests/engine/data/ZipFile.h"

namespace tarso {

struct LoadAtlasCommandTest : engine::TemporaryFiles {
  void SetUp() override {
    Dimentions::setupGameDimentions(320, 480);
    Dimentions::setupGameResolution(320);
    engine::writeZip(
        folder + "/package/atlases/at1/Menu.zip",
        {{"version", "2"}, {"library.json", R"({"frameRate": 60, "md5": "", "movies": [],
                         "textureGroups": [{"scaleFactor": 1, "atlases": []}]})"}});
    Atlases::instance().animAssetsLoadedSignal.add([this] { ++loads; });
  }
  int loads = 0;
};

TEST_F(LoadAtlasCommandTest, GivesUpOnALibraryThatNeverHoldsItsSymbol) {
  const auto command = engine::make<LoadAtlasCommand>("Menu", "TitleButtonBg");
  std::string reason;
  command->failed.add([&](const std::string& text) { reason = text; });
  command->execute();
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(loads, 50);
  EXPECT_EQ(reason, "Atlas assets failed to load: Menu");
  EXPECT_FALSE(Atlases::instance().isLoaded("Menu")) << "a next try reads it anew";
}

}  // namespace tarso

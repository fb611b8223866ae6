/*
 * Runs the command that loads an atlas library on two small packages in a temporary folder, which
 * can be read but hold no atlases. The symbol it waits for never turns up, so the command loads
 * the library again and again until it gives up. Nothing is sure to have happened before
 * finishAll() has worked off the jobs, so each check comes after it.
 */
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
    for (const char* library : {"Menu", "Game"}) {
      engine::writeZip(
          folder + "/package/atlases/at1/" + library + ".zip",
          {{"version", "2"}, {"library.json", R"({"frameRate": 60, "md5": "", "movies": [],
                           "textureGroups": [{"scaleFactor": 1, "atlases": []}]})"}});
    }
    // Counts the loads of either library, as the signal is shared.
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
  // One load for each try: after the fiftieth the command reports its failure.
  EXPECT_EQ(loads, 50);
  EXPECT_EQ(reason, "Atlas assets failed to load: Menu");
  EXPECT_FALSE(Atlases::instance().isLoaded("Menu")) << "a next try reads it anew";
}

TEST_F(LoadAtlasCommandTest, ALoadThatNobodyWaitsForAnyMoreChangesNothing) {
  // Loaded beforehand, to show that giving up Menu leaves another library alone.
  Atlases::instance().loadAnimAssets("Game");
  engine::Jobs::instance().finishAll();
  const auto first = engine::make<LoadAtlasCommand>("Menu", "TitleButtonBg");
  first->execute();
  first->destroy();
  // A second destroy() must not undo more than the first did.
  first->destroy();
  engine::Jobs::instance().finishAll();
  EXPECT_TRUE(Atlases::instance().isLoaded("Game"));
  EXPECT_FALSE(Atlases::instance().isLoaded("Menu"));

  // The only pointer held here is gone at the end of this statement, without a destroy().
  engine::make<LoadAtlasCommand>("Menu", "TitleButtonBg")->execute();  // and let go of it
  engine::Jobs::instance().finishAll();
  EXPECT_TRUE(Atlases::instance().isLoaded("Game"));

  const auto second = engine::make<LoadAtlasCommand>("Menu", "TitleButtonBg");
  // The destroyed command is started once more, and then given up while the second waits for the
  // same library.
  first->execute();
  second->execute();
  first->destroy();
  // Leaves out the loads from the steps above, so that the 50 belong to the second command.
  loads = 0;
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(loads, 50) << "somebody else waits for the same library";
}

}  // namespace tarso

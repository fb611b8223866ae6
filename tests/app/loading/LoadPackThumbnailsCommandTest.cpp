#include "app/loading/LoadPackThumbnailsCommand.h"
#include "models/packs/PackData.h"
#include "models/packs/PackFiles.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "resources/ImageLoader.h"
#include "tests/app/loading/LoadingFixture.h"

namespace tarso {
namespace {

TEST_F(LoadingFixture, ThumbnailsAreOfTheCluesAskedForAndADamagedOneCondemnsTheParcel) {
  const auto pack = std::make_shared<PackData>(0, "a");
  pack->source = PackData::SOURCE_PARCEL;
  const auto clue = std::make_shared<PuzzleData_Classic>(),
             jigsaw = std::make_shared<PuzzleData_Classic>();
  const auto missing = std::make_shared<PuzzleData_Classic>();
  clue->clueTextureName = "clue";
  missing->clueTextureName = "missing";
  jigsaw->jigsawTextureName = "jigsaw";
  const auto load = [&](LoadPackThumbnailsCommand::Puzzles puzzles, bool jigsaws) {
    const auto loader = engine::make<ImageLoader>();
    const auto command =
        engine::make<LoadPackThumbnailsCommand>(puzzles, pack, true, jigsaws, loader);
    std::string told = run(*command);
    for (const char* name : {"thumb_clue", "thumb_jigsaw"}) {
      if (loader->getAsset(name)) told += std::string(name) + " ";
    }
    return told;
  };
  EXPECT_EQ("at once: completed ", load({jigsaw}, false));
  EXPECT_EQ("completed thumb_clue ", load({clue, missing, jigsaw}, true));
  store("jigsaws/thumb_jigsaw_@2.jpg", "damaged");
  EXPECT_EQ("completed thumb_clue ", load({clue, jigsaw}, false));
  EXPECT_TRUE(PackFiles::hasParcel("a"));
  EXPECT_EQ("failed thumb_clue ", load({clue, jigsaw}, true));
  EXPECT_FALSE(PackFiles::hasParcel("a"));
}

}  // namespace
}  // namespace tarso

#include "engine/base/Json.h"
#include "engine/platform/PictureFile.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/PackProgress.h"
#include "screens/puzzleselect/PuzzleSelectItemRemote.h"
#include "tests/GameScreen.h"

namespace tarso {

struct PictureTile : PuzzleSelectItemRemote {
  using PuzzleSelectItemRemote::PuzzleSelectItemRemote;
  void updateThumbnailResourceData() override {
    thumbnailResourceData = ResourceData::createJigsawThumbResourceData(
        puzzleData()->jigsawTextureName, "first_challenges/");
  }
};

struct PuzzleSelectItemRemoteTest : GameScreen {
  PuzzleSelectItemRemoteTest() : GameScreen(PACKAGES "/package-MQ") {
    restart("MQ");
    loadLibrary(Atlases::COMMON_ASSETS);
  }

  bool loads(const std::string& picture) {
    const auto puzzle = std::make_shared<PuzzleData_MQ>();
    puzzle->jigsawTextureName = picture;
    const auto tile = stage().addChild(engine::make<PictureTile>(
        puzzle, std::vector{PuzzleCompleteStatus::COMPLETED, PuzzleCompleteStatus::MID_PUZZLE}));
    bool loaded = false;
    tile->imageLoaded.add([&] { loaded = true; });
    driver().wait(2);
    EXPECT_TRUE(driver().find("ProgressTicOn") && driver().find("ProgressTicMid"));
    tile->refreshProgresView({PuzzleCompleteStatus::UNLOCKED});
    EXPECT_FALSE(driver().find("ProgressTicOn") || driver().find("ProgressTicMid"));
    tile->destroy();
    return loaded;
  }
};

TEST_F(PuzzleSelectItemRemoteTest, ShowsItsPictureIfThereIsOne) {
  EXPECT_TRUE(loads("uk_sco"));
  EXPECT_FALSE(loads("lost"));
}

}  // namespace tarso

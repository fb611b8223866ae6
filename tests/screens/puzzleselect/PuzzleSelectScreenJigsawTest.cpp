#include "appconfig/DevBuild.h"
#include "engine/base/Json.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "resources/ImageLoader.h"
#include "screens/puzzleselect/PuzzleSelectScreenJigsaw.h"
#include "tests/screens/JigsawScreen.h"

namespace tarso {

using engine::make;

struct PuzzleSelectScreenJigsawTest : JigsawScreen {
  /// How many puzzles are solved in the first mode and in the second, and whether pieces came in.
  std::string after(const char* button) {
    const auto pack = PackDataManager::instance().getPackById("mq_classic_01");
    const auto progress = UserData::gameProgress().getPackProgress(pack->id);
    const int before = StoreGoldenPieces::instance().getPiecesTotal();
    const std::vector<std::shared_ptr<PuzzleData>> puzzles(6, std::make_shared<PuzzleData_MQ>());
    const auto list = stage().addChild(
        make<PuzzleSelectScreenJigsaw>(make<ImageLoader>(), pack, progress, puzzles));
    driver().wait(0.2);
    EXPECT_TRUE(driver().tapOn(button));
    list->destroy();
    std::string text;
    for (const int mode : {0, 1}) {
      text += std::to_string(std::lround(progress->getCompletness(mode) * 6)) + " ";
    }
    return text + (StoreGoldenPieces::instance().getPiecesTotal() > before ? "earned" : "");
  }
};

TEST_F(PuzzleSelectScreenJigsawTest, AdminsFinishAPackAsFarAsTheyLike) {
  DevBuild::instance().setAdminMode(true);
  EXPECT_EQ(after("FINISH\nSTANDARDS"), "6 0 ");
  EXPECT_EQ(after("ALMOST\nFINISH+"), "6 5 earned");
  EXPECT_EQ(after("FINISH"), "6 6 ");
  EXPECT_EQ(after("FINISH+"), "6 6 ") << "nothing is left to earn";
}

}  // namespace tarso

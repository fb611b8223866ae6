#include "appconfig/DevBuild.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/PackProgress.h"
#include "screens/puzzleselect/PuzzleSelectItem.h"
#include "tests/GameScreen.h"

namespace tarso {

using Status = PuzzleCompleteStatus;

struct PuzzleSelectItemTest : GameScreen {
  PuzzleSelectItemTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
  }

  void show(const std::string& clue, int status = Status::UNLOCKED, bool inProgress = false) {
    stage().removeChildren();
    const auto puzzle = std::make_shared<PuzzleData_Classic>();
    puzzle->clue = clue;
    puzzle->jigsawTextureName = "harbour";
    stage().addChild(engine::make<PuzzleSelectItem>("7", status, puzzle, inProgress));
  }
  bool shows(const char* what) { return driver().find(what); }
};

TEST_F(PuzzleSelectItemTest, KeepsAMysteryButFromAdmins) {
  show("?Famous PAINtings");
  EXPECT_TRUE(shows("F----- PAIN-----"));
  DevBuild::instance().setAdminMode(true);
  show("?Famous PAINtings");
  EXPECT_TRUE(shows("?FAMOUS PAINTINGS"));
  show("");
  EXPECT_TRUE(shows("HARBOUR")) << "without a clue there is a picture";
}

TEST_F(PuzzleSelectItemTest, ShowsHowFarThePlayerIs) {
  struct Case {
    int status;
    bool inProgress, ticked, begun, locked;
  };
  for (const Case& c : {Case{Status::UNLOCKED, false, false, false, false},
                        {Status::COMPLETED, false, true, false, false},
                        {Status::COMPLETED, true, false, true, false},
                        {Status::LOCKED, true, false, false, true}}) {
    show("Beach", c.status, c.inProgress);
    SCOPED_TRACE(c.status);
    EXPECT_EQ(shows("Tick"), c.ticked);
    EXPECT_EQ(shows("Elipsis"), c.begun);
    EXPECT_EQ(shows("LOCKED"), c.locked);
    EXPECT_EQ(shows("7"), !c.locked);
  }
}

}  // namespace tarso

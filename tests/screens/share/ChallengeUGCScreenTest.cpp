#include "tests/screens/share/ShareScreens.h"

namespace tarso {

struct ChallengeUGCScreenTest : ShareScreens {
  void open() {
    finished = 0;
    popups().showShareUGCScreen({board, {}}, {.headerText2 = "our camping trip",
                                              .code = "472KFM",
                                              .link = "https://share.example/472KFM",
                                              .isChallenge = true,
                                              .finished = [this] { ++finished; }});
  }
  void press(std::initializer_list<const char*> buttons) {
    for (const char* button : buttons) {
      driver().wait(0.3);
      EXPECT_TRUE(driver().tapOn(button)) << button;
    }
  }

  int finished = 0;
};

TEST_F(ChallengeUGCScreenTest, EndsOnceThePuzzleWasHandedOn) {
  for (const auto& road : {std::initializer_list<const char*>{"SHARE", "FINISHED"},
                           {"COPY LINK", "OK", "FINISHED"},
                           {"FINISHED", "FINISHED"},
                           {"FINISHED", "COPY CODE", "OK"}}) {
    open();
    press(road);
    EXPECT_EQ(finished, 1) << *road.begin();
    driver().wait(0.3);
    EXPECT_FALSE(driver().find("SHARE"));
    EXPECT_FALSE(popups().isShowingSomthing());
  }
  EXPECT_EQ(clipboard(), "472KFM");
}

TEST_F(ChallengeUGCScreenTest, NothingElseLeadsAway) {
  open();
  driver().tap({160, 200});
  driver().tap({20, 20});
  press({"FINISHED"});
  driver().wait(0.3);
  driver().tap({160, 20});
  driver().wait(0.3);
  EXPECT_EQ(finished, 0);
  EXPECT_TRUE(driver().find("SHARE"));
  press({"FINISHED", "COPY CODE"});
}

}  // namespace tarso

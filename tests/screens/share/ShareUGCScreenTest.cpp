#include "tests/screens/share/ShareScreens.h"

namespace tarso {

struct ShareUGCScreenTest : ShareScreens {
  void open(SharedPuzzle puzzle = {.headerText2 = "our camping trip",
                                   .code = "472KFM",
                                   .link = "https://share.example/472KFM"}) {
    popups().showShareUGCScreen({board, {}}, puzzle);
  }
};

TEST_F(ShareUGCScreenTest, SendsTheBoardAsItLayWhenTheScreenOpened) {
  open();
  board->setVisible(false);
  for (int i = 0; i < 2; ++i) ASSERT_TRUE(driver().tapOn("SHARE"));
  const auto& sent = sheet().shared;
  ASSERT_EQ(sent.size(), 2);
  EXPECT_EQ(sent[0].text, "Can you solve this puzzle? Its code is 472KFM #tarso");
  EXPECT_EQ(sent[0].link, "https://share.example/472KFM");
  ASSERT_EQ(sent[0].picture->width(), 520);
  EXPECT_EQ(sent[0].picture->at(260, 260), 0xFF996633) << "bytes: red, green, blue, alpha";
  EXPECT_EQ(sent[0].picture, sent[1].picture);
  EXPECT_TRUE(driver().find("472KFM")) << "the player still sees his own footer";
}

TEST_F(ShareUGCScreenTest, ARudePuzzleIsSentWithoutTheHashtag) {
  open({.code = "472KFM", .profane = true});
  driver().tapOn("SHARE");
  EXPECT_EQ(sheet().shared.at(0).text, "Can you solve this puzzle? Its code is 472KFM ");
}

TEST_F(ShareUGCScreenTest, CountsCompletedSharesByNetwork) {
  open();
  driver().tapOn("SHARE");
  sheet().completed.dispatch("com.apple.UIKit.activity.Mail");
  sheet().closed.dispatch();
  sheet().completed.dispatch("somebody else's");
  driver().tapOn("SHARE");
  sheet().cancelled.dispatch();
  sheet().closed.dispatch();
  driver().tapOn("SHARE");
  sheet().completed.dispatch("a new program");
  ASSERT_EQ(statistics->shares.size(), 2);
  EXPECT_EQ(statistics->shares[0].at("network"), "email");
  EXPECT_EQ(statistics->shares[1].at("network"), "other");
  EXPECT_TRUE(driver().find("SHARE"));
}

TEST_F(ShareUGCScreenTest, CopiesTheLink) {
  open();
  driver().tapOn("COPY LINK");
  EXPECT_EQ(clipboard(), "https://share.example/472KFM");
  driver().wait(0.3);
  EXPECT_TRUE(driver().tapOn("OK"));
}

TEST_F(ShareUGCScreenTest, ClosesByItsButtonAndByATapOnThePicture) {
  for (const engine::Point place : {engine::Point{160, 200}, {160, 510}}) {
    open();
    driver().tap({10, 300});
    EXPECT_TRUE(driver().find("SHARE"));
    driver().tap(place);
    EXPECT_FALSE(driver().find("SHARE"));
  }
}

TEST_F(ShareUGCScreenTest, TheBoardBelowIsNotTouched) {
  int touches = 0;
  board->touched.add([&] { ++touches; });
  open();
  driver().tap({10, 300});
  EXPECT_EQ(touches, 0);
}

}  // namespace tarso

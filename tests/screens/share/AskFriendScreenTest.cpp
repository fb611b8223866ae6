#include "engine/display/Image.h"
#include "tests/screens/share/ShareScreens.h"

namespace tarso {

struct AskFriendScreenTest : ShareScreens {
  static std::shared_ptr<engine::Texture> redClue() {
    engine::Bitmap picture(200, 200);
    for (int y = 0; y < 200; ++y) std::fill_n(picture.row(y), 200, 0xFF0000FF);
    return engine::Texture::create(picture);
  }
  static engine::Stage& overlay() { return engine::Application::instance().overlay(); }
};

TEST_F(AskFriendScreenTest, ClosesOnlyOnceThePictureWasSent) {
  popups().showAskFriendScreen({board, {}}, "S-- A-----", true);
  EXPECT_TRUE(driver().find("MYSTERY CLUE:"));
  driver().tapOn("SHARE");
  EXPECT_EQ(sheet().shared.at(0).text,
            "Can you help me with this puzzle? #tarso https://www.tarso.example/get/KT");
  EXPECT_EQ(sheet().shared.at(0).link, "");
  sheet().failed.dispatch();
  sheet().closed.dispatch();
  EXPECT_TRUE(driver().find("SHARE"));
  driver().tapOn("SHARE");
  sheet().completed.dispatch("mail");
  EXPECT_FALSE(driver().find("SHARE"));
  ASSERT_EQ(statistics->shares.size(), 1);
  EXPECT_EQ(statistics->shares[0].at("network"), "mail");
}

TEST_F(AskFriendScreenTest, APictureClueIsSeenAsItIsSent) {
  popups().showPictureClueAskFriendScreen({board, {}}, redClue());
  ASSERT_EQ(overlay().children().size(), 1);
  const auto shown = overlay().children()[0];
  driver().tapOn("SHARE");
  const auto& picture = *sheet().shared.at(0).picture;
  EXPECT_EQ(picture.at(460, 60), 0xFF0000FF) << "the clue";
  EXPECT_EQ(shown->width(), picture.width());

  const engine::Point upright = shown->position();
  resize(1136, 640);
  EXPECT_NE(shown->position(), upright);
  EXPECT_LT(shown->y() + shown->height(), 640);
  resize(640, 1136);
  EXPECT_EQ(shown->position(), upright);
  driver().tapOn("DONE");
  EXPECT_TRUE(overlay().children().empty());
}

}  // namespace tarso

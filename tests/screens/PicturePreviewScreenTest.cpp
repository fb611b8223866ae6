#include "screens/PicturePreviewScreen.h"
#include "tests/GameScreen.h"

namespace tarso {

struct PicturePreviewScreenTest : GameScreen {
  PicturePreviewScreenTest() {
    preview->completeSignal1.add([this] { told += "leaves "; });
    preview->completeSignal2.add([this] { told += "gone "; });
  }
  void tap() { driver().tap({160, 300}); }

  const std::shared_ptr<PicturePreviewScreen> preview = stage().addChild(
      engine::make<PicturePreviewScreen>(engine::Texture::create(engine::Bitmap(200, 200)), 1));
  std::string told;
};

TEST_F(PicturePreviewScreenTest, ATapClosesItOnceItHasComeIn) {
  tap();
  resize(1136, 640);
  EXPECT_EQ(told, "");
  driver().wait(0.2);
  EXPECT_TRUE(preview->isEnabled());
  tap();
  tap();
  EXPECT_EQ(told, "leaves ");
  driver().wait(0.2);
  EXPECT_EQ(told, "leaves gone ");
}

}  // namespace tarso

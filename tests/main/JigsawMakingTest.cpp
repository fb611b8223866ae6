#include "appconfig/PlatformConfig.h"
#include "engine/base/Services.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/platform/PictureFile.h"
#include "engine/platform/Window.h"
#include "main/PuzzlePlayer.h"
#include "tests/main/PlayedGame.h"

namespace tarso {

/// A player makes a jigsaw of a photo, by touches alone.
struct JigsawMakingTest : PlayedGame {
  void openLink(const std::string& link) {
    Options options;
    options.edition = "MQ";
    options.link = link;
    open(options);
  }
  /// Up to the question where the picture comes from.
  void beginPuzzle() {
    openLink("tarso://menu?action=create_a_puzzle");
    takePhoto();
    engine::provide<engine::PhotoLibrary, engine::ScriptedPhotoLibrary>();
    play("tap \"TAP TO BEGIN\"\nwait 1.5\ntype Ada\ntap \"NEXT\"\nwait 1");
  }
  /// Of a landscape: a blue sky over green land.
  void takePhoto() const {
    engine::Bitmap photo(400, 300);
    for (int y = 0; y < photo.height(); ++y) {
      std::fill_n(photo.row(y), photo.width(), y < 150 ? 0xFFFF8800 : 0xFF00AA00);
    }
    engine::Files::stored().write("photo.png", engine::encodePng(photo));
  }
};

TEST_F(JigsawMakingTest, APhotoBecomesAJigsawThatOpensByItsCode) {
  const int errors = engine::UncaughtErrors::count();
  beginPuzzle();
  play(R"(
    tap "PHOTOS"
    wait 1
    expect "IMPORT IMAGE"
    photo )" +
       engine::Files::stored().path("photo.png") + R"(
    tap "PHOTOS"
    wait 1
    drag 200 200 120 200 0.5
    rotate
    tap "ROTATE"
    rotate
    server failing
    tap "CONTINUE"
    wait 2
    tap "MORE OPTIONS"
    wait 1
    tap "ALBANIA"
    wait 1
    tap "NO"
    wait 2
    tap "OK"
    wait 1
    server well
    tap "NO"
    wait 5
    expect "ALBANIA"
    tap "FINISHED"
    wait 1
    tap "COPY CODE"
    wait 1
    tap "OK"
    wait 1
    tap "FINISHED"
    wait 3)");
  openLink(engine::Window::instance().clipboardText());
  play("wait 2\ntap \"PLAY ANYWAY\"\nwait 1\ntap \"ALBANIA\"\nwait 3");
  PuzzlePlayer player(*driver);
  EXPECT_TRUE(player.play());
  EXPECT_TRUE(player.isSolved());
  EXPECT_EQ(engine::UncaughtErrors::count(), errors);
}

TEST_F(JigsawMakingTest, APuzzleThatDidNotArriveCanBeCutAnewAndSentAgain) {
  beginPuzzle();
  PlatformConfig::IS_SIMULATOR = true;  // as on a desktop, until the next start
  play(R"(
    tap "CAMERA"
    wait 1
    tap "SIMULATOR"
    wait 1
    tap "CONTINUE"
    wait 1
    tap 20 20
    wait 0.5
    tap "ROTATE"
    tap "CONTINUE"
    wait 1
    tap 20 20
    wait 0.5
    tap "CONTINUE"
    wait 1
    tap "CANADA"
    wait 1
    tap "YES"
    wait 0.6
    server failing
    wait 3
    tap "OK"
    wait 1
    tap "REGENERATE"
    wait 1
    tap 20 20
    wait 0.5
    server well
    tap "NO"
    wait 5
    expect "CANADA"
    expect "FINISHED")");
  EXPECT_EQ(engine::Files::stored().list("images/user/generated").size(), 1u);
}

TEST_F(JigsawMakingTest, ACutPhotoIsNotLostWithoutAQuestion) {
  beginPuzzle();
  play("photo " + engine::Files::stored().path("photo.png") + R"(
    tap "PHOTOS"
    wait 1
    tap "CONTINUE"
    wait 1
    tap 20 20
    wait 0.5
    tap 20 20
    wait 0.5
    tap 20 20
    wait 0.5
    tap 20 20
    wait 1
    tap "CANCEL"
    wait 1
    expect "WHAT'S YOUR FIRST NAME?")");
}

}  // namespace tarso

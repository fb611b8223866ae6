#include "appconfig/DevBuild.h"
#include "debug/Debug.h"
#include "engine/platform/Window.h"
#include "notifications/LocalNotifications.h"
#include "tests/main/PlayedGame.h"

namespace tarso {
namespace {

/// A player makes a puzzle and plays it: from the title on, by touches and keys.
struct PuzzleMakingTest : PlayedGame {
  void SetUp() override { errors_ = engine::UncaughtErrors::count(); }
  void TearDown() override {
    EXPECT_EQ(engine::UncaughtErrors::count(), errors_);
    PlayedGame::TearDown();
  }

  void openAt(const std::string& action) {
    Options options;
    options.link = "tarso://menu?action=" + action;
    open(options);
  }
  void openMenu() { openAt("drill_to_collection"); }
  /// Up to the question for the clue.
  void beginPuzzle() {
    play(R"(
      tap "TAP TO BEGIN"
      wait 1.5
      type Ada
      tap "NEXT"
      wait 1
      type London.
      key enter
      wait 1
      tap "TRAVEL"
      wait 1)");
  }
  /// From the question whether all may play it.
  void sendToAllAndCopyCode() {
    play(R"(
      tap "YES"
      wait 3
      tap "FINISHED"
      wait 1
      tap "COPY CODE"
      wait 1
      tap "OK"
      wait 3)");
  }
  /// By the code that the player has copied, after a new start.
  void playByCode(const std::string& clue) {
    const std::string code = engine::Window::instance().clipboardText();
    openMenu();
    play("tap \"ENTER A PUZZLE CODE\"\nwait 0.5\ntype " + code + "\nkey enter\nwait 4");
    play("expect \"CREATED BY ADA\"\ntap 160 300\nwait 2\nexpect \"" + clue + "\"");
    play("play\nwait 4\nexpect \"TAP TO CONTINUE\"");
  }

 private:
  int errors_ = 0;
};

TEST_F(PuzzleMakingTest, APuzzleIsMadeSentAndSolved) {
  openMenu();
  play("tap \"CREATE A PUZZLE\"\nwait 3");
  beginPuzzle();
  play(R"(
    type our camping trip
    key enter
    wait 1
    type owl
    key enter
    wait 0.5
    tap "OK"
    wait 0.5
    type " ox"
    key enter
    wait 0.5
    tap "OK"
    wait 0.5
    type en lantern torch rain
    suspend
    rotate
    open tarso://puzzle?code=ABC123
    resume
    rotate
    expect "LEAVE THE EDITOR?"
    tap "CANCEL"
    wait 0.5
    key enter
    wait 2
    expect "REGENERATE"
    tap "REGENERATE"
    wait 1
    tap "OUR CAMPING TRIP"
    wait 1
    type s
    tap "DONE"
    wait 1
    tap "NEXT"
    wait 1
    server failing
    tap "YES"
    wait 2
    tap "OK"
    wait 1
    expect "REGENERATE"
    server well
    tap "NEXT"
    wait 1
    tap "NO"
    wait 3
    suspend
    open tarso://puzzle?code=ABC123
    resume
    wait 1
    expect "COPY CODE"
    tap 20 20
    wait 1
    key back
    tap "FINISHED"
    wait 1
    tap "COPY CODE"
    wait 1
    tap "OK"
    wait 3
    expect "ENTER A PUZZLE CODE")");
  playByCode("OUR CAMPING TRIPS");
}

TEST_F(PuzzleMakingTest, NewsOfANotificationTakeNoPuzzleAway) {
  openAt("create_a_puzzle");
  beginPuzzle();
  play("type camping\nkey enter\nwait 1");
  LocalNotifications& notifications = LocalNotifications::instance();
  notifications.action = "news_screen";
  notifications.notificationSelected.dispatch();
  play("wait 1\ntap \"CANCEL\"\nwait 1\nexpect \"WHAT ARE THE ANSWERS?\"");
}

TEST_F(PuzzleMakingTest, AnAdminUsesEachToolOnAPuzzleThatIsThenSolved) {
  openMenu();
  DevBuild::instance().setAdminMode(true);
  play("tap \"CREATE A PUZZLE\"\nwait 3");
  beginPuzzle();
  play(R"(
    type camping
    key enter
    wait 1
    type owl lantern torch rain
    key enter
    wait 3)");
  const auto use = [this](const char* tool) {
    EXPECT_TRUE(driver->tapOn(tool)) << tool;
    driver->wait(2);
  };
  for (const char* tool : {"WORD\nLAYOUT", "SLICE\nBIG", "SLICE\nSMALL", "HERRINGS"}) use(tool);
  if (!driver->tapOn("NICE")) use("OK");
  driver->wait(1);
  for (const char* tool : {"GROUP\nSELECTED", "MERGE\nSELECTED"}) {
    play("drag 60 284 260 284 0.5");
    use(tool);
  }
  use("EDIT\nADVANCED");
  use("+LETTERS");
  play("tap 25 454\nwait 0.5\ntap \"DONE\"\nwait 0.5");
  use("+NUMBERS");
  play("tap 25 494\nwait 0.5\ntap \"DONE\"\nwait 0.5");
  use("GROUP\nSTRAYS");
  play("drag 110 130 110 160 0.3\nwait 1");
  use("SEPARATE");
  play("tap 110 160\nwait 1");
  use("TRASH\nSELECTED");
  use("PIECE\nLAYOUT");
  use("RANDOMISE");
  use("PREVIEW");
  for (const char* tool : {"POCKO", "GLADE"}) {
    engine::Window::instance().setClipboardText("");
    use(tool);
    EXPECT_TRUE(engine::Window::instance().clipboardText().starts_with(R"({"phrase":"camping")"));
  }
  play(R"(
    tap "SAVE & QUIT"
    wait 1)");
  sendToAllAndCopyCode();
  playByCode("CAMPING");
}

TEST_F(PuzzleMakingTest, AnAdminCutsAJigsawOfAPackAnew) {
  openMenu();
  DevBuild::instance().setAdminMode(true);
  play(R"(
    tap "PUZZLE PACKS"
    wait 3
    tap "JIGSAW PACKS"
    wait 3
    tap "JIGSAW PACK 1"
    wait 4
    tap 160 90
    wait 5
    tap 160 300
    wait 3
    tap "RESLICE"
    wait 1)");
  for (const char* tool : {"GROUP\nSELECTED", "MERGE\nSELECTED", "PIECE\nLAYOUT", "RANDOMISE",
                           "EDIT\nBASIC", "SLICING\nINFO"}) {
    play("drag 120 250 120 330 0.5");
    EXPECT_TRUE(driver->tapOn(tool)) << tool;
    driver->wait(1);
  }
  play(R"(
    wait 1
    tap "COPY"
    wait 1
    key back
    wait 1
    type x
    tap "NEXT"
    wait 2
    expect "WHAT'S THE IMAGE NAME?"
    key back
    wait 1
    tap "NEXT"
    wait 1
    type @7
    tap "NEXT"
    wait 1
    tap "PREVIEW"
    wait 1
    play
    wait 4
    expect "TAP TO CONTINUE"
    key back
    wait 4
    tap 160 300
    wait 3
    tap "SAVE & QUIT"
    wait 3
    expect "JIGSAW PACK 1")");
  EXPECT_NE(engine::Window::instance().clipboardText().find("---- Add to SolidSlicer\n"),
            std::string::npos);
}

TEST_F(PuzzleMakingTest, AMysteryClueStaysOneForOthers) {
  openAt("create_a_puzzle");
  beginPuzzle();
  play(R"(
    type night sky
    wait 0.5
    tap "MysteryClueButton"
    wait 0.5
    tap "N---- S--"
    wait 1
    type star moon comet
    key enter
    wait 2
    tap "NEXT"
    wait 1)");
  sendToAllAndCopyCode();
  playByCode("N---- S--");
}

TEST_F(PuzzleMakingTest, AJigsawOfANamedPictureIsMadeSentAndSolved) {
  Options options;
  options.testMode = Debug::TESTING_CREATE_JIGSAW;
  open(options);
  beginPuzzle();
  play(R"(
    type where to
    key enter
    wait 1
    type archipelago@5
    tap "NEXT"
    wait 4
    tap 160 300
    wait 2
    tap "REGENERATE"
    wait 1
    tap "NEXT"
    wait 1
    tap "NO"
    wait 4
    tap "FINISHED"
    wait 1
    tap "COPY CODE"
    wait 1)");
  playByCode("WHERE TO");
}

}  // namespace
}  // namespace tarso

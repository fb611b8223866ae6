#include "appconfig/URLs.h"
#include "external/ConnectionChecker.h"
#include "screens/dialogs/textenter/EnterPuzzleCodeScreen.h"
#include "screens/dialogs/textenter/PasswordEnterScreen.h"
#include "screens/dialogs/textenter/PromoCodeScreen.h"
#include "tests/GameScreen.h"
#include "tests/screens/ScriptedPopups.h"

namespace tarso {

struct EnterPuzzleCodeScreenTest : GameScreen {
  EnterPuzzleCodeScreenTest() : GameScreen(PACKAGES "/package") { start("KT"); }

  void start(const char* edition) {
    restart(edition);
    loadLibrary(Atlases::COMMON_ASSETS);
    engine::provide<PopupManager, ScriptedPopups>();
  }
  static ScriptedPopups& popups() { return static_cast<ScriptedPopups&>(PopupManager::instance()); }

  template <class Screen>
  void show(const std::shared_ptr<Screen>& screen) {
    told.clear();
    stage().removeChildren();
    stage().addChild(screen);
    screen->doneSignal.add([this](const std::string& code) { told = "code " + code; });
    screen->backSignal.add(
        [this](const std::string& title, const std::string&) { told = "back " + title; });
    screen->resetSoftSignal.add([this] { told = "reset"; });
  }
  std::string enter(const std::string& text) {
    const auto screen = EnterPuzzleCodeScreen::instantiate();
    show(screen);
    screen->extraDialogClosed.add([this](const std::string& typed) { told = "again " + typed; });
    driver().type(text);
    driver().tapOn("DONE");
    return told;
  }

  std::string told;
};

TEST_F(EnterPuzzleCodeScreenTest, TakesCodesLinksAndSupportCodes) {
  EXPECT_EQ(enter("abc123"), "code ABC123");
  const std::string page = URLs::instance().getURL("UGC_SHARE_URL");
  EXPECT_EQ(enter(page + "abc123&share=1"), "code ABC123");
  EXPECT_EQ(enter("moskan"), "reset");
  EXPECT_EQ(enter("pirlowe"), "back SUCCESS!");
}

struct NoConnection : ConnectionChecker {
  bool checkInternetConnection() override { return false; }
};

TEST_F(EnterPuzzleCodeScreenTest, AWordThatNeedsTheServersResetsNothingWithoutThem) {
  engine::provide<ConnectionChecker, NoConnection>();
  EXPECT_EQ(enter("hollowcranefig"), "");
}

TEST_F(EnterPuzzleCodeScreenTest, HandsBackWhatIsNoCode) {
  EXPECT_EQ(enter("abcde"), "");
  EXPECT_EQ(popups().title, "NOT A PUZZLE CODE");
  popups().press(0);
  EXPECT_EQ(told, "") << "a popup that comes now would go with the dialog";
  driver().wait(0.1);
  EXPECT_EQ(told, "again ABCDE");
}

TEST_F(EnterPuzzleCodeScreenTest, JigsawsHaveOtherCodes) {
  start("MQ");
  EXPECT_EQ(enter("j123456"), "code J123456");
  EXPECT_EQ(enter("j12345"), "");
  EXPECT_EQ(enter("k123456"), "");
}

TEST_F(EnterPuzzleCodeScreenTest, SupportCodesOfJigsawsEndInAMessage) {
  start("MQ");
  for (const auto& [code, answer] :
       {std::pair("pirlowe", "back SUCCESS!"), {"tinsely", "back OOPS..."}, {"moskan", "reset"}}) {
    show(PromoCodeScreen::instantiate());
    driver().type(code);
    driver().tapOn("DONE");
    EXPECT_EQ(told, answer) << code;
  }
}

TEST_F(EnterPuzzleCodeScreenTest, AnEmptyPasswordLetsNobodyIn) {
  for (const auto& [password, typed, answer] :
       {std::tuple("brindle", "BRINDLE", "code BRINDLE"), {"brindle", "b", ""}, {"", "b", ""}}) {
    show(engine::make<PasswordEnterScreen>(password));
    driver().type(typed);
    driver().tapOn("DONE");
    EXPECT_EQ(told, answer);
  }
}

}  // namespace tarso

#include "appconfig/DevBuild.h"
#include "gameeditor/wizard/EditorWizardCluePage.h"
#include "screens/dialogs/PopupDialogs.h"
#include "screens/dialogs/PopupManager.h"
#include "tests/GameScreen.h"

namespace tarso {

struct EditorWizardCluePageTest : GameScreen {
  EditorWizardCluePageTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    engine::provide<Dialogs, PopupDialogs>();
    const auto layer = [] { return stage().addChild(engine::make<engine::Sprite>()); };
    screens = layer();
    const auto holder = layer();
    PopupManager::instance().initialise(screens, holder, layer());
  }

  void open(const std::string& clue) {
    answer = "none";
    screens->removeChildren();
    const auto page = screens->addChild(engine::make<EditorWizardCluePage>(clue, "next", false));
    page->doneSignal.add([this](const std::string& text) { answer = text; });
    driver().wait(0.5);
  }
  void press(std::initializer_list<const char*> buttons) {
    for (const char* button : buttons) {
      EXPECT_TRUE(driver().tapOn(button)) << button;
      driver().wait(0.5);
    }
  }
  bool hasMysteryButton() {
    driver().wait(0.5);
    return driver().find("MysteryClueButton") != nullptr;
  }
  void pressMysteryButton() {
    driver().tapOn("MysteryClueButton");
    driver().wait(0.5);
  }

  std::shared_ptr<engine::Sprite> screens;
  std::string answer;
};

TEST_F(EditorWizardCluePageTest, AnswersWhatWasTyped) {
  struct Case {
    const char* found;
    const char* typed;
    const char* answered;
  };
  for (const Case& clue : {Case{"", "Our camping trip", "Our camping trip"},
                           {"Our camping trip", "", "Our camping trip"},
                           {"?CAt", "", "?CAt"},                   // still the same mystery
                           {"?CAt", "s", "CATs"},                  // no more
                           {"", "?what is it", "?WHAT IS IT"}}) {  // and this never was one
    open(clue.found);
    driver().type(clue.typed);
    press({"NEXT"});
    EXPECT_EQ(answer, clue.answered);
  }
}

TEST_F(EditorWizardCluePageTest, HidesLettersInTheChosenStyle) {
  open("");
  driver().type("i");
  EXPECT_FALSE(hasMysteryButton());
  driver().type(" am");
  EXPECT_TRUE(hasMysteryButton());
  pressMysteryButton();
  EXPECT_EQ(answer, "?I Am") << "no other style hides anything";

  open("Big cat");
  pressMysteryButton();
  press({"B-- C--"});
  EXPECT_EQ(answer, "?Big Cat");
}

TEST_F(EditorWizardCluePageTest, APopupLeavesWhatWasTyped) {
  open("");
  driver().type("cat");
  pressMysteryButton();
  driver().tap({160, 20});  // beside the dialog
  driver().type("s");
  press({"NEXT"});
  EXPECT_EQ(answer, "cats");
}

TEST_F(EditorWizardCluePageTest, ExplainsHyphensOnceAPage) {
  open("");
  driver().type("a-b-c");
  press({"NEXT"});
  EXPECT_EQ(answer, "none");
  press({"OK", "NEXT"});
  EXPECT_EQ(answer, "a-b-c");
}

TEST_F(EditorWizardCluePageTest, AnAdminTypesMore) {
  DevBuild::instance().setAdminMode(true);
  open("");
  driver().type("<BULK>;?CAt;the clue of the second puzzle;");
  press({"NEXT"});
  EXPECT_EQ(answer, "<BULK>;?CAt;the clue of the second puzzle;");
}

}  // namespace tarso

/*
 * Types clues into the page and checks what it answers, including mystery clues, which begin with
 * a question mark. In those, capitals are shown and small letters are hidden, so ?CAt hides only
 * the t. The fixture keeps the last answer, and a page that has not answered leaves it at none.
 */
#include "appconfig/DevBuild.h"
#include "gameeditor/wizard/EditorWizardCluePage.h"
#include "tests/gameeditor/wizard/WizardFixture.h"

namespace tarso {

struct EditorWizardCluePageTest : WizardFixture {
  void open(const std::string& clue) {
    const auto page = engine::make<EditorWizardCluePage>(clue, "next", false);
    show(page, page->doneSignal);
  }
  // The button comes and goes with the text, so it gets time to do so before the look.
  bool hasMysteryButton() {
    driver().wait(0.5);
    return driver().find("MysteryClueButton") != nullptr;
  }
  void pressMysteryButton() {
    driver().tapOn("MysteryClueButton");
    driver().wait(0.5);
  }
};

TEST_F(EditorWizardCluePageTest, AnswersWhatWasTyped) {
  struct Case {
    const char* found;
    const char* typed;
    const char* answered;
  };
  // Typed text is added to the clue that was found. Blanks at the ends are dropped, and nothing
  // but blanks is no answer.
  for (const Case& clue : {Case{"", "Our camping trip", "Our camping trip"},
                           {"Our camping trip", "", "Our camping trip"},
                           {"", "  ", "none"},
                           {"", " déjà vu ", "déjà vu"},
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
  // A single letter leaves nothing to hide. With two words the button appears, and as just one
  // style hides anything, it is used without a choice.
  open("");
  driver().type("i");
  EXPECT_FALSE(hasMysteryButton());
  driver().type(" am");
  EXPECT_TRUE(hasMysteryButton());
  pressMysteryButton();
  EXPECT_EQ(answer, "?I Am") << "no other style hides anything";

  open("Big cat");
  pressMysteryButton();
  // The page never hears a choice here, so the button has to offer the styles once more
  // afterwards.
  PopupManager::instance().showDialog("NEWS", "", ButtonData::OK());  // in place of the choice
  driver().wait(0.5);
  press({"OK"});
  pressMysteryButton();
  press({"B-- C--"});
  EXPECT_EQ(answer, "?Big Cat");
}

TEST_F(EditorWizardCluePageTest, TheChoiceOfAStyleClosesAlsoWhenThePageIsGone) {
  open("Big cat");
  pressMysteryButton();
  // The page is gone while its dialog still stands, and the choice must close the dialog all the
  // same.
  screens->removeChildren();  // another finger was on its way back
  press({"B-- C--"});
  EXPECT_FALSE(PopupManager::instance().isShowingSomthing());
}

TEST_F(EditorWizardCluePageTest, NothingLosesWhatWasTyped) {
  // Each letter follows another disturbance: turning the screen both ways, a pause of the app, and
  // a dialog left without a choice. A lost letter or a lost focus would show in the final word.
  open("");
  driver().type("c");
  resize(1136, 640);
  driver().type("a");
  resize(640, 1136);
  driver().suspend();
  driver().resume();
  driver().type("t");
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
  // The explanation comes once, so the second NEXT goes through with the same text.
  press({"OK", "NEXT"});
  EXPECT_EQ(answer, "a-b-c");
}

TEST_F(EditorWizardCluePageTest, AnAdminTypesMore) {
  // Set before the page is made, so that the page is built for an admin.
  DevBuild::instance().setAdminMode(true);
  open("");
  driver().type("<BULK>;?CAt;the clue of the second puzzle;");
  press({"NEXT"});
  EXPECT_EQ(answer, "<BULK>;?CAt;the clue of the second puzzle;");
}

}  // namespace tarso

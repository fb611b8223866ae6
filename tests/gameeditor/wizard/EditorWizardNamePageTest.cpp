/*
 * Checks the name page with and without a remembered name, in two editions.
 */
#include "engine/base/Json.h"
#include "gameeditor/wizard/EditorWizardNamePage.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "tests/gameeditor/wizard/WizardFixture.h"

namespace tarso {

struct EditorWizardNamePageTest : WizardFixture {
  void open() {
    const auto page = engine::make<EditorWizardNamePage>();
    show(page, page->doneSignal);
  }
};

TEST_F(EditorWizardNamePageTest, OffersTheNameOfLastTime) {
  for (const char* edition : {"KT", "MQ"}) {
    start(edition);
    open();
    driver().type("ada");
    press({"NEXT"});
    EXPECT_EQ(answer, "Ada") << edition << " knows no name yet";
    // The page only reads the stored name. The test saves it itself, so the second page can be
    // answered without typing.
    UserData::extras().setExtraData(UserExtras::USER_NAME, "Ada");
    open();
    press({"NEXT"});
    EXPECT_EQ(answer, "Ada");
  }
}

TEST_F(EditorWizardNamePageTest, TakesElevenLetters) {
  open();
  // Letters come one by one, as from a keyboard, and those after the eleventh are dropped. The
  // first becomes a capital.
  for (const char letter : std::string("bartholomew the third")) driver().type({letter});
  press({"NEXT"});
  EXPECT_EQ(answer, "Bartholomew");
}

}  // namespace tarso

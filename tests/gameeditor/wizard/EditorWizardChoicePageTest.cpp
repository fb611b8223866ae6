/*
 * Checks that a page of choices ignores the back key and a tap beside its buttons, and that a
 * second choice can't replace the first.
 */
#include "engine/platform/KeyCodes.h"
#include "gameeditor/wizard/EditorWizardThemePage.h"
#include "tests/gameeditor/wizard/WizardFixture.h"

namespace tarso {

struct EditorWizardChoicePageTest : WizardFixture {};

TEST_F(EditorWizardChoicePageTest, OnlyItsFirstButtonAnswers) {
  const auto page = engine::make<EditorWizardThemePage>();
  show(page, page->finished);
  driver().key(engine::KEY_BACK);
  driver().tap({160, 60});
  EXPECT_EQ(answer, "none");
  press({"PLANET EARTH", "SCIENCE"});
  EXPECT_EQ(answer, "planetearth");
}

}  // namespace tarso

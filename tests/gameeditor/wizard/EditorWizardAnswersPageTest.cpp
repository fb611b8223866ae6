/*
 * Pastes a list with mixed separators into the answers page and checks the words that NEXT hands
 * out.
 */
#include "engine/platform/KeyCodes.h"
#include "engine/platform/Window.h"
#include "gameeditor/wizard/EditorWizardAnswersPage.h"
#include "tests/gameeditor/wizard/WizardFixture.h"

namespace tarso {

struct EditorWizardAnswersPageTest : WizardFixture {};

TEST_F(EditorWizardAnswersPageTest, KeepsWordsApartHoweverTheyWereSeparated) {
  const auto page = engine::make<EditorWizardAnswersPage>("owl");
  show(page, page->doneSignal);
  // It begins with a separator, which keeps the first pasted word apart from the owl already
  // there.
  engine::Window::instance().setClipboardText(",Café,tent/wind;snow\nrain.\n");
  driver().key(engine::KEY_PASTE);
  EXPECT_EQ(answer, "none");
  press({"NEXT"});
  EXPECT_EQ(answer, "owl Cafe tent wind snow rain");
}

}  // namespace tarso

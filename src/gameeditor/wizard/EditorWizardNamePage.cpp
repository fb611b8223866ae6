#include "gameeditor/wizard/EditorWizardNamePage.h"

#include "gameeditor/wizard/MakerExtras.h"
#include "persistance/UserExtras.h"

namespace tarso {

void EditorWizardNamePage::drawContent() {
  drawLabelAndInput({.label1 = "WHAT'S YOUR FIRST NAME?",
                     .inputValue = textOfExtra(UserExtras::USER_NAME),
                     .maxChars = 12,
                     .restrict = STANDARD_RESTRICT_CHARACTERS});
}

engine::TextInput::Capitals EditorWizardNamePage::getAutoCapitaliseMode() const {
  return engine::TextInput::Capitals::Word;
}

}  // namespace tarso

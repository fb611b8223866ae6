#include "gameeditor/wizard/EditorWizardFromPage.h"

#include "gameeditor/wizard/MakerExtras.h"
#include "persistance/UserExtras.h"

namespace tarso {

void EditorWizardFromPage::drawContent() {
  drawLabelAndInput({.label1 = "WHERE ARE YOU FROM?",
                     .inputValue = textOfExtra(UserExtras::USER_FROM),
                     .maxChars = 24,
                     .restrict = STANDARD_RESTRICT_CHARACTERS});
}

engine::TextInput::Capitals EditorWizardFromPage::getAutoCapitaliseMode() const {
  return engine::TextInput::Capitals::Sentence;
}

}  // namespace tarso

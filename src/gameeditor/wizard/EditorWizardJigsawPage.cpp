#include "gameeditor/wizard/EditorWizardJigsawPage.h"

namespace tarso {

void EditorWizardJigsawPage::drawContent() {
  drawLabelAndInput({.label1 = "WHAT'S THE IMAGE NAME?",
                     .label2 = "(Force a slicing size like this: \"finch@7\")",
                     .inputValue = imageName_,
                     .maxChars = 25,
                     .restrict = "a-z,0-9@_"});
}

}  // namespace tarso

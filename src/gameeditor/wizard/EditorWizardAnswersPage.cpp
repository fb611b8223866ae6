#include "gameeditor/wizard/EditorWizardAnswersPage.h"

#include <algorithm>

#include "appconfig/DevBuild.h"
#include "appearance/Dimentions.h"

namespace tarso {

void EditorWizardAnswersPage::drawContent() {
  const bool isAdmin = DevBuild::instance().adminMode();
  drawLabelAndInput({.label1 = "WHAT ARE THE ANSWERS?",
                     .label2 = "Separate each answer with a space.",
                     .multiline = true,
                     .inputValue = answers_,
                     .maxChars = isAdmin ? 5000 : 110,
                     .restrict = isAdmin ? std::string(STANDARD_RESTRICT_ANSWER_CHARACTERS) + ";"
                                         : std::string(LIMITED_RESTRICT_CHARACTERS_ANSWERS) + ","});
}

/// Many separate words by commas. Without them two would become one.
void EditorWizardAnswersPage::handleInputUpdated() {
  std::string text = getTextInput().text();
  if (DevBuild::instance().adminMode() || text.find(',') == std::string::npos) {
    return TextEnterScreen::handleInputUpdated();
  }
  std::replace(text.begin(), text.end(), ',', ' ');
  getTextInput().setText(text);
}

double EditorWizardAnswersPage::getPanelWidth() const {
  return Dimentions::IS_LANDSCAPE ? 350 : TextEnterScreen::getPanelWidth();
}

}  // namespace tarso

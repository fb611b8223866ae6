#include "gameeditor/wizard/EditorWizardAnswersPage.h"

#include <algorithm>

#include "appconfig/DevBuild.h"
#include "appearance/Dimentions.h"

namespace tarso {

namespace {

constexpr std::string_view PLAYERS_SEPARATORS = ",;/";  // an admin's ";" means more

}  // namespace

void EditorWizardAnswersPage::drawContent() {
  const bool isAdmin = DevBuild::instance().adminMode();
  drawLabelAndInput({.label1 = "WHAT ARE THE ANSWERS?",
                     .label2 = "Separate each answer with a space.",
                     .multiline = true,
                     .inputValue = answers_,
                     .maxChars = isAdmin ? 5000 : 110,
                     .restrict = isAdmin ? std::string(STANDARD_RESTRICT_ANSWER_CHARACTERS) + ";"
                                         : LIMITED_RESTRICT_CHARACTERS_ANSWERS +
                                               std::string(PLAYERS_SEPARATORS)});
}

/// Many separate words by commas and the like. Without them two would become one.
void EditorWizardAnswersPage::handleInputUpdated() {
  const std::string typed = getTextInput().text();
  std::string text = typed;
  for (const char separator : PLAYERS_SEPARATORS) {
    std::replace(text.begin(), text.end(), separator, ' ');
  }
  if (DevBuild::instance().adminMode() || text == typed) {
    return TextEnterScreen::handleInputUpdated();
  }
  getTextInput().setText(text);
}

double EditorWizardAnswersPage::getPanelWidth() const {
  return Dimentions::IS_LANDSCAPE ? 350 : TextEnterScreen::getPanelWidth();
}

}  // namespace tarso

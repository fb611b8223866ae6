/*
 * Builds a choice page of four buttons and their four answers, listed in the same order; the last
 * button is marked with an arrow.
 */
#include "gameeditor/wizard/EditorWizardSelectRegionPage.h"

namespace tarso {

namespace {

ButtonData::List regionButtons() {
  auto buttons = ButtonData::listFromLabels({"USA", "AUSTRALIA", "CANADA", "MORE OPTIONS"});
  buttons.back()->arrowed = true;
  return buttons;
}

}  // namespace

EditorWizardSelectRegionPage::EditorWizardSelectRegionPage()
    : EditorWizardChoicePage("SELECT REGION", "", regionButtons(), {"USA", "AUS", "CAN", MORE},
                             false) {}

}  // namespace tarso

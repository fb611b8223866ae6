/*
 * Builds a choice page whose labels are written here and whose answers are hashtags from the
 * puzzle data.
 */
#include "gameeditor/wizard/EditorWizardThemePage.h"

#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {

namespace {

ButtonData::List themeButtons() {
  const auto buttons =
      ButtonData::listFromLabels({"ANIMALS", "TRAVEL", "PLANET EARTH", "HUMANITY", "SCIENCE"});
  // The list is const but holds pointers, so its buttons can still be changed.
  for (const auto& button : buttons) button->align = engine::HorizontalAlign::Left;
  return buttons;
}

}  // namespace

EditorWizardThemePage::EditorWizardThemePage()
    : EditorWizardChoicePage("WHAT'S THE PUZZLE THEME?", "", themeButtons(),
                             {PuzzleData_Classic::KTQ_THEME_HASHTAGS.begin(),
                              PuzzleData_Classic::KTQ_THEME_HASHTAGS.end()}) {}

}  // namespace tarso

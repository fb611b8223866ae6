#include "gameeditor/wizard/EditorWizardChoicePage.h"

#include "engine/display/Quad.h"
#include "ui/UIFactory.h"

namespace tarso {

EditorWizardChoicePage::EditorWizardChoicePage(std::string title, std::string caption,
                                               ButtonData::List buttons,
                                               std::vector<std::string> answers,
                                               bool offsetYForHeader)
    : GenericDialog(std::move(title), std::move(caption), std::move(buttons),
                    {.offsetYForHeader = offsetYForHeader}),
      answers_(std::move(answers)) {}

void EditorWizardChoicePage::drawContent() {
  GenericDialog::drawContent();
  panelView()->addChildAt(UIFactory::createShade(PANEL_WIDTH, getPanelHeight()), 0);
}

void EditorWizardChoicePage::handleButtonPress(int index) {
  if (std::exchange(isAnswered_, true)) return;
  finished.dispatch(answers_[static_cast<std::size_t>(index)]);
}

}  // namespace tarso

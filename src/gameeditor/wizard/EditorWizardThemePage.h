#pragma once

#include "gameeditor/wizard/EditorWizardChoicePage.h"

namespace tarso {

/// Asks for a puzzle's theme, and answers its hashtag.
class EditorWizardThemePage : public EditorWizardChoicePage {
 public:
  EditorWizardThemePage();

 protected:
  double getButtonHeight() const override { return 0.85 * BUTTON_HEIGHT; }
};

}  // namespace tarso

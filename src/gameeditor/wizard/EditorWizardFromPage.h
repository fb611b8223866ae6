#pragma once

#include "screens/TextEnterScreen.h"

namespace tarso {

/// Asks where a puzzle's maker is from. It offers what he answered last time.
class EditorWizardFromPage : public TextEnterScreen {
 protected:
  void drawContent() override;
  engine::TextInput::Capitals getAutoCapitaliseMode() const override;
  double getInputWidthPortrait() const override { return 230; }
  double getInputWidthLandscape() const override { return 230; }
};

}  // namespace tarso

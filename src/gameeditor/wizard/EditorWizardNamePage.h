#pragma once

#include "screens/TextEnterScreen.h"

namespace tarso {

/// Asks for the first name of a puzzle's maker. It offers the one that he gave last time.
class EditorWizardNamePage : public TextEnterScreen {
 protected:
  void drawContent() override;
  engine::TextInput::Capitals getAutoCapitaliseMode() const override;
};

}  // namespace tarso

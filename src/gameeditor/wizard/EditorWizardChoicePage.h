#pragma once

#include <string>
#include <vector>

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// Base of the wizard's questions with a few answers to choose from. Only a button ends it, and
/// only once: neither a tap beside the panel nor the device's back key, which it takes from the
/// editor.
class EditorWizardChoicePage : public GenericDialog {
 public:
  /// With the answer that belongs to the pressed button.
  engine::Signal<const std::string&> finished;

 protected:
  EditorWizardChoicePage(std::string title, std::string caption, ButtonData::List buttons,
                         std::vector<std::string> answers, bool offsetYForHeader = true);

  void drawHittableBg() override {}
  void drawContent() override;
  void handleBgPress() override {}
  void handleButtonPress(int index) override;

 private:
  const std::vector<std::string> answers_;  // one a button
  bool isAnswered_ = false;
};

}  // namespace tarso

#pragma once

#include <string>
#include <vector>

#include "screens/TextEnterScreen.h"

namespace tarso {

/// Asks for the words of a puzzle, with blanks between them.
class EditorWizardAnswersPage : public TextEnterScreen {
 public:
  explicit EditorWizardAnswersPage(std::string answers) : answers_(std::move(answers)) {}

  /// The answers of a whole pack, one text a puzzle, which an admin pasted once. They last until
  /// the game ends.
  static inline std::vector<std::string> BULK_ANSWERS;

 protected:
  void drawContent() override;
  bool shouldAutoCorrect() const override { return true; }
  void handleInputUpdated() override;
  double getInputFontSize() const override { return 16; }
  double getInputWidthPortrait() const override { return 260; }
  double getInputHeightPortrait() const override { return 66; }  ///< for as much as may be typed
  double getInputWidthLandscape() const override { return 320; }
  double getInputHeightLandscape() const override { return 35; }
  double getPanelWidth() const override;

 private:
  const std::string answers_;
};

}  // namespace tarso

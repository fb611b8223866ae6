#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// Before puzzles of players that nobody has checked.
class UnratedWarningDialog : public GenericDialog {
 public:
  UnratedWarningDialog();

 protected:
  void drawIconAndTitle(const std::string& iconName, const std::string& title) override;
};

}  // namespace tarso

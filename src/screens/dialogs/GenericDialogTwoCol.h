#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// Its buttons stand in pairs, the odd last one alone at the left.
class GenericDialogTwoCol : public GenericDialog {
 public:
  GenericDialogTwoCol(std::string title, std::string caption, ButtonData::List buttons,
                      bool offsetYForHeader = false)
      : GenericDialog(std::move(title), std::move(caption), std::move(buttons),
                      {.offsetYForHeader = offsetYForHeader}) {}

 protected:
  void drawButtons(const ButtonData::List& buttons) override;
};

}  // namespace tarso

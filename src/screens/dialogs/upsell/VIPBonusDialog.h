#pragma once

#include "screens/dialogs/GenericDialog.h"

namespace tarso {

/// Coins for players without adverts. Only collecting them closes it.
class VIPBonusDialog : public GenericDialog {
 public:
  VIPBonusDialog() : GenericDialog("VIP BONUS", "", {}) {}

  engine::Signal<> collectSignal;

 protected:
  void drawButtons(const ButtonData::List& buttons) override;
};

}  // namespace tarso

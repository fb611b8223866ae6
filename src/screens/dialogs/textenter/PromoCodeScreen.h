#pragma once

#include "screens/dialogs/textenter/MenuCodeEnterScreen.h"

namespace tarso {

/// Takes support codes in the jigsaw edition. Every text but a reset ends in a message.
class PromoCodeScreen : public MenuCodeEnterScreen {
 public:
  /// Null in the other editions.
  static std::shared_ptr<PromoCodeScreen> instantiate();

 protected:
  void drawContent() override;
  double getFontSize2() const override { return 14; }
  void handleOkPress() override;
};

}  // namespace tarso

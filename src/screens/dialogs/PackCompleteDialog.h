#pragma once

#include "screens/dialogs/PanelBase.h"

namespace tarso {

/// After the last puzzle of a pack.
class PackCompleteDialog : public PanelBase {
 public:
  PackCompleteDialog(bool isStarterPack, bool showBackToMenu)
      : isStarterPack_(isStarterPack), showBackToMenu_(showBackToMenu) {}

  engine::Signal<> continueSignal;  ///< also by a tap beside the panel and the back key
  engine::Signal<> backToMenuSignal;

 protected:
  void drawContent() override;
  double getPanelHeight() const override { return height_; }
  void handleBgPress() override;

 private:
  void drawTitle();
  void addButton(const char* key, const engine::Callback<>& pressed);
  void drawBackToMenu();
  void rate();

  const bool isStarterPack_;
  const bool showBackToMenu_;
  double height_ = 0;
};

}  // namespace tarso

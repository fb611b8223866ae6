/*
 * Implements the Dialogs interface, so that code which knows only that interface can show and hide
 * popups without depending on the screens.
 */
#pragma once

#include "ports/Dialogs.h"

namespace tarso {

/// By this lower layers reach the PopupManager.
class PopupDialogs : public Dialogs {
 public:
  void showDialog(const std::string& title, const std::string& caption,
                  const std::vector<std::string>& buttons,
                  const engine::Callback<int>& pressed) override;
  void hidePopup() override;
  void showNeedUpdateDialog() override;
  void showGetCurrencyScreen() override;
  void closeAnyScreenPopups() override;
  void showLevelSummaryPopup(const std::string& type) override;
};

}  // namespace tarso

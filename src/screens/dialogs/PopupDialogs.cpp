/*
 * Passes the calls of the Dialogs interface on to the one PopupManager and fills in what the
 * interface leaves open.
 */
#include "screens/dialogs/PopupDialogs.h"

#include "screens/dialogs/PopupManager.h"

namespace tarso {

void PopupDialogs::showDialog(const std::string& title, const std::string& caption,
                              const std::vector<std::string>& buttons,
                              const engine::Callback<int>& pressed) {
  // An empty list of labels is replaced by ButtonData::OK(), so callers with a plain message need
  // not name a button.
  PopupManager::instance().showDialog(
      title, caption, buttons.empty() ? ButtonData::OK() : ButtonData::listFromLabels(buttons),
      pressed);
}

void PopupDialogs::hidePopup() { PopupManager::instance().hidePopup(); }

void PopupDialogs::showNeedUpdateDialog() { PopupManager::instance().showNeedUpdateDialog(); }

void PopupDialogs::showGetCurrencyScreen() { PopupManager::instance().showGetCurrencyScreen(); }

void PopupDialogs::closeAnyScreenPopups() { PopupManager::instance().closeAnyScreenPopups(); }

void PopupDialogs::showLevelSummaryPopup(const std::string& type) {
  // The interface carries only the type, so the first argument is left empty.
  PopupManager::instance().showLevelSummaryPopup({}, type);
}

}  // namespace tarso

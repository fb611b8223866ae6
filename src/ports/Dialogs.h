#pragma once

#include <string>
#include <vector>

#include "engine/base/Services.h"
#include "engine/base/Signal.h"

namespace tarso {

/// Shows dialogs, one at a time.
class Dialogs : public engine::Object {
 public:
  static Dialogs& instance() { return engine::service<Dialogs>(); }

  /// One button a label; without labels a single one, "OK" in the player's language. The button is
  /// told by its place, from 0; then the dialog goes.
  virtual void showDialog(const std::string& /*title*/, const std::string& /*caption*/,
                          const std::vector<std::string>& /*buttons*/ = {},
                          const engine::Callback<int>& /*pressed*/ = {}) {}
  virtual void hidePopup() {}
  /// Offers the way to the newest version, without which something can't be played.
  virtual void showNeedUpdateDialog() {}

  /// A popup is about to show, and whether a copy of the current header will lie above it.
  engine::Signal<bool> onShowPopup;
  /// Whatever popup there was is about to go. Also sent when there was none, and between two that
  /// follow each other.
  engine::Signal<> onHidePopup;

  /// Where the player gets more coins, unless he is there already. Closes the popup that shows.
  virtual void showGetCurrencyScreen() {}
  /// Closes that screen, and others that open over the present one.
  virtual void closeAnyScreenPopups() {}

  /// Of the jigsaw edition: the player's level. "auto" presents a new one that he has not been told
  /// of yet; within the starter pack, "default_starer_pack", that has to wait.
  virtual void showLevelSummaryPopup(const std::string& /*type*/ = "auto") {}
};

}  // namespace tarso

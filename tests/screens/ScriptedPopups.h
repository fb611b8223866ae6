#pragma once

#include <gtest/gtest.h>

#include "screens/dialogs/PopupManager.h"

namespace tarso {

/// Shows nothing, and presses the buttons that a test wants pressed.
class ScriptedPopups : public PopupManager {
 public:
  static ScriptedPopups& provide() {
    engine::provide<PopupManager, ScriptedPopups>();
    return static_cast<ScriptedPopups&>(instance());
  }

  void showDialog(const std::string& title, const std::string& caption, const ButtonData::List&,
                  const engine::Callback<int>& callback, const DialogOptions&) override {
    this->title = title;
    this->caption = caption;
    callback_ = callback;
  }
  std::shared_ptr<engine::Sprite> showGetCurrencyScreen() override {
    ++coinScreens;
    return nullptr;
  }

  /// On the dialog. As in the game it closes afterwards, with whatever its caller has shown
  /// meanwhile.
  void press(int button) {
    ASSERT_NE(title, "") << "no dialog is open";
    std::exchange(callback_, {})(button);
    title.clear();
  }

  std::string title;  // of the dialog that is open; empty: none
  std::string caption;
  int coinScreens = 0;

 private:
  engine::Callback<int> callback_;
};

}  // namespace tarso

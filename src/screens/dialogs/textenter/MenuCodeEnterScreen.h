#pragma once

#include "screens/TextEnterScreen.h"

namespace tarso {

class HardwareBackHandler;

/// Base of the popups in which the player types a code. A tap beside it and the back key close it.
/// It only asks to be closed, and destroys itself when it leaves the stage.
class MenuCodeEnterScreen : public TextEnterScreen {
 public:
  MenuCodeEnterScreen() : TextEnterScreen("done") {}
  ~MenuCodeEnterScreen() override;

  /// It wants to be closed, and after that a message shown, unless its title is empty.
  engine::Signal<const std::string&, const std::string&> backSignal;
  // So do these, before the player's data is reset.
  engine::Signal<> resetSoftSignal;
  engine::Signal<> resetHardSignal;

  void destroy() override;

 protected:
  void handleAdded() override;
  void drawBg() override;
  void doEnterEffect() override {}
  bool usesHeader() const override { return false; }
  engine::TextInput::Capitals getAutoCapitaliseMode() const override {
    return engine::TextInput::Capitals::All;
  }

 private:
  void goBack();

  std::shared_ptr<HardwareBackHandler> backHandler_;
};

}  // namespace tarso

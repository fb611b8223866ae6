#pragma once

#include "screens/dialogs/textenter/MenuCodeEnterScreen.h"

namespace tarso {

/// Lets in who knows the access code, and tells so by doneSignal. An empty one lets nobody in.
class PasswordEnterScreen : public MenuCodeEnterScreen {
 public:
  explicit PasswordEnterScreen(std::string correctPassword)
      : correctPassword_(std::move(correctPassword)) {}

 protected:
  void drawContent() override;
  void handleOkPress() override;

 private:
  const std::string correctPassword_;
};

}  // namespace tarso

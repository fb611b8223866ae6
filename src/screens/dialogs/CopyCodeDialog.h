#pragma once

#include "screens/dialogs/PanelBase.h"

namespace tarso {

/// The code of a puzzle that the player has made and is about to leave.
class CopyCodeDialog : public PanelBase {
 public:
  explicit CopyCodeDialog(std::string code) : code_(std::move(code)) {}

  engine::Signal<> copied;  ///< asked for: the owner copies it
  engine::Signal<> finished;
  engine::Signal<> bgPressed;

 protected:
  void drawContent() override;
  double getPanelHeight() const override { return height_; }
  void handleBgPress() override { bgPressed.dispatch(); }

 private:
  void addButton(const char* label, engine::Signal<>& signal);

  const std::string code_;
  double height_ = 0;
};

}  // namespace tarso

#pragma once

#include "ui/scroller/ScrollerButton.h"

namespace engine {
class TextField;
}

namespace tarso {

/// A setting, with a tick when it is on. It is drawn when it is first shown, by the width that it
/// then has.
class SettingsScrollerButton : public ScrollerButton {
 public:
  /// `font` is the language's; `labelKey` and `icon` may be empty.
  SettingsScrollerButton(std::string labelString, std::string labelKey, std::string font,
                         std::string icon = {}, bool ticked = false)
      : ticked(ticked),
        labelString_(std::move(labelString)),
        labelKey_(std::move(labelKey)),
        font_(std::move(font)),
        icon_(std::move(icon)) {}

  int index = 0;  ///< for the owner
  bool ticked;
  const std::string& labelKey() const { return labelKey_; }

  /// The text is taken as it is, not in capitals.
  void updateLabel(const std::string& newLabel, const std::string& font);
  void showTick(bool show = true);

  void setViewSelected() { setAlpha(0.5); }
  void setViewNormal() { setAlpha(1); }

  void out() override;

 protected:
  void init() override;

 private:
  void draw();

  std::string labelString_;  // as it is shown
  const std::string labelKey_;
  std::string font_;
  const std::string icon_;
  std::shared_ptr<engine::TextField> label_;
  std::shared_ptr<engine::Image> tick_;
};

}  // namespace tarso

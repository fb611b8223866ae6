#pragma once

#include "ui/header/HeaderView.h"

namespace tarso {

/// Above the title menu of the word editions: a way to the settings, and no bar.
class HeaderViewTitle : public HeaderView {
 public:
  HeaderViewTitle();

  engine::Signal<> settingsPressed;

  std::shared_ptr<HeaderView> cloneForPopop() const override;

 protected:
  explicit HeaderViewTitle(bool inverse);

  double getBgAlpha() const override { return 0; }
  void initButtons() override;
};

}  // namespace tarso

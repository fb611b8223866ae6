#pragma once

#include "ui/header/HeaderViewTitle.h"

namespace tarso {

/// Above the main menu of the jigsaw edition.
class HeaderViewMainMenu : public HeaderViewTitle {
 public:
  HeaderViewMainMenu() : HeaderViewTitle(false) {}

  /// While off, the header stays hidden after a popup too. Its owner hides and shows it.
  bool shouldShow = true;

  void setContent(const std::string& /*mainLine*/, const std::string& /*subLine*/) override {}
  std::shared_ptr<HeaderView> cloneForPopop() const override;

 protected:
  double getBgAlpha() const override { return 1; }
  void unhideAfterPopup() override;
};

}  // namespace tarso

#pragma once

#include "ui/header/HeaderViewPackMenu.h"

namespace tarso {

/// Above the puzzles of a pack. Its title can be pressed.
class HeaderViewPuzzleMenu : public HeaderView {
 public:
  HeaderViewPuzzleMenu()
      : HeaderView(
            {.textTouchable = true, .includeCoinsCounter = true, .includeAdsCounter = true}) {}

  std::shared_ptr<HeaderView> cloneForPopop() const override {
    return HeaderViewPackMenu::createFaintCopy();
  }

 protected:
  bool keepsBgUnderPopup() const override { return true; }
};

}  // namespace tarso

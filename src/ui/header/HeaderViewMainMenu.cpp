/*
 * Gives popups a copy without its left button, and keeps a header that is switched off hidden
 * after them.
 */
#include "ui/header/HeaderViewMainMenu.h"

namespace tarso {

std::shared_ptr<HeaderView> HeaderViewMainMenu::cloneForPopop() const {
  const auto copy = engine::make<HeaderViewMainMenu>();
  copy->hideBackButton();
  return copy;
}

void HeaderViewMainMenu::unhideAfterPopup() {
  HeaderViewTitle::unhideAfterPopup();
  // Comes after the base step, so that shouldShow has the last word.
  if (!shouldShow) setVisible(false);
}

}  // namespace tarso

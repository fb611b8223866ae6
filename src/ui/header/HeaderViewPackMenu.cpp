/*
 * Sets up a header with a title and both counters, and makes the faint, untitled copy that the
 * puzzle menu's header uses too.
 */
#include "ui/header/HeaderViewPackMenu.h"

namespace tarso {

HeaderViewPackMenu::HeaderViewPackMenu(const std::string& text)
    : HeaderView({.text = text, .includeCoinsCounter = true, .includeAdsCounter = true}) {}

std::shared_ptr<HeaderView> HeaderViewPackMenu::createFaintCopy() {
  const auto copy = engine::make<HeaderViewPackMenu>("");
  copy->setBgAlpha(FAINT);
  copy->hideBackButton();
  return copy;
}

}  // namespace tarso

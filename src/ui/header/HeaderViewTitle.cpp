/*
 * Puts a settings button at the left end of the header and passes its release on as
 * settingsPressed, so the owner decides what opens. The theme says whether the counters lie on
 * light ground, unless a derived class passes its own choice to the protected constructor.
 */
#include "ui/header/HeaderViewTitle.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "ui/ButtonWrapper3.h"

namespace tarso {

HeaderViewTitle::HeaderViewTitle()
    : HeaderViewTitle(SkinTheme::instance().getBoolean(ThemeKeys::INVERT_HEADER_TITLE)) {}

HeaderViewTitle::HeaderViewTitle(bool inverse)
    : HeaderView({.inverse = inverse, .includeCoinsCounter = true, .includeAdsCounter = true}) {}

void HeaderViewTitle::initButtons() {
  const auto settings = addLeftButton("SettingsButton");
  settings->released.add(this, [this] { settingsPressed.dispatch(); });
  settings->firstFingerOnly = true;  // they would open below the news that another finger chooses
}

std::shared_ptr<HeaderView> HeaderViewTitle::cloneForPopop() const {
  const auto copy = engine::make<HeaderViewTitle>();
  copy->hideBackButton();
  return copy;
}

}  // namespace tarso

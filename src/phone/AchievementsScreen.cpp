/*
 * Lists achievements on a scrolling screen, with a mark at those earned. The entries are fixed at
 * construction and turned into rows by addItems(). Header button, back key and back gesture end in
 * goBack(), which leaves the closing to whoever listens to backSignal.
 */
#include "phone/AchievementsScreen.h"

#include "engine/controls/ListArranger.h"
#include "locaisation/Lang.h"
#include "sound/Sounds.h"
#include "ui/HardwareBackHandler.h"
#include "ui/MenuGround.h"
#include "ui/header/HeaderView.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace tarso {

using engine::make;

void AchievementsScreen::draw() {
  addChild(make<MenuGround>())->setTouchable(true);  // the screen below it is still there
  ScrollingScreen::draw();
}

void AchievementsScreen::addItems() {
  for (const auto& [text, isEarned] : achievements_) {
    list().add(make<SettingsScrollerButton>(text, "", "", "IconRate", isEarned));
  }
  if (achievements_.empty()) list().add(make<SettingsScrollerButton>("None yet", "", ""));
  updateListSize();
}

void AchievementsScreen::initHeader() {
  const auto header =
      addChild(make<HeaderView>(HeaderView::Options{.text = Lang::t("SETTINGS_ACHIEVEMENTS")}));
  header->setBgAlpha(1);
  header->buttonPressed.add(this, &AchievementsScreen::goBack);
  keep(make<HardwareBackHandler>(engine::Callback<>(this, &AchievementsScreen::goBack)));
}

void AchievementsScreen::goBack() {
  Sounds::playSound(Sounds::BACK);
  // Comes last, since a listener may destroy the screen, as CardGameServices::close does.
  backSignal.dispatch();
}

}  // namespace tarso

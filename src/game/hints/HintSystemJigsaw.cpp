#include "game/hints/HintSystemJigsaw.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/DevBuild.h"
#include "game/GameInitData.h"
#include "game/menus/HintMenu_ClassicJigsaw.h"
#include "sound/Sounds.h"

namespace tarso {

std::shared_ptr<HintSystemJigsaw> HintSystemJigsaw::instantiate(engine::Sprite& hud,
                                                                const GameInitData& launch,
                                                                GameModel& model) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ)
    return engine::make<HintSystemJigsaw>(hud, launch, model);
  return engine::make<HintSystemJigsaw_Classic>(hud, launch, model);
}

void HintSystemJigsaw::setEdgesRevealed() {
  status_.jigsawEgdesRevealed = true;
  hideHintButtonIfNoMoreHints();
}

bool HintSystemJigsaw::canShowHintButtonNow() const { return DevBuild::instance().adminMode(); }

std::shared_ptr<HintMenu> HintSystemJigsaw::createHintMenu() {
  const auto menu = engine::make<HintMenu_ClassicJigsaw>(launch(), status_);
  menu->revealEdgesSignal.add(this, &HintSystemJigsaw::revealEdges);
  menu->revealEdgesVideoSignal.add(this, [this] {
    handleFreeHint({this, &HintSystemJigsaw::revealEdges});
  });
  return menu;
}

void HintSystemJigsaw::revealEdges() {
  closeHintMenu();
  unhideButtons();
  status_.jigsawEgdesRevealed = true;
  Sounds::playSound(Sounds::FINISH, 0.5);
  Sounds::playSound(Sounds::HINT_REVEAL_WORD);
  revealEdgesSignal.dispatch();
  hideHintButtonIfNoMoreHints();
  trackHint();
}

void HintSystemJigsaw_Classic::handleHintPress() {
  if (!isHintTutorial()) return HintSystem::handleHintPress();
  hintButtonPressedSignal.dispatch();
  revealEdges();
}

}  // namespace tarso

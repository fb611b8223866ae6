#include "screens/dialogs/textenter/MenuCodeEnterScreen.h"

#include "engine/display/Image.h"
#include "sound/Sounds.h"
#include "ui/ButtonWrapper3.h"
#include "ui/HardwareBackHandler.h"

namespace tarso {

MenuCodeEnterScreen::~MenuCodeEnterScreen() = default;

void MenuCodeEnterScreen::handleAdded() {
  TextEnterScreen::handleAdded();
  backHandler_ =
      engine::make<HardwareBackHandler>(engine::Callback<>(this, &MenuCodeEnterScreen::goBack));
  removedFromStage.add(this, &MenuCodeEnterScreen::destroy);  // else it would go on taking keys
}

void MenuCodeEnterScreen::drawBg() {
  TextEnterScreen::drawBg();
  const auto button = engine::make<ButtonWrapper3>(bgHit(), ButtonWrapper3::NONE);
  button->released.add(this, &MenuCodeEnterScreen::goBack);
}

void MenuCodeEnterScreen::goBack() {
  Sounds::playSound(Sounds::BACK);
  backSignal.dispatch("", "");
}

void MenuCodeEnterScreen::destroy() {
  if (backHandler_) backHandler_->destroy();
  TextEnterScreen::destroy();
}

}  // namespace tarso

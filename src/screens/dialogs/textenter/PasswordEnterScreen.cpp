#include "screens/dialogs/textenter/PasswordEnterScreen.h"

#include "engine/base/Text.h"
#include "sound/Sounds.h"

namespace tarso {

void PasswordEnterScreen::drawContent() {
  drawLabelAndInput(
      {.label1 = "ENTER PASSWORD:", .maxChars = 15, .restrict = STANDARD_RESTRICT_CHARACTERS});
}

void PasswordEnterScreen::handleOkPress() {
  const std::string typed = engine::toUpper(getTextInput().text());
  if (!correctPassword_.empty() && typed == engine::toUpper(correctPassword_)) {
    Sounds::playSound(Sounds::HINT_REVEAL_WORD);
    return doneSignal.dispatch(typed);
  }
  Sounds::playSound(Sounds::REFUSAL, Sounds::ERROR_VOL);
  getTextInput().setText("");
}

}  // namespace tarso

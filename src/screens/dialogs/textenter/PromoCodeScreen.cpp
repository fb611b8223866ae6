#include "screens/dialogs/textenter/PromoCodeScreen.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "engine/base/Text.h"
#include "locaisation/Lang.h"
#include "screens/dialogs/textenter/CheatChecker.h"
#include "sound/Sounds.h"

namespace tarso {

std::shared_ptr<PromoCodeScreen> PromoCodeScreen::instantiate() {
  return AppConfig::APP_TYPE == CommonConfig::MQ ? engine::make<PromoCodeScreen>() : nullptr;
}

void PromoCodeScreen::drawContent() {
  drawLabelAndInput(
      {.label1 = Lang::t("ADVANCED_REDEEM_CODE_BODY"),
       .label2 = engine::toUpper(Lang::t("INTRO_TITLE")) + " v" + AppConfig::APP_VERSION_PRETTY,
       .forceBitmapFontLabel2 = true,
       .maxChars = 30,
       .restrict = STANDARD_RESTRICT_CHARACTERS});
}

void PromoCodeScreen::handleOkPress() {
  using Answer = CheatChecker::Answer;
  switch (CheatChecker::check(getTextInput().text())) {
    case Answer::ResetSoft:
      return resetSoftSignal.dispatch();
    case Answer::ResetHard:
      return resetHardSignal.dispatch();
    case Answer::Explained:
      return;  // in a dialog, which has taken the place of this popup
    case Answer::Applied:
      return backSignal.dispatch(Lang::SUCCESS(), Lang::t("SUCCESS_CHEAT"));
    default:
      Sounds::playSound(Sounds::REFUSAL, Sounds::ERROR_VOL);
      backSignal.dispatch(Lang::OOPS(), Lang::t("ERROR_CHEAT_BODY"));
  }
}

}  // namespace tarso

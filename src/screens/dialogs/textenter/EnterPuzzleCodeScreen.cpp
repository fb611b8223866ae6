#include "screens/dialogs/textenter/EnterPuzzleCodeScreen.h"

#include <optional>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/URLs.h"
#include "engine/base/Text.h"
#include "engine/motion/AnimationClock.h"
#include "locaisation/Lang.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/textenter/CheatChecker.h"

namespace tarso {

namespace {

constexpr int LONGEST_TEXT = 70;  // a link
constexpr std::size_t CODE_LENGTH = 6;
constexpr std::size_t SHORTEST_JIGSAW_CODE = 7;
constexpr std::size_t LONGEST_JIGSAW_CODE = 12;

/// Nothing for a text that is no link to a shared puzzle.
std::optional<std::string> codeInLink(const std::string& text) {
  for (const char* page : URLs::UGC_SHARE_URLS) {
    if (text.find(engine::toUpper(URLs::instance().getURL(page))) == std::string::npos) continue;
    const std::size_t begin = text.find('=') + 1;
    return text.substr(begin, text.find_first_of("=&", begin) - begin);
  }
  return std::nullopt;
}

}  // namespace

std::shared_ptr<EnterPuzzleCodeScreen> EnterPuzzleCodeScreen::instantiate(const std::string& code) {
  const bool jigsaws = AppConfig::APP_TYPE == CommonConfig::MQ;
  const auto screen =
      jigsaws ? engine::make<EnterPuzzleCodeScreen_MQ>() : engine::make<EnterPuzzleCodeScreen>();
  screen->updateValue(code);
  return screen;
}

void EnterPuzzleCodeScreen::drawContent() {
  drawLabelAndInput({.label1 = Lang::t("POPUP_ENTER_PUZZLE_CODE_TITLE"),
                     .maxChars = LONGEST_TEXT,
                     .restrict = STANDARD_RESTRICT_CHARACTERS});
}

void EnterPuzzleCodeScreen::handleInputUpdated() {
  // Comes here again with the code alone.
  const auto code = codeInLink(engine::toUpper(getTextInput().text()));
  code ? getTextInput().setText(*code) : MenuCodeEnterScreen::handleInputUpdated();
}

void EnterPuzzleCodeScreen::handleOkPress() {
  const std::string text = engine::toUpper(getTextInput().text());
  if (applySupportCode(text)) return;
  validateCode(text) ? doneSignal.dispatch(text) : refuse();
}

bool EnterPuzzleCodeScreen::validateCode(const std::string& code) const {
  return engine::characterCount(code) == CODE_LENGTH;
}

bool EnterPuzzleCodeScreen::applySupportCode(const std::string& text) {
  using Answer = CheatChecker::Answer;
  switch (CheatChecker::check(text)) {
    case Answer::Unknown:
      return false;
    case Answer::Applied:
      backSignal.dispatch(Lang::SUCCESS(), Lang::t("SUCCESS_CHEAT"));
      break;
    case Answer::Refused:
      backSignal.dispatch(Lang::OOPS(), Lang::t("ERROR_CHEAT_BODY"));
      break;
    case Answer::ResetSoft:
      resetSoftSignal.dispatch();
      break;
    case Answer::ResetHard:
      resetHardSignal.dispatch();
      break;
    case Answer::Explained:  // in a dialog, which has taken the place of this popup
    case Answer::Nothing:
      break;
  }
  return true;
}

void EnterPuzzleCodeScreen::refuse() {
  // The dialog ends this popup, and would end another one that came before it has gone itself.
  const auto handBack = [self = engine::share(this), text = getTextInput().text()] {
    engine::delay(0, [self, text] { self->extraDialogClosed.dispatch(text); });
  };
  PopupManager::instance().showDialog(Lang::t("ERROR_INVALID_CODE"), Lang::t(getInvalidCodeKey()),
                                      ButtonData::OK(), handBack);
}

bool EnterPuzzleCodeScreen_MQ::validateCode(const std::string& code) const {
  const std::size_t length = engine::characterCount(code);
  return code.starts_with('J') && length >= SHORTEST_JIGSAW_CODE && length <= LONGEST_JIGSAW_CODE;
}

}  // namespace tarso

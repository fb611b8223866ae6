#include "app/MenuPopups.h"

#include "appconfig/DevBuild.h"
#include "engine/base/Json.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/news/NewsScreenAdmin.h"
#include "screens/dialogs/textenter/EnterPuzzleCodeScreen.h"
#include "screens/dialogs/textenter/PromoCodeScreen.h"
#include "sound/Sounds.h"

namespace tarso {

using engine::make;

namespace {
void closePopup() { PopupManager::instance().hidePopup(); }
}  // namespace

void MenuPopups::showNews() {
  const bool forAdmins = DevBuild::instance().shouldUseNewsDev();
  const auto news = forAdmins ? make<NewsScreenAdmin>() : make<NewsScreen>();
  news->cancelSignal.addOnce(&closePopup);
  news->ctaActionSignal.addOnce(this, [this](const std::string& action, const engine::Json& value) {
    Sounds::playSound(Sounds::CONFIRM);
    closePopup();
    actionSignal.dispatch(action, value);
  });
  PopupManager::instance().showAsPopup(news, {.blur = true});
}

void MenuPopups::showPuzzleCode(const std::string& typed) {
  const auto popup = EnterPuzzleCodeScreen::instantiate(typed);
  popup->extraDialogClosed.add(this, &MenuPopups::showPuzzleCode);
  popup->doneSignal.addOnce(this, [this](const std::string& typedCode) {
    const std::string code = typedCode;  // which ends with the popup
    closePopup();
    puzzleCodeSignal.dispatch(code);
  });
  showCode(popup);
}

void MenuPopups::showPromoCode() { showCode(PromoCodeScreen::instantiate()); }

void MenuPopups::showCode(const std::shared_ptr<MenuCodeEnterScreen>& popup) {
  popup->backSignal.addOnce(this, &MenuPopups::closeWithMessage);
  popup->resetSoftSignal.addOnce(this, [this] {
    closePopup();
    resetSoftSignal.dispatch();
  });
  popup->resetHardSignal.addOnce(this, [this] {
    closePopup();
    resetHardSignal.dispatch();
  });
  PopupManager::instance().showAsPopup(popup, {.blur = true});
}

void MenuPopups::closeWithMessage(std::string title, std::string caption) {
  closePopup();
  if (title.empty()) return;
  PopupManager::instance().showDialog(title, caption, ButtonData::OK());
}

}  // namespace tarso

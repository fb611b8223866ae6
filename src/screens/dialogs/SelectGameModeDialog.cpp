#include "screens/dialogs/SelectGameModeDialog.h"

#include <algorithm>

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Json.h"
#include "gamemodes/GameModeTypes.h"
#include "locaisation/Lang.h"
#include "screens/dialogs/PopupManager.h"
#include "sound/Sounds.h"
#include "ui/buttons/SelectGameModeButton.h"

namespace tarso {
namespace {

/// Only the parts of a combined mode have names for players, and symbols.
void describe(const std::string& type, ButtonData& button) {
  std::string name;
  for (const std::string& part : GameModeTypes::getModesWithinType(type)) {
    name += (name.empty() ? "" : " + ") + GameModeTypes::getName(part);
    if (button.iconName.empty()) button.iconName = GameModeTypes::getIconName(part);
  }
  button.label = name.empty() ? GameModeTypes::getName(type) : name;
}

ButtonData::List buttonsFor(const std::vector<engine::Json>& modes,
                            const std::vector<int>& statuses, std::size_t maxModes) {
  ButtonData::List buttons;
  for (std::size_t i = 0; i < std::min(modes.size(), maxModes); ++i) {
    const std::string type = engine::toText(engine::member(modes[i], "type"));
    const auto button = ButtonData::fromLabel("");
    describe(type, *button);
    button->align = engine::HorizontalAlign::Left;
    button->goldenTickState = i < statuses.size() ? statuses[i] : 0;
    buttons.push_back(button);
  }
  return buttons;
}

}  // namespace

SelectGameModeDialog::SelectGameModeDialog(const std::vector<engine::Json>& modes,
                                           const std::vector<int>& statuses, std::size_t maxModes)
    : GenericDialog(Lang::t("MENU_SELECT_GAME_MODE"), "", buttonsFor(modes, statuses, maxModes)) {}

void SelectGameModeDialog::ask(const std::vector<engine::Json>& modes,
                               const std::vector<int>& statuses, int maxModes,
                               const engine::Callback<int>& chosen) {
  const auto dialog =
      engine::make<SelectGameModeDialog>(modes, statuses, static_cast<std::size_t>(maxModes));
  dialog->cancelSignal.add([] { PopupManager::instance().hidePopup(); });
  dialog->modeSelectSignal.add([chosen](int mode) {
    PopupManager::instance().hidePopup();
    chosen(mode);
  });
  PopupManager::instance().showAsPopup(dialog, {.blur = true});
}

std::shared_ptr<UIButtonBase> SelectGameModeDialog::createButton(
    const std::shared_ptr<ButtonData>& data, double width, double height) {
  return engine::make<SelectGameModeButton>(
      data, width, height, SkinTheme::instance().getColour(ThemeKeys::BUTTON_BG_COLOUR));
}

void SelectGameModeDialog::handleButtonPress(int index) {
  Sounds::playSound(Sounds::CONFIRM);
  modeSelectSignal.dispatch(index);
}

}  // namespace tarso

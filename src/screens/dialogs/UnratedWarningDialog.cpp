#include "screens/dialogs/UnratedWarningDialog.h"

#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"

namespace tarso {

UnratedWarningDialog::UnratedWarningDialog()
    : GenericDialog(Lang::t("CONF_PLAY_UNRATED_TITLE"), Lang::t("CONF_PLAY_UNRATED_BODY"),
                    ButtonData::CANCEL_OK()) {}

void UnratedWarningDialog::drawIconAndTitle(const std::string& /*iconName*/,
                                            const std::string& title) {
  constexpr double GAP = 10;
  const auto ink = SkinTheme::instance().getColour(ThemeKeys::PANEL_TEXT_COLOUR);
  const bool isPanelDark = engine::greenOf(ink) > 128;  // on which red can't be read
  const auto alarm = isPanelDark ? Colours::YELLOW : Colours::RED;
  yOffset_ +=
      addText(engine::toUpper(title), Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, ink), yOffset_)
          ->height() +
      GAP;
  yOffset_ +=
      addText("!! WARNING !!", Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL, alarm), yOffset_)
          ->height();
}

}  // namespace tarso

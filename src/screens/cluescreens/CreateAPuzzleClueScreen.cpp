/*
 * Shows the editor's title image on a clue card, centred on its holder and tinted from the theme
 * unless titleColour() is negative.
 */
#include "screens/cluescreens/CreateAPuzzleClueScreen.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "locaisation/Lang.h"
#include "resources/Atlases.h"

namespace tarso {

std::string CreateAPuzzleClueScreen::tapText() const { return Lang::t("INTRO_TAP_TO_BEGIN"); }

double CreateAPuzzleClueScreen::titleColour() const {
  return SkinTheme::instance().getNumber(ThemeKeys::CREATE_A_PUZZLE_TITLE_COLOUR);
}

std::shared_ptr<engine::DisplayObject> CreateAPuzzleClueScreen::createClueContent() const {
  const auto holder = engine::make<engine::Sprite>();
  const auto title = holder->addChild(Atlases::mcGame().createImage("CreateAPuzzleTitle"));
  // Tested before the cast, since a negative number stands for no tint; 0 is a colour and is
  // applied.
  if (titleColour() >= 0) title->setColour(static_cast<engine::Colour>(titleColour()));
  engine::centreIn(*title, {0, 0, 0, 0});
  return holder;
}

}  // namespace tarso

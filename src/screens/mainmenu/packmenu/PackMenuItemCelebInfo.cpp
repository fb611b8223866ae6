#include "screens/mainmenu/packmenu/PackMenuItemCelebInfo.h"

#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"

namespace tarso {

using engine::make;

namespace {
constexpr double BLOCK_HEIGHT = 75;
constexpr double BLOCK_TOP = -60;
constexpr double TEXT_X = 60;
constexpr double TEXT_WIDTH = 225;
}  // namespace

double PackMenuItemCelebInfo::getHeight() const { return BLOCK_HEIGHT + BLOCK_TOP; }
double PackMenuItemCelebInfo::getContentYOffset() const { return BLOCK_TOP; }

void PackMenuItemCelebInfo::init() {
  ScrollerButton::init();
  buttonId = TYPE;
  const auto block = addChild(make<Sprite>());
  block->setY(BLOCK_TOP);
  const auto paper = block->addChild(Atlases::mcMenu().createImage("TitleButtonBg"));
  paper->setSize(getWidth(), BLOCK_HEIGHT - OVERLAP);
  paper->setY(OVERLAP);

  const auto addText = [&](const std::string& text, engine::Colour colour, engine::Point place) {
    const auto field = block->addChild(make<engine::TextField>(
        TEXT_WIDTH, BLOCK_HEIGHT, text,
        Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER_LEGACY, colour, engine::HorizontalAlign::Left,
                             engine::VerticalAlign::Top)));
    field->setPosition(place);
  };
  addText(guest_.details, SkinTheme::instance().getColour(ThemeKeys::BUTTON_TEXT_COLOUR),
          {TEXT_X, 0});
  if (!guest_.link.empty())
    addText(Lang::t("MENU_GUEST_READ_MORE"), Colours::YELLOW, guest_.readMore);
}

}  // namespace tarso

/*
 * Lays out a block that is much higher than the row it belongs to and hangs upwards out of it,
 * over the end of the pack's row above. The list is told only of the part that sticks out below. A
 * guest without a link gets the details alone, and then extraData stays unset.
 */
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
constexpr double PAPER_TOP = 44;  // at the end of the paper above, whose shade it covers
constexpr double TEXT_TOP = -9;
constexpr engine::Rect DETAILS = {60, 27, 225, 40};
}  // namespace

// 75 - 60 = 15: the block reaches from -60 to 15, and the next row can begin right at its end.
double PackMenuItemCelebInfo::getHeight() const { return BLOCK_HEIGHT + BLOCK_TOP; }
double PackMenuItemCelebInfo::getContentYOffset() const { return BLOCK_TOP; }

void PackMenuItemCelebInfo::init() {
  ScrollerButton::init();
  buttonId = TYPE;
  const auto block = addChild(make<Sprite>());
  block->setY(BLOCK_TOP);
  const auto paper = block->addChild(Atlases::mcMenu().createImage("TitleButtonBg"));
  // From 44 to 75 within the block, which is -16 to 15 in the row, so the paper ends exactly where
  // the row does.
  paper->setSize(getWidth(), BLOCK_HEIGHT - PAPER_TOP);
  paper->setY(PAPER_TOP);

  const auto addText = [&](const std::string& text, engine::Colour colour, engine::Point place) {
    const auto field = block->addChild(make<engine::TextField>(
        DETAILS.width, DETAILS.height, text,
        Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER_LEGACY, colour, engine::HorizontalAlign::Left,
                             engine::VerticalAlign::Top)));
    field->setPosition(place.x, place.y + TEXT_TOP);
  };
  addText(guest_.details, SkinTheme::instance().getColour(ThemeKeys::BUTTON_TEXT_COLOUR),
          {DETAILS.x, DETAILS.y});
  if (guest_.link.empty()) return;
  addText(Lang::t("MENU_GUEST_READ_MORE"), Colours::YELLOW, guest_.readMore);
  extraData = guest_.link;
}

}  // namespace tarso

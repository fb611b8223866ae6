/*
 * Stacks two upper-case lines, the date in small letters and the name of the day in large ones.
 * Each line starts at itemHeight_ and then adds its own height to it, so the order of the calls is
 * the order on the screen.
 */
#include "feed/feeditemviews/DateLabel.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

void DateLabel::drawContent() {
  constexpr double LINE_GAP = 3;
  const Lang& lang = Lang::instance();
  const auto addDateLine = [&](const std::string& format, double size) {
    const auto colour = SkinTheme::instance().getColour(ThemeKeys::MENU_ITEM_TEXT_COLOUR);
    const auto line = addChild(
        UIFactory::createLine(engine::toUpper(lang.processDate(date_, format)),
                              Fonts::getTextFormat(size, colour, engine::HorizontalAlign::Left,
                                                   engine::VerticalAlign::Top)));
    line->setY(itemHeight_);
    itemHeight_ += line->height();
  };
  addDateLine(Lang::t("DATE_FORMAT_FEED"), Fonts::FONT_SIZE_SMALLER);
  // Added between the lines only, so the label ends flush with the second one.
  itemHeight_ += LINE_GAP;
  addDateLine("<DAY_NAME>", Fonts::FONT_SIZE_LARGE);
}

}  // namespace tarso

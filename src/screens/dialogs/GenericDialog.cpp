/*
 * Stacks a title row, a caption and a column of buttons down the panel, with yOffset_ as the
 * cursor they share: a step draws at it and then moves it on by the height it used. drawContent()
 * fixes the order of the steps, and subclasses replace single ones. As getPanelHeight() returns
 * that same cursor, its value at the end of drawContent() becomes the height of the panel. Presses
 * leave as signals, and nothing here closes the dialog.
 */
#include "screens/dialogs/GenericDialog.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"
#include "ui/buttons/UIButtonBase.h"
#include "ui/scroller/IAPScrollerButton.h"

namespace tarso {

using engine::HorizontalAlign;
using engine::make;
using engine::VerticalAlign;

namespace {

constexpr double TITLE_ABOVE_CAPTION = 12;
constexpr double CAPTION_MARGIN = 14;
constexpr double ICON_GAP = 10;
constexpr double NO_THANKS_HEIGHT = 40;

engine::Colour themeColour(std::string_view key) { return SkinTheme::instance().getColour(key); }

}  // namespace

// The base is built before the members, so it reads offsetYForHeader before options is moved into
// options_.
GenericDialog::GenericDialog(std::string title, std::string caption, ButtonData::List buttons,
                             GenericDialogOptions options)
    : PanelBase(options.offsetYForHeader),
      title_(std::move(title)),
      caption_(std::move(caption)),
      buttons_(std::move(buttons)),
      options_(std::move(options)) {}

void GenericDialog::drawContent() {
  yOffset_ = OUTER_PADDING;
  // Added before the texts so that it lies behind them. Its height is not known yet and is set
  // once the body is drawn.
  const auto bg = shouldDrawBodyBg() ? addContentBg() : nullptr;
  if (!title_.empty() || !caption_.empty()) yOffset_ += getTopPadding();
  // An icon without a title gets its row too, though not the top padding, which asks for one of
  // the texts.
  if (!title_.empty() || !options_.iconName.empty()) {
    drawIconAndTitle(options_.iconName, title_);
    yOffset_ += caption_.empty() ? getPaddingUnderTitle() : TITLE_ABOVE_CAPTION;
  }
  if (!caption_.empty()) drawCaption(caption_);
  if (bg) {
    drawBody();
    // The ground begins at OUTER_PADDING, not at 0. With the cursor at 107 it becomes 100 high,
    // and the buttons begin at 114.
    bg->setHeight(yOffset_ - OUTER_PADDING);
    yOffset_ += INNER_PADDING;
  }
  drawButtons(buttons_);
  drawSoftClose();
}

double GenericDialog::getTopPadding() const { return caption_.empty() ? 33 : 18; }

void GenericDialog::drawIconAndTitle(const std::string& iconName, const std::string& title) {
  // Icon and title share one sprite, so that they are centred as a pair.
  const auto row = panelView()->addChild(make<Sprite>());
  row->setTouchable(false);
  const auto line = row->addChild(UIFactory::createLine(engine::toUpper(title), getTitleFormat()));
  double width = line->width(), height = line->height();
  if (!iconName.empty()) {
    const auto icon = row->addChild(Atlases::mcCommon().createImage(iconName));
    line->setX(icon->width() + ICON_GAP);
    height = std::max(height, icon->height());
    icon->setY((height - icon->height()) / 2);
    line->setY((height - line->height()) / 2);
    // x already holds the icon and the gap. An icon of 30 by 40 beside a title of 100 by 20 puts
    // the title at x 40, y 10; the row is 140 wide and stands at x 77.5.
    width += line->x();
  }
  row->setPosition((PANEL_WIDTH - width) / 2, yOffset_);
  yOffset_ += height;
}

engine::TextFormat GenericDialog::getTitleFormat() const {
  return Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, themeColour(ThemeKeys::PANEL_TITLE_COLOUR),
                              HorizontalAlign::Left, VerticalAlign::Top);
}

engine::TextFormat GenericDialog::getCaptionFormat() const {
  return Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL, themeColour(ThemeKeys::PANEL_TEXT_COLOUR),
                              HorizontalAlign::Centre, VerticalAlign::Top);
}

void GenericDialog::drawCaption(const std::string& caption) {
  const auto text =
      addText(caption, getCaptionFormat(), yOffset_, PANEL_WIDTH - 2 * CAPTION_MARGIN);
  // A subclass may align the caption otherwise through getCaptionFormat(); only centred text is
  // balanced.
  if (text->format().horizontal == HorizontalAlign::Centre) text->balanceLines();
  text->setX((PANEL_WIDTH - text->width()) / 2 + getCaptionXOffset());
  yOffset_ += text->height() + getPaddingUnderCaption();
}

void GenericDialog::drawButtons(const ButtonData::List& buttons) {
  for (std::size_t i = 0; i < buttons.size(); ++i) {
    addButton(buttons, i, OUTER_PADDING, yOffset_, PANEL_WIDTH - 2 * OUTER_PADDING);
    // The gap after the last button is the panel's lower margin. Two buttons of height 50 from y
    // 100 stand at 100 and 157, and the cursor ends at 214.
    yOffset_ += getButtonHeight() + INNER_PADDING;
  }
}

std::shared_ptr<UIButtonBase> GenericDialog::createButton(const std::shared_ptr<ButtonData>& data,
                                                          double width, double height) {
  return make<UIButtonBase>(data, width, height, themeColour(ThemeKeys::BUTTON_BG_COLOUR));
}

void GenericDialog::addButton(const ButtonData::List& buttons, std::size_t index, double x,
                              double y, double width) {
  const double height = getButtonHeight();
  const auto button = panelView()->addChild(createButton(buttons[index], width, height));
  // A button is placed by its middle: with x 7 and width 281 that is 147.5, the middle of the
  // panel.
  button->setPosition(x + width / 2, y + height / 2);
  // The index is bound here, so one handler serves the whole list and knows which button was
  // released.
  button->released.add(this, &GenericDialog::handleButtonPress, static_cast<int>(index));
}

void GenericDialog::addRow(const std::shared_ptr<IAPScrollerButton>& row,
                           const engine::Callback<>& pressed) {
  constexpr double GAP = 5;
  panelView()->addChild(row);
  row->setPosition((PANEL_WIDTH - row->getWidth()) / 2, yOffset_);
  // The caller gives no y: rows follow each other at the cursor, which must therefore stand below
  // all that was drawn before.
  yOffset_ += row->getHeight() + GAP;
  make<ButtonWrapper3>(row, ButtonWrapper3::LIGHTEN)->pressed.add(pressed);
}

void GenericDialog::addNoThanksButton(const std::string& text, const engine::Callback<>& callback) {
  constexpr double LINE_HEIGHT = 30;
  const auto line = panelView()->addChild(make<engine::TextField>(
      PANEL_WIDTH, LINE_HEIGHT, text.empty() ? Lang::t("CTA_SOFT_CLOSE") : text,
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, themeColour(ThemeKeys::BUNDLE_TEXT1_COLOUR))));
  // Lets a tap through to the button added below or, without a callback, to whatever lies under
  // the text.
  line->setTouchable(false);
  line->setY(yOffset_);
  if (callback) {
    const auto button = UIFactory::createInvisButton(PANEL_WIDTH, NO_THANKS_HEIGHT);
    panelView()->addChild(button->display())->setY(yOffset_);
    button->released.add(callback);
  }
  // Moves on by the height of the pressed area, not of the text, and does so without a callback
  // too, so the panel is equally high in both cases.
  yOffset_ += NO_THANKS_HEIGHT;
}

void GenericDialog::handleBgPress() {
  // Going through handleButtonPress() lets a subclass that overrides it see this tap as well.
  // bgPressed stays silent then.
  options_.tapOutsideDefaultsToFirstButton ? handleButtonPress(0) : bgPressed.dispatch();
}

}  // namespace tarso

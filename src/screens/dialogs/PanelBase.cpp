/*
 * Builds the frame that popups share and keeps it fitted to the screen. init() stacks a hit area
 * over the whole screen, a layer for effects and the panel, lets drawContent() fill the panel and
 * measures it last. updatePanelBgHeight() gives that height to the ground image, from whose size
 * onResize() then scales and centres the panel. When the app's size changes, onResize() runs again
 * by itself.
 */
#include "screens/dialogs/PanelBase.h"

#include <algorithm>

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "ports/AppMain.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"
#include "ui/HardwareBackHandler.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

using D = Dimentions;
using engine::make;

void PanelBase::init() {
  Sprite::init();
  // Added first, so it lies below the panel and gets the taps that nothing above it takes.
  drawHittableBg();
  behindPanelView_ = addChild(make<Sprite>());
  behindPanelView_->setTouchable(false);
  panelView_ = addChild(make<Sprite>());
  panelBg_ = panelView_->addChild(UIFactory::createThemeImage(ThemeKeys::PANEL_BG));
  panelBg_->setTouchable(false);
  panelBg_->setWidth(getPanelWidth());
  drawContent();
  removedFromStage.add(this, &PanelBase::destroy);
  AppMain::instance().resizeSignal.add(this, &PanelBase::onResize);
  backHandler_ =
      make<HardwareBackHandler>(engine::Callback<>(this, &PanelBase::handleHardwareBack));
  // Has to follow drawContent(), as subclasses may add up their height while drawing. It also does
  // the first layout.
  updatePanelBgHeight();
}

void PanelBase::drawHittableBg() {
  bgHit_ = addChild(make<engine::Quad>(D::GAME_WIDTH, D::GAME_HEIGHT));
  bgHit_->setAlpha(0);
  const auto button = make<ButtonWrapper3>(bgHit_, ButtonWrapper3::NONE);
  button->released.add(this, &PanelBase::handleBgPress);
}

void PanelBase::updatePanelBgHeight() {
  panelBg_->setHeight(getPanelHeight());
  onResize();
}

void PanelBase::onResize() {
  // A subclass may replace drawHittableBg() and create none.
  if (bgHit_) bgHit_->setSize(D::GAME_WIDTH, D::GAME_HEIGHT);
  const double top = offsetYForHeader_ ? D::HEADER_HEIGHT : 0;
  const double width = panelBg_->width(), height = panelBg_->height();
  const double room = D::GAME_HEIGHT - top;
  // Only shrinks, never enlarges. With 500 of room and a panel 600 high it is (500 - 14) / 600 =
  // 0.81, which leaves 7 free above and below.
  const double scale = std::min(1.0, (room - 2 * OUTER_PADDING) / height);
  panelView_->setScale(scale);
  panelView_->setPosition((D::GAME_WIDTH - width * scale) / 2, top + (room - height * scale) / 2);
  if (!closeButton_) return;
  // Inside panelView_ positions are unscaled, so the ground's own height counts here, not the
  // scaled one.
  closeButton_->setY(panelBg_->height() - closeButton_->height());
  closeText_->setY(closeButton_->y() + (closeButton_->height() - closeText_->height()) / 2);
}

void PanelBase::drawClose(const std::string& text, const std::optional<engine::Rect>& buttonBounds,
                          const engine::Callback<>& buttonPress) {
  const engine::Colour colour = SkinTheme::instance().getColour(ThemeKeys::BUNDLE_TEXT1_COLOUR);
  // The y of 0 is provisional: with bounds onResize() centres the text on the pressed area, else
  // the caller has to move it.
  closeText_ = addText(text.empty() ? Lang::t("CTA_SOFT_CLOSE") : text,
                       Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, colour), 0, getPanelWidth());
  if (!buttonBounds) return;
  const auto button = UIFactory::createInvisButton(buttonBounds->width, buttonBounds->height);
  closeButton_ = panelView_->addChild(button->display());
  closeButton_->setPosition(buttonBounds->x, buttonBounds->y);
  button->pressed.add(buttonPress);
}

// Needs a drawClose() before it, which creates the text.
void PanelBase::dimClose() { closeText_->setAlpha(0.5); }

std::shared_ptr<engine::Image> PanelBase::addContentBg(double height) {
  const auto bg = panelView_->addChild(UIFactory::createThemeImage(ThemeKeys::PANEL_INNER_BG));
  bg->setPosition(OUTER_PADDING, OUTER_PADDING);
  bg->setSize(getPanelWidth() - 2 * OUTER_PADDING, height);
  return bg;
}

std::shared_ptr<engine::TextField> PanelBase::addText(const std::string& text,
                                                      const engine::TextFormat& format, double y,
                                                      double width) {
  // The height of 0 is replaced by that of the text through the sizing set next. A width of 267 in
  // a panel of 295 gives x 14.
  const auto field = panelView_->addChild(make<engine::TextField>(width, 0, text, format));
  field->setSizing(engine::TextField::Sizing::Height);
  field->setTouchable(false);
  field->setPosition((getPanelWidth() - width) / 2, y);
  return field;
}

std::shared_ptr<UIButtonBase> PanelBase::addWideButton(const std::string& label, double y) {
  const auto button = panelView_->addChild(UIFactory::createButton(
      ButtonData::fromLabel(label), getPanelWidth() - 2 * OUTER_PADDING, BUTTON_HEIGHT));
  // y is the upper edge, but the button is placed by its middle, hence half its height more.
  button->setPosition(getPanelWidth() / 2, y + BUTTON_HEIGHT / 2);
  return button;
}

void PanelBase::destroy() {
  // Gives up the back key together with the panel. There is no handler if init() never ran.
  if (backHandler_) backHandler_->destroy();
  Sprite::destroy();
}

}  // namespace tarso

/*
 * Builds a centred form: a dimmer over the screen, and on it a panel with its grounds, a content
 * area for inputs and an area for buttons. init() makes these layers, lets the subclass fill them
 * through addInputs() and addButtons(), and only then calls onResize(), which derives the panel's
 * height from the buttons added. Inputs and buttons keep their places within the panel when the
 * screen changes.
 */
#include "gameeditor/EditPanel.h"

#include <algorithm>
#include <cmath>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/controls/TextInput.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "ports/AppMain.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {

using engine::make;
using engine::Sprite;

namespace {

constexpr double PANEL_WIDTH_LANDSCAPE = 295;  // on a standing screen too
constexpr double EDGE_WIDTH = 5;
constexpr double CONTENT_OFFSET = 15;
constexpr double LABEL_WIDTH = 45;
constexpr double LABEL_GAP = 5;
constexpr double INPUT_X = 45;
constexpr double INPUT_PADDING = 3;
constexpr double FORM_FONT_SIZE = 12;
constexpr double FORM_BUTTON_WIDTH = 140;
constexpr double FORM_BUTTON_GAP = 5;
constexpr int BUTTONS_IN_ROW = 2;

}  // namespace

void EditPanel::init() {
  Sprite::init();
  dimmer_ = addChild(UIFactory::createThemeImage(ThemeKeys::BOX_BLUR));
  dimmer_->setAlpha(0.5);
  panel_ = addChild(make<Sprite>());
  outerGround_ = panel_->addChild(UIFactory::createThemeImage(ThemeKeys::PANEL_BG));
  const auto innerGround = panel_->addChild(UIFactory::createThemeImage(ThemeKeys::PANEL_INNER_BG));
  innerGround->setPosition(EDGE_WIDTH, EDGE_WIDTH);
  innerGround->setSize(PANEL_WIDTH_LANDSCAPE - 2 * EDGE_WIDTH, getContentHeight());
  content_ = panel_->addChild(make<Sprite>());
  content_->setPosition(CONTENT_OFFSET, CONTENT_OFFSET);
  buttons_ = panel_->addChild(make<Sprite>());
  // Below the content with an edge on either side of it: a content height of 150 puts the buttons
  // at 150 + 2 * 5 = 160.
  buttons_->setPosition(EDGE_WIDTH, getContentHeight() + 2 * EDGE_WIDTH);
  // The overrides add to content_ and buttons_, so both must exist by now.
  addInputs();
  addButtons();
  AppMain::instance().resizeSignal.add(this, &EditPanel::onResize);
  // The first layout; it needs the final buttonCount_, so it can't come before addButtons().
  onResize();
}

void EditPanel::addButtons() {
  addButton("CANCEL", {this, [this] { canceled.dispatch(); }});
  addButton("UPDATE", {this, &EditPanel::handleUpdatePress});
}

void EditPanel::addButton(const char* label, const engine::Callback<>& released) {
  const auto button =
      buttons_->addChild(UIFactory::createButton(ButtonData::fromLabel(label), FORM_BUTTON_WIDTH));
  // The half steps place a button by its middle. The second one has column 1 and row 0, so x is
  // 1.5 * 140 + 5 = 215 and it ends at 285, the inner width of the panel. The third starts a new
  // row.
  const int column = buttonCount_ % BUTTONS_IN_ROW, row = buttonCount_ / BUTTONS_IN_ROW;
  button->setPosition((column + 0.5) * FORM_BUTTON_WIDTH + column * FORM_BUTTON_GAP,
                      (row + 0.5) * UIButtonBase::HEIGHT + row * FORM_BUTTON_GAP);
  button->released.add(released);
  ++buttonCount_;
}

std::shared_ptr<engine::TextInput> EditPanel::addInput(const char* label, engine::Point place,
                                                       double width, const std::string& text) {
  const SkinTheme& theme = SkinTheme::instance();
  const double height = getInputHeight();
  // The label's box ends LABEL_GAP before the input, and its text is aligned to that side.
  content_
      ->addChild(make<engine::TextField>(
          LABEL_WIDTH, height, label,
          Fonts::getTextFormat(FORM_FONT_SIZE, theme.getColour(ThemeKeys::PANEL_TEXT_COLOUR),
                               engine::HorizontalAlign::Right)))
      ->setPosition(place.x + INPUT_X - LABEL_GAP - LABEL_WIDTH, place.y);

  const double x = place.x + INPUT_X;
  // A theme without a keyline, or with a negative one, gets no frame, and the ground fills the
  // whole input. With a keyline of 1, a ground 220 wide shrinks to 218 and moves in by 1, so the
  // frame shows around it.
  const double keyline = std::max(0.0, theme.getNumber(ThemeKeys::TEXT_INPUT_KEYLINE));
  if (keyline > 0) {
    const auto frame =
        content_->addChild(UIFactory::createThemeImage(ThemeKeys::TEXT_INPUT_BG_FRAME));
    frame->setAlpha(theme.getNumber(ThemeKeys::TEXT_INPUT_KEYLINE_ALPHA));
    frame->setPosition(x, place.y);
    frame->setSize(width, height);
  }
  const auto ground = content_->addChild(UIFactory::createThemeImage(ThemeKeys::TEXT_INPUT_BG));
  ground->setPosition(x + keyline, place.y + keyline);
  ground->setSize(width - 2 * keyline, height - 2 * keyline);

  // Added after frame and ground, so that the text lies on top of them.
  const auto input = content_->addChild(make<engine::TextInput>(
      width, height,
      Fonts::getTextFormat(FORM_FONT_SIZE, Colours::BLACK, engine::HorizontalAlign::Left,
                           engine::VerticalAlign::Top)));
  input->setPosition(x, place.y);
  input->setMargins(INPUT_PADDING, INPUT_PADDING);
  input->setText(text);
  return input;
}

void EditPanel::onResize() {
  // Rounds up: two buttons take one row, three or four take two. The gap counted below the last
  // row serves as the panel's lower edge.
  const int rows = (buttonCount_ + BUTTONS_IN_ROW - 1) / BUTTONS_IN_ROW;
  const double height = buttons_->y() + rows * (UIButtonBase::HEIGHT + FORM_BUTTON_GAP);
  outerGround_->setSize(PANEL_WIDTH_LANDSCAPE, height);
  dimmer_->setSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
  panel_->setPosition(std::floor((Dimentions::GAME_WIDTH - PANEL_WIDTH_LANDSCAPE) / 2),
                      (Dimentions::GAME_HEIGHT - height) / 2);
}

}  // namespace tarso

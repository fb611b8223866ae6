/*
 * Draws rows of keys from strings and reports touches through signals. Each change of size throws
 * all keys away and draws them anew, since their width, their distance and the start of each row
 * depend on the screen. Subclasses differ in their height and in drawRows alone, and the ground
 * and the DONE button follow from that height.
 */
#include "gameeditor/KeyboardView.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "game/views/TileImages.h"
#include "resources/Atlases.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;

namespace {

constexpr double KEY_WIDTH_PORTRAIT = 31;
constexpr double KEY_WIDTH_LANDSCAPE = 44;
constexpr double KEY_HEIGHT = 32;
constexpr double KEY_GAP = 6;
constexpr double MARGIN = 10;
// The longest row sets how closely all rows must be packed.
constexpr int MOST_KEYS_IN_ROW = 10;
constexpr double GLYPH_SCALE = 0.75;  // as on the board
constexpr double DONE_WIDTH = 60;
constexpr double DONE_HEIGHT = 40;
constexpr double FIRST_ROW_Y = 5;
constexpr double ROW_STEP = 40;
// Where each row begins, from above; drawRow's lookup throws for a row beyond the third.
constexpr std::array ROW_X_PORTRAIT = {10.0, 28.0, 60.0};
constexpr std::array ROW_X_LANDSCAPE = {10.0, 35.0, 82.0};

double keyWidth() { return Dimentions::IS_LANDSCAPE ? KEY_WIDTH_LANDSCAPE : KEY_WIDTH_PORTRAIT; }

}  // namespace

void KeyboardView::init() {
  Sprite::init();
  ground_ = addChild(Atlases::mcGame().createImage("TileBgHilight"));
  keys_ = addChild(make<Sprite>());
  const auto holder = addChild(make<AdminButtonHolder>());
  done_ = UIFactory::createAdminButton("DONE", DONE_WIDTH, DONE_HEIGHT);
  done_->pressed.add(this, [this] { completed.dispatch(); });
  holder->addButton(done_);
  // Must come last: it places the ground, the keys and the button made above.
  onResize();
}

void KeyboardView::onResize() {
  ground_->setSize(Dimentions::GAME_WIDTH, getHeight());
  redrawButtons();
  done_->setPosition(Dimentions::GAME_WIDTH - DONE_WIDTH, getHeight() - DONE_HEIGHT);
}

void KeyboardView::redrawButtons() {
  keys_->removeChildren();
  drawRows();
}

void KeyboardView::drawRows() {
  drawRow("qwertyuiop", 0);
  drawRow("asdfghjkl", 1);
  drawRow("zxcvbnm", 2);
}

/// On a narrow screen keys stand closer together, and the last row keeps clear of the button.
void KeyboardView::drawRow(const std::string& characters, int row) {
  // On a screen 320 wide in portrait, 31 + 6 = 37 would be too much, so the step becomes (320 -
  // 10) / 10 = 31.
  const double step =
      std::min(keyWidth() + KEY_GAP, (Dimentions::GAME_WIDTH - MARGIN) / MOST_KEYS_IN_ROW);
  double x = (Dimentions::IS_LANDSCAPE ? ROW_X_LANDSCAPE : ROW_X_PORTRAIT).at(row);
  if (row == 2) {
    // With that step the seven keys of the last row begin at 320 - 60 - 217 = 43 instead of 60,
    // and end at 260, where the button begins.
    x = std::min(
        x, Dimentions::GAME_WIDTH - DONE_WIDTH - step * static_cast<double>(characters.size()));
  }
  for (const char character : characters) {
    drawKey(engine::toUpper(std::string(1, character)), x, FIRST_ROW_Y + ROW_STEP * row);
    x += step;
  }
}

void KeyboardView::drawKey(const std::string& character, double x, double y) {
  const auto key = make<Sprite>();
  key->setPosition(x, y);
  const auto paper = key->addChild(Atlases::mcGame().createImage("TileBg1"));
  paper->setSize(keyWidth() - 1, KEY_HEIGHT);  // keys may touch
  paper->setAlpha(0.5);
  const auto glyph = key->addChild(TileImages::createLetter(character));
  glyph->setScale(GLYPH_SCALE);
  const engine::Rect area = glyph->bounds(key.get());
  // Measures the scaled glyph within the key and shifts it by the difference, so it is centred
  // wherever its own origin lies. With a key 31 wide and a glyph 16 wide, the left edge comes to
  // floor(7.5) = 7.
  glyph->setPosition(glyph->x() - area.x + std::floor((keyWidth() - area.width) / 2),
                     glyph->y() - area.y + (KEY_HEIGHT - area.height) / 2);
  // Fixed when the key is drawn, which is enough because a resize draws all keys again.
  const engine::Point middle = {x + keyWidth() / 2, y + KEY_HEIGHT / 2};
  make<ButtonWrapper2>(key, ButtonWrapper2::ALPHA_ON)->pressed.add(this, [=, this] {
    keyPressSignal.dispatch(character, middle.x, middle.y);
  });
  keys_->addChild(key);
}

// Two rows end at 5 + 40 + 32 = 77, within this view's lower height of 90.
void NumpadView::drawRows() {
  drawRow("1234567890", 0);
  drawRow("+-*=?^_", 1);
}

}  // namespace tarso

/*
 * Draws a piece of a word in two layers that lie on each other, blank squares and letters, of
 * which one is visible at a time. reveal swaps them and may put a brightness filter over the whole
 * group, which fadeFlash takes down with each step of a tween. The tiles themselves belong to the
 * board; they are asked for their letters and, later, for their places.
 */
#include "game/hints/MiniTileGroup.h"

#include <algorithm>
#include <limits>

#include "appearance/ThemeKeys.h"
#include "engine/display/filters/ColourFilter.h"
#include "engine/motion/Tween.h"
#include "game/views/TileImages.h"
#include "game/views/TileView.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::Point;
using engine::Rect;

namespace {

// From the left edge of one square to that of the next: 30 + 1 = 31, so the third square starts at
// 62.
constexpr double STEP = MiniTileGroup::MINI_SQUARE_SIZE + MiniTileGroup::LETTER_SPACING;
constexpr double BLANK_ALPHA = 0.3;  // known letters outshine what is still to come
constexpr double LETTER_SCALE = 0.7;
constexpr double FLASH_SECONDS = 2;
constexpr double FLASH_STEP = 0.8;

}  // namespace

void MiniTileGroup::init() {
  Sprite::init();
  blanks_ = addChild(engine::make<Sprite>());
  letters_ = addChild(engine::make<Sprite>());
  // The letters are drawn from the start but hidden, so that reveal has only to swap the layers.
  letters_->setVisible(false);
  for (std::size_t i = 0; i < tiles_.size(); ++i) {
    const double x = STEP * i;
    const auto blank = blanks_->addChild(
        TileImages::create("TileBgHilight", {x, 0, MINI_SQUARE_SIZE, MINI_SQUARE_SIZE}));
    blank->setAlpha(BLANK_ALPHA);
    drawLetter(tiles_[i]->letter(), x);
  }
}

void MiniTileGroup::drawLetter(const std::string& letter, double x) {
  const Rect square = {x, 0, MINI_SQUARE_SIZE, MINI_SQUARE_SIZE};
  const auto ground = letters_->addChild(UIFactory::createThemeImage(ThemeKeys::HINT_TILE_BG));
  ground->setPosition(x, 0);
  ground->setSize(MINI_SQUARE_SIZE, MINI_SQUARE_SIZE);
  const auto image = letters_->addChild(TileImages::createLetter(letter));
  image->setScale(LETTER_SCALE);
  // Centred after scaling, so that the size it ends up with counts.
  centreIn(*image, square);
}

// No gap follows the last square: three tiles are 3 * 31 - 1 = 92 wide. It takes at least one tile
// to make sense.
double MiniTileGroup::getTotalWidth() const { return STEP * tiles_.size() - LETTER_SPACING; }

void MiniTileGroup::reveal(bool flash) {
  blanks_->setVisible(false);
  letters_->setVisible(true);
  if (!flash) return;
  flash_ = std::make_shared<engine::ColourFilter>();
  flash_->adjustBrightness(brightness_ = 1);
  setFilter(flash_);
  engine::tween(engine::share(this), FLASH_SECONDS).onStep(this, &MiniTileGroup::fadeFlash);
}

void MiniTileGroup::fadeFlash() {
  // The tween may go on after the flash has gone out; its remaining steps end here.
  if (!flash_) return;
  const double before = brightness_;
  // Falls by a fifth a step, 1, 0.8, 0.64 and so on. A product alone would never reach zero, so
  // what falls below 0.1 becomes 0, which happens at the eleventh step.
  brightness_ = before * FLASH_STEP < 0.1 ? 0 : before * FLASH_STEP;
  // The filter is given the change, not the new level: -0.2 on the way from 1 to 0.8.
  flash_->adjustBrightness(brightness_ - before);
  if (brightness_ > 0) return;
  setFilter(nullptr);
  flash_.reset();
}

Point MiniTileGroup::getCenterPointOfStageTiles() const {
  constexpr double FAR = std::numeric_limits<double>::max();
  double left = FAR, top = FAR, right = -FAR, bottom = -FAR;
  for (const auto& tile : tiles_) {
    const engine::Sprite& square = TileView::of(*tile)->content();
    // Both corners are tried for all four edges, so it does not matter which of them lies further
    // up or left on the stage. The result is the middle of the box around the tiles, which in a
    // bent piece may lie beside them.
    for (const Point corner : {square.toGlobal({0, 0}), square.toGlobal({CELL_SIDE, CELL_SIDE})}) {
      left = std::min(left, corner.x), right = std::max(right, corner.x);
      top = std::min(top, corner.y), bottom = std::max(bottom, corner.y);
    }
  }
  return Rect::fromEdges(left, top, right, bottom).centre();
}

}  // namespace tarso

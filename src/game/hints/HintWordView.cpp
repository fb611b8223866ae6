/*
 * Cuts an answer into pieces, draws them in a row and tells them from the left on. The constructor
 * fixes the pieces and both counts; init then draws the groups, fits the row to the width of the
 * game and starts the telling, in this order, since each step needs what the one before has built.
 * Each newly told piece sends an orb to its tiles on the board, and the orb's callback lights
 * them. destroy puts these lights out again.
 */
#include "game/hints/HintWordView.h"

#include <algorithm>

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/motion/AnimationClock.h"
#include "game/hints/MiniTileGroup.h"
#include "game/models/AnswerModel.h"
#include "game/views/TileView.h"
#include "particles/Orb.h"
#include "sound/Sounds.h"
#include "ui/UIFactory.h"

namespace tarso {
namespace {

/// Neighbouring letters that belong to one piece as the puzzle was cut.
std::vector<Tiles> piecesOf(const AnswerModel& word) {
  std::vector<Tiles> pieces;
  const TileGroup* last = nullptr;
  for (const auto& tile : word.tileModels()) {
    // A piece ends where the tile group changes: tiles of groups A, A, B give two pieces, of two
    // letters and one. The test for empty makes the first tile open a piece even if its group is
    // null, like the initial last.
    if (pieces.empty() || tile->tileGroup() != last) pieces.emplace_back();
    pieces.back().push_back(tile);
    last = tile->tileGroup();
  }
  return pieces;
}

}  // namespace

// The number to reveal is capped at the number of pieces, so that revealInSteps stays within
// groups_: 5 asked of a word with 3 pieces become 3.
HintWordView::HintWordView(const AnswerModel& word, int alreadyRevealed, int toReveal)
    : pieces_(piecesOf(word)),
      alreadyRevealed_(alreadyRevealed),
      toReveal_(std::min<std::size_t>(toReveal, pieces_.size())) {}

void HintWordView::init() {
  Sprite::init();
  setTouchable(false);
  const SkinTheme& theme = SkinTheme::instance();
  bg_ = addChild(UIFactory::createThemeImage(ThemeKeys::HINT_BG));
  bg_->setAlpha(theme.getNumber(ThemeKeys::HINT_BG_ALPHA));
  drawGroups();
  onResize();
  revealInSteps();
}

void HintWordView::drawGroups() {
  holder_ = addChild(engine::make<Sprite>());
  double x = 0;
  for (const Tiles& piece : pieces_) {
    groups_.push_back(holder_->addChild(engine::make<MiniTileGroup>(piece)));
    groups_.back()->setX(x);
    x += groups_.back()->getTotalWidth() + CHUNK_SPACING;
  }
  // Each piece has added a gap behind it, and the last one is taken off again. Pieces of two
  // letters and one are 61 and 30 wide: x ends at 101, the row is 96.
  unscaledWidth_ = x - CHUNK_SPACING;
}

void HintWordView::onResize() {
  const double width = Dimentions::GAME_WIDTH;
  // Long words shrink, short ones are not enlarged. At a game width of 320 a row of 390 gets 320 /
  // 400 = 0.8, is 312 wide and so keeps 4 free on either side.
  const double scale = std::min(1.0, width / (unscaledWidth_ + 10));
  holder_->setScale(scale);
  holder_->setPosition((width - unscaledWidth_ * scale) / 2,
                       (HEIGHT - MiniTileGroup::MINI_SQUARE_SIZE * scale) / 2);
  bg_->setSize(width, HEIGHT);
}

void HintWordView::revealInSteps() {
  double delay = ORB_DELAY;
  for (std::size_t i = 0; i < toReveal_; ++i) {
    // Pieces told before show at once, without flash or orb, and take no time from the others.
    // With 1 known of 3 to tell, the second piece comes after 0.5 seconds and the third after 1.1.
    if (i < alreadyRevealed_) {
      groups_[i]->reveal(false);
      hilight(*groups_[i], false);
    } else {
      engine::delay(delay, this, [this, group = groups_[i]] { revealOne(group); });
      delay += ORB_STAGGER;
    }
  }
}

void HintWordView::revealOne(const std::shared_ptr<MiniTileGroup>& group) {
  group->reveal();
  const double middle = group->x() + group->getTotalWidth() / 2;
  // The middle is measured inside holder_, so it is scaled and shifted into this view's
  // coordinates, in which the orb flies. The target is looked up only now, as tiles may have moved
  // during the delay.
  const engine::Point from = {holder_->x() + middle * holder_->scaleX(), HEIGHT / 2};
  const engine::Point to = toLocal(group->getCenterPointOfStageTiles());
  Orb::fly(*this, {.from = from, .to = to, .seconds = ORB_TIME, .spread = 1.5},
           {this, [group] {
              Sounds::playSound(Sounds::SHOW_HINT_2);
              hilight(*group, true);
            }});
}

void HintWordView::hilight(const MiniTileGroup& group, bool flash) {
  for (const auto& tile : group.tiles()) TileView::of(*tile)->hiLightAsHint(false, flash);
}

void HintWordView::destroy() {
  if (isDestroyed()) return;
  for (const Tiles& piece : pieces_) {
    for (const auto& tile : piece) {
      // A tile's view may be gone by now, so it is checked here.
      if (const auto view = TileView::of(*tile)) view->unHiLightAsHint();
    }
  }
  Sprite::destroy();
}

}  // namespace tarso

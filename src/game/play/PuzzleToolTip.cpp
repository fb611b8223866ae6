#include "game/play/PuzzleToolTip.h"

#include "game/tutorial/TutorialToolTip.h"

namespace tarso {

void PuzzleToolTip::use(std::shared_ptr<TutorialToolTip> toolTip) {
  if (toolTip_) toolTip_->destroy();
  toolTip_ = std::move(toolTip);
  if (toolTip_) addChild(toolTip_);
}

bool PuzzleToolTip::isShowing() const { return toolTip_ && toolTip_->showing(); }

double PuzzleToolTip::getBottomBounds() const { return toolTip_ ? toolTip_->getBottomBounds() : 0; }

void PuzzleToolTip::onResize() {
  if (toolTip_) toolTip_->onResize();
}

void PuzzleToolTip::onGameStart() {
  if (toolTip_ && toolTip_->showAtGameStart) toolTip_->enter(1);
}

void PuzzleToolTip::onBordersFed() {
  if (toolTip_ && toolTip_->showsAtPortionFeedIfEdgesAvailable) toolTip_->enter(2);
}

void PuzzleToolTip::onWordFound() {
  if (isShowing() && toolTip_->levelIndex != 0) toolTip_->exit();
}

void PuzzleToolTip::onPiecesMelded() {
  if (isShowing() && toolTip_->exitsOnMeld) toolTip_->exit();
}

void PuzzleToolTip::leave() {
  if (isShowing()) toolTip_->exit(true);
}

}  // namespace tarso

/*
 * Puts the share button and the way back onto the hud and passes their signals on as its own. Both
 * parts are made in init(), so onResize() and destroy() may be called only after it.
 */
#include "game/play/FinishedPreview.h"

#include "game/hints/PreviewHintSystem.h"
#include "game/play/PlayTable.h"
#include "screens/results/FinishedPreviewUI.h"

namespace tarso {

FinishedPreview::FinishedPreview(PuzzleInPlay puzzle, engine::Sprite& hud)
    : puzzle_(std::move(puzzle)), hud_(hud) {}

void FinishedPreview::init() {
  Object::init();
  buttons_ = engine::make<PreviewHintSystem>(hud_, *puzzle_.launch, puzzle_.table.model());
  buttons_->shareButtonPressedSignal.add(this, [this] { shareSignal.dispatch(); });
  buttons_->enterButtonsForFirstTime();
  panel_ = hud_.addChild(engine::make<FinishedPreviewUI>());
  panel_->finishedSignal.add(this, [this] { finishedSignal.dispatch(); });
  // Comes last, because it uses both parts without a check.
  onResize();
}

void FinishedPreview::onResize() {
  buttons_->onResize();
  panel_->onResize();
}

void FinishedPreview::destroy() {
  buttons_->destroy();
  panel_->destroy();
  markDestroyed();
}

}  // namespace tarso

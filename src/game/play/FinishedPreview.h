#pragma once

#include "engine/base/Signal.h"
#include "game/play/PuzzleInPlay.h"

namespace engine {
class Sprite;
}

namespace tarso {

class FinishedPreviewUI;
class PreviewHintSystem;

/// What stands over a finished board that the player looks at once more: the way back to the
/// results, and a button to share it.
class FinishedPreview : public engine::Object {
 public:
  /// `hud` takes both; it must live as long.
  FinishedPreview(PuzzleInPlay puzzle, engine::Sprite& hud);

  engine::Signal<> finishedSignal;
  engine::Signal<> shareSignal;

  void onResize();
  void destroy();

 protected:
  void init() override;

 private:
  const PuzzleInPlay puzzle_;
  engine::Sprite& hud_;
  std::shared_ptr<FinishedPreviewUI> panel_;
  std::shared_ptr<PreviewHintSystem> buttons_;
};

}  // namespace tarso

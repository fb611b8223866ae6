#pragma once

#include "ui/buttons/HintButton.h"

namespace tarso {

/// Stands for a game mode in the column of a puzzle's buttons. It may draw back to a smaller badge
/// that can't be pressed.
class GameModeButton : public HintButton {
 public:
  static constexpr double SHRINK_SCALE = 0.7;
  static constexpr double SHRINK_OFFSET = 18;

  GameModeButton(const std::shared_ptr<engine::Sprite>& outer,
                 const std::shared_ptr<engine::Sprite>& middle,
                 const std::shared_ptr<engine::DisplayObject>& inner,
                 std::shared_ptr<engine::DisplayObject> innerContent, bool shouldShine = false)
      : HintButton(outer, middle, inner, std::move(innerContent)), shouldShine_(shouldShine) {}

  void shrink() { setShrunk(true); }
  void unShrink() { setShrunk(false); }
  bool shrunk() const { return shrunk_; }

  void enter(double delay = 0, bool animate = true, bool asFade = false) override {
    HintButton::enter(delay, animate, asFade);
    if (shrunk_) outer()->setTouchable(false);
  }
  bool shouldShine() const override { return shouldShine_; }

 private:
  void setShrunk(bool shrunk) {
    shrunk_ = shrunk;
    outer()->setTouchable(!shrunk);
    inner()->setScale(shrunk ? SHRINK_SCALE : 1);
    inner()->setX(shrunk ? SHRINK_OFFSET : 0);
  }

  const bool shouldShine_;
  bool shrunk_ = false;
};

}  // namespace tarso

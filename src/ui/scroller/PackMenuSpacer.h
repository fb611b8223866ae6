#pragma once

#include "engine/display/Quad.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// A gap between the rows of a list, or at its end.
class PackMenuSpacer : public ScrollerButton {
 public:
  explicit PackMenuSpacer(double height) : height_(height) {}

  double getHeight() const override { return height_; }
  void over() override {}
  void out() override {}

 protected:
  /// Lists end where the last thing in them does, seen or not.
  void init() override {
    ScrollerButton::init();
    addChild(engine::make<engine::Quad>(getWidth(), height_))->setAlpha(0);
  }

 private:
  const double height_;
};

}  // namespace tarso

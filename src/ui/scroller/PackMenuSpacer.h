#pragma once

#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// A gap between the rows of a list.
class PackMenuSpacer : public ScrollerButton {
 public:
  explicit PackMenuSpacer(double height) : height_(height) {}

  double getHeight() const override { return height_; }
  void over() override {}
  void out() override {}

 private:
  const double height_;
};

}  // namespace tarso

#pragma once

#include <string>

#include "ui/ButtonWrapper2.h"

namespace engine {
class TextField;
}

namespace tarso {

/// A button of the makers' tools. Its box and its label lie apart, so that an AdminButtonHolder can
/// draw all labels above all boxes; they move, show and hide together. Whoever makes the button, or
/// the holder, keeps it.
class AdminButton : public ButtonWrapper2 {
 public:
  /// `label` lies in `display2`.
  AdminButton(std::shared_ptr<engine::DisplayObject> display1,
              std::shared_ptr<engine::DisplayObject> display2,
              std::shared_ptr<engine::TextField> label)
      : ButtonWrapper2(display1),
        display1_(std::move(display1)),
        display2_(std::move(display2)),
        label_(std::move(label)) {}

  const std::shared_ptr<engine::DisplayObject>& display1() const { return display1_; }
  const std::shared_ptr<engine::DisplayObject>& display2() const { return display2_; }

  void updateText(const std::string& text);

  void setX(double x) { setPosition(x, y()); }
  void setY(double y) { setPosition(x(), y); }
  void setPosition(double x, double y);
  void setVisible(bool visible);

  void destroy() override;

 protected:
  void init() override;
  double getExistingX() const override { return display2_->x(); }
  double getExistingY() const override { return display2_->y(); }

 private:
  const std::shared_ptr<engine::DisplayObject> display1_;
  const std::shared_ptr<engine::DisplayObject> display2_;
  const std::shared_ptr<engine::TextField> label_;
};

}  // namespace tarso

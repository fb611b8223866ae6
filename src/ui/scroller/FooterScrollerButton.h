/*
 * Declares a bordered link of fixed height whose text, width and colour are settled at
 * construction. Nothing is drawn before init, which reads the stored values.
 */
#pragma once

#include "engine/geometry/Colour.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// A link with a line around it.
class FooterScrollerButton : public ScrollerButton {
 public:
  static constexpr double HEIGHT = 40;

  // The width includes the border. The one colour serves both the label and the line around it.
  explicit FooterScrollerButton(std::string label, double width = 281,
                                engine::Colour colour = 0x555555, bool forceBitmapFont = false)
      : label_(std::move(label)),
        buttonWidth_(width),
        colour_(colour),
        forceBitmapFont_(forceBitmapFont) {}

  // The same constant sizes the box, the label and the border, so the reported height matches what
  // is drawn.
  double getHeight() const override { return HEIGHT; }
  void over() override { setOver(true); }
  void out() override;

 protected:
  void init() override;

 private:
  void drawLabel();
  void drawKeyline();

  const std::string label_;
  const double buttonWidth_;
  const engine::Colour colour_;
  const bool forceBitmapFont_;
};

}  // namespace tarso

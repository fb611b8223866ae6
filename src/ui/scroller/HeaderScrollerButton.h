/*
 * Declares a heading row of fixed size that takes its text, box graphic and text colour at
 * construction and draws them in init. Entering and leaving it only switch the over state.
 */
#pragma once

#include "engine/geometry/Colour.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// A heading of the coins screen.
class HeaderScrollerButton : public ScrollerButton {
 public:
  static constexpr double WIDTH = 295;
  // getHeight reports this value and the text field fills it, so a change here also needs the
  // box's place in init adjusted.
  static constexpr double HEIGHT = 50;

  HeaderScrollerButton(std::string text, std::string bgAssetName,
                       engine::Colour textColour = 0x222222)
      : text_(std::move(text)), bgAssetName_(std::move(bgAssetName)), textColour_(textColour) {}

  double getHeight() const override { return HEIGHT; }
  void over() override { setOver(true); }
  void out() override { setOver(false); }

 protected:
  void init() override;

 private:
  const std::string text_;
  const std::string bgAssetName_;
  const engine::Colour textColour_;
};

}  // namespace tarso

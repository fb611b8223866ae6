#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

/// Content of a scrolling screen that counts as longer, or with negative numbers as shorter, than
/// what it shows.
class ScrollingContent : public engine::Sprite {
 public:
  double allowScrollingPastMeasuredWidthX = 0;
  double allowScrollingPastMeasuredHeightY = 0;

  double width() const override { return Sprite::width() + allowScrollingPastMeasuredWidthX; }
  double height() const override { return Sprite::height() + allowScrollingPastMeasuredHeightY; }
};

}  // namespace tarso

#pragma once

#include "engine/display/Sprite.h"

namespace engine {

/// A sprite that a list places by sizes it was told, not by what it shows. Setting them scales
/// nothing; both are 0 until set.
class ListItem : public Sprite {
 public:
  double width() const override { return width_; }
  double height() const override { return height_; }
  void setWidth(double width) override { width_ = width; }
  void setHeight(double height) override { height_ = height; }

 private:
  double width_ = 0;
  double height_ = 0;
};

}  // namespace engine

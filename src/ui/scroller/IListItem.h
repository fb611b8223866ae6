#pragma once

#include "engine/geometry/Point.h"

namespace tarso {

/// What a scrolling list asks of what it holds, beside its place.
class IListItem {
 public:
  virtual ~IListItem() = default;

  /// The top left corner in the game area.
  virtual engine::Point globalPosition() const = 0;
  virtual double getHeight() const = 0;
  virtual double getWidth() const = 0;
  /// How far below the top the first thing can be seen.
  virtual double getContentYOffset() const { return 0; }

  // For the two columns of the daily feed.
  virtual bool isHalfWidthType() const { return false; }
  virtual void setMinHeight(double /*height*/) {}
};

}  // namespace tarso

#pragma once

#include <memory>

#include "engine/display/DrawList.h"

namespace engine {

class Filter;

/// The picture that stands in for an object with a filter, or with a shape inside another one.
class Surface {
 public:
  /// Draws the object, filters it, and cuts it when it is to be `cut` by its mask, unless nothing
  /// changed since the last time. `toPixels` maps the object's coordinates to the target, of which
  /// `area` is shown. False when nothing would be seen. `owned` is as in DrawList: whether this
  /// surface takes note of the object's changes.
  bool update(DisplayObject& object, bool cut, const Matrix& toPixels, const Rect& area,
              bool owned);

  const std::shared_ptr<GpuTexture>& picture() const { return picture_; }

  /// In the target: top left, top right, bottom left, bottom right.
  Point corner(int index) const;

 private:
  /// The picture is kept while the object moves and changes.
  bool updateStill(DisplayObject& object, const Filter& filter, const Matrix& toPixels,
                   bool upToDate);
  bool updateLive(DisplayObject& object, const Filter& filter, const Matrix& toPixels,
                  const Rect& area, bool owned, bool upToDate);
  void render(DisplayObject& object, DrawList& list, const Filter& filter, const Matrix& toPicture,
              double pixelsAPoint);

  std::unique_ptr<DrawList> list_;
  std::shared_ptr<GpuTexture> picture_;
  Rect area_;        // that the picture covers
  Matrix toTarget_;  // from the area's space
  Matrix drawnWith_;
  unsigned version_ = 0;
  bool cut_ = false;
  double drawnAt_ = 0;  // pixels a point of a kept picture
};

}  // namespace engine

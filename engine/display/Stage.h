#pragma once

#include "engine/display/DrawList.h"
#include "engine/display/Sprite.h"
#include "engine/display/TouchInput.h"
#include "engine/geometry/Colour.h"

namespace engine {

/// The top of a display list, shown in a part of the window. Its points are as many pixels long as
/// the viewport is larger than the stage.
class Stage : public Sprite {
 public:
  void setStageSize(double width, double height);

  /// In pixels of the window.
  const Rect& viewport() const { return viewport_; }
  void setViewport(const Rect& viewport);

  double pixelsAPoint() const { return viewport_.width / width_; }
  Point toStage(Point pixels) const;
  Point toPixels(Point point) const;
  Matrix pixelMatrix() const;

  TouchInput& touches() { return touches_; }

  /// Works out what changed; false when the picture is the same as before.
  bool update();
  /// Into the window, over what is there.
  void draw() const { list_.draw(); }

  /// All that the stage shows, in pixels, white where nothing is drawn.
  Bitmap capture();

 protected:
  void init() override;

 private:
  double width_ = 1;
  double height_ = 1;
  Rect viewport_ = {0, 0, 1, 1};
  DrawList list_{true};
  TouchInput touches_{*this};
};

}  // namespace engine

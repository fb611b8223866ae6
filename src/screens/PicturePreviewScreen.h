#pragma once

#include <memory>

#include "engine/display/Sprite.h"
#include "engine/display/Texture.h"

namespace tarso {

class ButtonWrapper3;

/// The picture that a puzzle has for a clue, large and round over its board. A tap closes it.
class PicturePreviewScreen : public engine::Sprite {
 public:
  /// `textureScale`: how much larger the picture is than its texture.
  PicturePreviewScreen(std::shared_ptr<engine::Texture> texture, double textureScale);
  ~PicturePreviewScreen() override;

  /// It has come in, and can be closed.
  bool isEnabled() const { return enabled_; }
  void exit();
  engine::Signal<> completeSignal1;  ///< it begins to leave
  engine::Signal<> completeSignal2;  ///< it has left, and can be taken away

 protected:
  void init() override;

 private:
  void enter();
  void onResize();
  void drawPicture();
  void handlePress();

  const std::shared_ptr<engine::Texture> texture_;
  const double textureScale_;
  std::shared_ptr<ButtonWrapper3> button_;
  std::shared_ptr<engine::Sprite> holder_;  // moves, so that a new picture in it goes on moving
  bool enabled_ = false;
  bool leaves_ = false;
};

}  // namespace tarso

#pragma once

#include <memory>

#include "engine/display/Sprite.h"

namespace engine {
class Bitmap;
class Quad;
class Texture;
class TransformGesture;
}  // namespace engine

namespace tarso {

/// Shows a photo behind a square window. The player moves, zooms and turns it, and what he then
/// sees in the window is the picture of his jigsaw.
class EditorWizzardEditTransformView : public engine::Sprite {
 public:
  static constexpr double WINDOW_SIZE = 245;
  static constexpr double WIDNDOW_ALPHA = 0.3;
  static constexpr double FRAME_WIDTH = 1;
  static constexpr double MAX_SCALE = 1.5;
  static constexpr double PANEL_PAD = 5;
  static constexpr double BUTTONS_BOTTOM_OFFSET = 125;
  static constexpr double BUTTONS_RIGHT_OFFSET = 180;
  static constexpr double BUTTON_WIDTH_PORTRAIT = 280;
  static constexpr double BUTTON_WIDTH_LANDSCAPE = 160;

  /// Pixels of a side of the picture that is cut: the largest that is made of it.
  static constexpr int PICTURE_SIZE = 768;

  explicit EditorWizzardEditTransformView(std::shared_ptr<engine::Texture> photo);

  engine::Signal<std::shared_ptr<const engine::Bitmap>> continueSignal;

 protected:
  void init() override;

 private:
  void addPhoto();
  void addOverlay();
  void onGesture(const engine::TransformGesture& gesture);
  void eliminateGaps();
  void handleRotatePress();
  void handleFinishedPress();
  std::shared_ptr<const engine::Bitmap> drawTransformedToBitmap() const;

  void onResize();
  void placeShades(double x, double y);
  void drawButtons();

  const std::shared_ptr<engine::Texture> photo_;
  std::shared_ptr<engine::Sprite> window_;  // at its top left corner
  std::shared_ptr<engine::Sprite> moved_;   // by the fingers
  std::shared_ptr<engine::Sprite> turned_;  // by quarters, and then back to the corner
  double photoWidth_ = 0;                   // as it covers the window, not turned
  double photoHeight_ = 0;
  int quarters_ = 0;
  std::shared_ptr<engine::TransformGesture> gesture_;

  std::shared_ptr<engine::Quad> above_, below_, left_, right_;  // of the window
  std::shared_ptr<engine::Sprite> frame_;
  std::shared_ptr<engine::Sprite> panel_;
};

}  // namespace tarso

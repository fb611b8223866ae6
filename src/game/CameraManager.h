#pragma once

#include <memory>
#include <vector>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"
#include "engine/geometry/Rect.h"
#include "game/models/CameraData.h"

namespace engine {
struct Touch;
class TransformGesture;
}  // namespace engine

namespace tarso {

/// Shows the board through the screen: places and scales the one container that holds the board.
///
/// Board point b is shown at screen point position + b x zoom. The camera moves in five ways, of
/// which a new one ends the others: fingers on the table, with a little momentum afterwards; an
/// eased zoom of a few frames; a slow drift that any touch ends; the zoom with which play starts;
/// and the framing of the results. The first three advance with update(), once a frame.
class CameraManager : public engine::Object {
 public:
  /// The part of the screen that shows the board, in screen points. Set before the first camera is
  /// made, and at each resize.
  static inline double MASK_WIDTH = 0;
  static inline double MASK_HEIGHT = 0;

  static constexpr double MAX_ZOOM_SCALE = 2;         ///< for fingers
  static constexpr double MAX_ZOOM_SCALE_SNAP = 1.5;  ///< at rest
  static constexpr double MAX_ZOOM_AUTO = 1.5;        ///< of a framing
  static constexpr double TOGGLE_ZOOM_IN = 1;
  static constexpr double TOGGLE_ZOOM_OUT = 0.68;
  static constexpr double SLOW_DRIFT_EASE = 0.05;

  /// The play area's size in board points. The board shows at zoom 1, its middle in the middle.
  CameraManager(std::shared_ptr<engine::Sprite> camera, double playAreaWidth,
                double playAreaHeight);

  // What is shown.

  double zoomScale() const { return zoomScale_; }
  double minZoomScale() const { return minZoomScale_; }
  double minZoomScaleSnap() const { return minZoomScaleSnap_; }
  /// Where the camera is on its way to.
  double cameraDestScale() const { return destination_.scale; }
  double slowDriftDestScale() const { return slowDriftDestination_.scale; }
  engine::Point screenCenterPoint() const { return screenCenterPoint_; }  ///< on the board

  bool isAtMaxZoomOut() const { return zoomScale_ <= minZoomScaleSnap_; }
  bool shouldZoomOut() const;
  bool isZoomingToStart() const { return zoomingToStart_; }
  bool isToggleZooming() const { return toggleZooming_; }
  bool isSlowDrifting() const { return slowTargetDrifting_; }
  bool userIsPanningOrZooming() const { return userIsPanningOrZooming_; }
  /// Pieces in hand move with the board while the player pushes it, and a moment longer: the
  /// fingers of a pinch never lift at once.
  bool takesPiecesAlong() const { return framesSincePush_ < FRAMES_OF_A_LIFT; }

  engine::Point stageToCamera(engine::Point stagePoint) const;
  /// Lower by the height of the header than the point is shown: no inverse of the other.
  engine::Point cameraToStage(double cameraRelativeX, double cameraRelativeY) const;

  // Framings.

  /// What to frame while no tile lies on the board.
  engine::Rect getDefaultZoomBoundingBox() const;

  /// Centres `tileBounds` (board points) with `tileRelativePadding` around them in a window of that
  /// size, without what `screenPadding` covers; no size stands for that of the screen. Constrained,
  /// the zoom is one at which the camera may rest.
  CameraData getTargetCameraDataToFitTiles(const engine::Rect& tileBounds, double withinWidth = -1,
                                           double withinHeight = -1,
                                           double tileRelativePadding = 50,
                                           const ScreenPadding& screenPadding = {},
                                           bool constrainZoom = true) const;

  enum class Move { Instant, SlowDrift, Toggle };
  void zoomAndPanTo(const CameraData& cameraData, Move move);

  /// The whole play area, as large as the screen allows.
  void zoomAndPanForClue();

  /// Between two steps about the middle of the screen, which `screenPadding` shifts.
  void toggleZoomIn(const ScreenPadding& screenPadding);
  void toggleZoomOut(const ScreenPadding& screenPadding);

  /// Hurries to where the last slow drift was to go. The signal comes once, also when something
  /// else moves the camera before the end.
  void zoomToStart();
  void abortZoomToStart() { stopMoving(); }
  engine::Signal<> zoomToStartComplete;

  /// The picture as large as it fits into the bounds, its middle in theirs.
  void tweenForJigsawResults(double puzzleWidth, double puzzleHeight,
                             const engine::Rect& boundsToFitWithin,
                             engine::Point puzzleCenterPoint);
  /// The same for a crossword in a round frame; `boundingPolygon` holds its outermost points.
  void tweenForWordResults(const engine::Rect& boundsToFitWithin, engine::Point puzzleCenterPoint,
                           const std::vector<engine::Point>& boundingPolygon, bool instant = false);
  /// Ends either of them where it leads.
  void arriveAtResults();

  void stopSlowDrift() { slowTargetDrifting_ = false; }
  void stopToggleZoomAndSlowDrift() { stopMoving(); }

  /// After MASK_WIDTH and MASK_HEIGHT were set.
  void resetZoomScaleBounds();

  /// What lies over the screen's upper edge, in screen points. The board can be pulled out from
  /// under it. Told once a frame: where less is covered than before, the board follows by steps.
  void setCoveredAbove(double height);

  // Fingers.

  void setupZoomAndPanGestures();
  /// Until then fingers don't move the camera.
  void enableFreeTransform() { freeTransformEnabled_ = true; }
  bool isFreeTransformEnabled() const { return freeTransformEnabled_; }
  /// All touches on the table. Only once one of them has itself moved does the camera follow the
  /// fingers on the board, until the last of them is lifted.
  void setBgTouches(const std::vector<std::shared_ptr<engine::Touch>>& touches);
  /// Whoever pushed the table has done so: his fingers only rest there until they move again.
  void letFingersRest();
  /// The system took the touches away.
  void cancelGesture();
  /// Neither fingers nor the wheel of a mouse move the camera any more.
  void removeGestures();

  /// One frame. `autoScrollSpeed` is in screen points; while the camera must not move,
  /// `shouldUpdatePosition` is false.
  void update(bool shouldUpdatePosition, engine::Point autoScrollSpeed);

  void destroy();

 protected:
  void init() override;

 private:
  static constexpr int FRAMES_OF_A_LIFT = 8;

  struct View {
    double x = 0;
    double y = 0;
    double scale = 0;
    bool operator==(const View&) const = default;
  };

  View shown() const;
  void show(const View& view);
  void jumpTo(const View& view);
  void showResults(const engine::Rect& bounds, engine::Point centre, double scale, bool instant);
  void updateScreenCenter();
  void stopMoving();

  View insidePlayArea(View view) const;
  void keepDestinationInsidePlayArea();

  void startToggleZoom(engine::Point pointOnPlayArea, double scale, const ScreenPadding& padding);
  void toggleZoomStep();
  void slowDriftStep();
  void momentumStep();
  void returnToZoomLimits();

  bool isTablePushed() const;
  void followFingers();
  void onGestureChanged(const engine::TransformGesture& gesture);
  void followWheel(const engine::TransformGesture& gesture);
  double dampen(double factor);
  void scaleAbout(engine::Point location, double factor);

  const std::shared_ptr<engine::Sprite> camera_;
  const double playAreaWidth_;
  const double playAreaHeight_;

  double zoomScale_ = 1;
  double minZoomScale_ = 0.1;
  double minZoomScaleSnap_ = 0.2;
  double coveredAbove_ = 0;
  View destination_;
  View momentum_;  // a frame
  View slowDriftDestination_;
  View toggleDestination_;
  engine::Point screenCenterPoint_;

  bool slowTargetDrifting_ = false;
  bool toggleZooming_ = false;
  bool zoomingToStart_ = false;
  bool freeTransformEnabled_ = false;
  bool userIsPanningOrZooming_ = false;
  bool fingersMoved_ = false;  // since the last frame
  int framesSincePush_ = FRAMES_OF_A_LIFT;

  struct TableFinger {
    std::shared_ptr<engine::Touch> touch;
    engine::Point restedAt;
  };
  std::vector<TableFinger> tableFingers_;
  std::shared_ptr<engine::TransformGesture> gesture_;
  double formerFactor_ = 1;
};

}  // namespace tarso

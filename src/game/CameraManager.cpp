/*
 * Pans and zooms the board by placing its container. Drift, momentum and eased zooms only change
 * destination_; update() then holds that inside the play area and shows it with jumpTo(). Fingers
 * and the wheel move the container at once from the gesture's signals, and fingers leave their
 * last step in momentum_ for update() to play out. The start zoom and the results are tweens on
 * the container, with their end already in destination_. The zoom limits fit the screen only after
 * resetZoomScaleBounds() has run.
 */
#include "game/CameraManager.h"

#include <algorithm>
#include <cmath>

#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "engine/display/Properties.h"
#include "engine/display/Touch.h"
#include "engine/display/gestures/TransformGesture.h"
#include "engine/motion/Tween.h"

namespace tarso {
namespace {

constexpr double ABOVE_MIN_ZOOM = 0.02;  // the smallest zoom at rest lies this far above the least
// 0.68 + 0.08 = 0.76. The gap keeps a camera that has just been zoomed out, or is a little closer,
// from counting as one to zoom out again.
constexpr double THRESHOLD_FOR_ZOOMING_OUT = CameraManager::TOGGLE_ZOOM_OUT + 0.08;
constexpr double DEFAULT_ZOOM_BOX = 600;
constexpr double TOGGLE_EASE = 0.4;
constexpr double TOGGLE_END = 0.001;
constexpr double DRIFT_END = 1;
constexpr double MOMENTUM_END = 0.0001;  // nobody sees less
constexpr double WORD_RESULTS_ZOOM = 0.7;
constexpr double WORD_RESULTS_MARGIN = 25;
constexpr double RESULTS_SECONDS = 0.3;
constexpr double UNCOVERED_A_FRAME = 3;
constexpr double LEAST_PUSH = 5;  // screen points; a thumb that rests on the table never lies still

}  // namespace

CameraManager::CameraManager(std::shared_ptr<engine::Sprite> camera, double playAreaWidth,
                             double playAreaHeight)
    : camera_(std::move(camera)), playAreaWidth_(playAreaWidth), playAreaHeight_(playAreaHeight) {}

// Board points map to the screen at zoom 1 here: with a play area 1000 wide and a mask of 400, x
// is -300, so board point 500 shows at 200. The mask's size must be set before.
void CameraManager::init() {
  Object::init();
  jumpTo({-(playAreaWidth_ - MASK_WIDTH) / 2, -(playAreaHeight_ - MASK_HEIGHT) / 2, 1});
}

// stopMoving() comes before removeAll(), so listeners still hear the end of a start zoom that is
// under way.
void CameraManager::destroy() {
  stopMoving();
  zoomToStartComplete.removeAll();
  gesture_.reset();
  tableFingers_.clear();
  markDestroyed();
}

bool CameraManager::shouldZoomOut() const { return zoomScale_ > THRESHOLD_FOR_ZOOMING_OUT; }

// Divides by the container's own scale rather than zoomScale_, because a tween changes the first
// and not the second.
engine::Point CameraManager::stageToCamera(engine::Point stagePoint) const {
  return {(stagePoint.x - camera_->x()) / camera_->scaleX(),
          (stagePoint.y - camera_->y()) / camera_->scaleY()};
}

engine::Point CameraManager::cameraToStage(double cameraRelativeX, double cameraRelativeY) const {
  return {camera_->x() + cameraRelativeX * zoomScale_,
          Dimentions::HEADER_HEIGHT + camera_->y() + cameraRelativeY * zoomScale_};
}

CameraManager::View CameraManager::shown() const {
  return {camera_->x(), camera_->y(), camera_->scaleX()};
}

void CameraManager::show(const View& view) {
  camera_->setPosition(view.x, view.y);
  camera_->setScale(view.scale);
}

// Brings destination_, zoomScale_, the container and the screen's centre into agreement. The
// centre comes last, as it is worked out from the container's position and zoomScale_.
void CameraManager::jumpTo(const View& view) {
  destination_ = view;
  zoomScale_ = view.scale;
  show(view);
  updateScreenCenter();
}

void CameraManager::updateScreenCenter() {
  screenCenterPoint_ = {(MASK_WIDTH / 2 - camera_->x()) / zoomScale_,
                        (MASK_HEIGHT / 2 - camera_->y()) / zoomScale_};
}

void CameraManager::arriveAtResults() {
  engine::stopTweens(camera_.get());
  show(destination_);
}

// Leaves the container where it is. The flag is cleared before the signal goes out, so a listener
// that moves the camera, and so comes back here, doesn't set off a second signal.
void CameraManager::stopMoving() {
  slowTargetDrifting_ = false;
  toggleZooming_ = false;
  momentum_ = {};
  engine::stopTweens(camera_.get());
  if (!zoomingToStart_) return;
  zoomingToStart_ = false;
  zoomToStartComplete.dispatch();
}

// The larger ratio wins, so that the play area covers the mask both ways. A mask of 400 x 600 over
// 1000 x 1000 gives max(0.4, 0.6) = 0.6, and 0.62 at rest.
void CameraManager::resetZoomScaleBounds() {
  minZoomScale_ = std::max(MASK_WIDTH / playAreaWidth_, MASK_HEIGHT / playAreaHeight_);
  minZoomScaleSnap_ = minZoomScale_ + ABOVE_MIN_ZOOM;
}

// A greater height counts at once, a smaller one by 3 points a call: from 60 down to 0 takes 20
// frames, so the board doesn't jump when the cover goes.
void CameraManager::setCoveredAbove(double height) {
  coveredAbove_ = std::max(height, coveredAbove_ - UNCOVERED_A_FRAME);
}

// Framings

engine::Rect CameraManager::getDefaultZoomBoundingBox() const {
  return {(playAreaWidth_ - DEFAULT_ZOOM_BOX) / 2, (playAreaHeight_ - DEFAULT_ZOOM_BOX) / 2,
          DEFAULT_ZOOM_BOX, DEFAULT_ZOOM_BOX};
}

CameraData CameraManager::getTargetCameraDataToFitTiles(const engine::Rect& tileBounds,
                                                        double withinWidth, double withinHeight,
                                                        double tileRelativePadding,
                                                        const ScreenPadding& screenPadding,
                                                        bool constrainZoom) const {
  const double width =
      (withinWidth == -1 ? MASK_WIDTH : withinWidth) - screenPadding.left - screenPadding.right;
  const double height =
      (withinHeight == -1 ? MASK_HEIGHT : withinHeight) - screenPadding.top - screenPadding.bottom;
  // Example: a framed box of 200 x 200 at 400, 400 in a window of 400 x 600 gives min(2, 3) = 2,
  // constrained to 1.5. Then targetX = -600 + 50 = -550, and the box's middle, 500, shows at 750 -
  // 550 = 200, half the window's width.
  const engine::Rect framed = tileBounds.grownBy(tileRelativePadding);
  double scale = std::min(width / framed.width, height / framed.height);
  if (constrainZoom) scale = std::min(std::max(scale, minZoomScaleSnap_), MAX_ZOOM_AUTO);
  return {.targetScale = scale,
          .targetX = screenPadding.left - framed.x * scale + (width - framed.width * scale) / 2,
          .targetY = screenPadding.top - framed.y * scale + (height - framed.height * scale) / 2,
          .pointOnPlayArea = tileBounds.centre()};
}

void CameraManager::zoomAndPanTo(const CameraData& cameraData, Move move) {
  stopMoving();
  const View target = {cameraData.targetX, cameraData.targetY, cameraData.targetScale};
  switch (move) {
    case Move::Instant:
      jumpTo(target);
      break;
    case Move::SlowDrift:
      // Nothing moves yet; update() takes the steps. The destination is kept even when the drift
      // is stopped, and zoomToStart() reads it.
      slowTargetDrifting_ = true;
      slowDriftDestination_ = target;
      break;
    case Move::Toggle:
      // Works out its own position from the point and the padding; targetX and targetY aren't
      // used.
      startToggleZoom(cameraData.pointOnPlayArea, cameraData.targetScale, cameraData.screenPadding);
      break;
  }
}

// With a mask of 400 x 600 and a play area of 1000 x 1000 the zoom is 0.6 and the position -100,
// 0. This lies below the zoom at rest, so an update() free to move the camera eases it closer
// again.
void CameraManager::zoomAndPanForClue() {
  stopMoving();
  jumpTo({(MASK_WIDTH - playAreaWidth_ * minZoomScale_) / 2,
          (MASK_HEIGHT - playAreaHeight_ * minZoomScale_) / 2, minZoomScale_});
}

// Needs an earlier Move::SlowDrift, since slowDriftDestination_ has scale 0 until then.
// stopMoving() ends the drift but keeps its destination. While zoomingToStart_ is set, update()
// leaves the position to the tween.
void CameraManager::zoomToStart() {
  stopMoving();
  zoomingToStart_ = true;
  destination_ = slowDriftDestination_;
  engine::tween(camera_, 0.4)
      .delay(0.1)
      .ease(engine::ease::strongOut)
      .to(engine::X, destination_.x)
      .to(engine::Y, destination_.y)
      .to(engine::SCALE, destination_.scale)
      .onStep(this, [this] { show(insidePlayArea(shown())); })
      .onEnd(this, &CameraManager::stopMoving);
}

void CameraManager::tweenForJigsawResults(double puzzleWidth, double puzzleHeight,
                                          const engine::Rect& boundsToFitWithin,
                                          engine::Point puzzleCenterPoint) {
  const double scale =
      std::min(boundsToFitWithin.width / puzzleWidth, boundsToFitWithin.height / puzzleHeight);
  showResults(boundsToFitWithin, puzzleCenterPoint, scale, false);
}

void CameraManager::tweenForWordResults(const engine::Rect& boundsToFitWithin,
                                        engine::Point puzzleCenterPoint,
                                        const std::vector<engine::Point>& boundingPolygon,
                                        bool instant) {
  // The farthest point sets the radius of a circle about the centre, so only the width of the
  // bounds counts. Bounds 350 wide leave room for 150: a radius of 300 gives 0.5, one of 200 would
  // give 0.75 and is held to 0.7. Without points the radius is 0, and nothing is divided by it.
  double radius = 0;
  for (const engine::Point point : boundingPolygon) {
    radius = std::max(radius, (point - puzzleCenterPoint).length());
  }
  const double room = boundsToFitWithin.width / 2 - WORD_RESULTS_MARGIN;
  const double scale = radius > 0 ? std::min(WORD_RESULTS_ZOOM, room / radius) : WORD_RESULTS_ZOOM;
  showResults(boundsToFitWithin, puzzleCenterPoint, scale, instant);
}

// The bounds' x and y are offsets from the middle of the screen. The view may lie outside the play
// area, so update() must not be allowed to move the camera meanwhile: it would pull the view
// inside and show that.
void CameraManager::showResults(const engine::Rect& bounds, engine::Point centre, double scale,
                                bool instant) {
  stopMoving();
  destination_ = {bounds.x + Dimentions::GAME_WIDTH / 2 - centre.x * scale,
                  bounds.y + Dimentions::GAME_HEIGHT / 2 - centre.y * scale, scale};
  if (instant) return show(destination_);
  engine::tween(camera_, RESULTS_SECONDS)
      .ease(engine::ease::strongOut)
      .to(engine::X, destination_.x)
      .to(engine::Y, destination_.y)
      .to(engine::SCALE, scale);
}

void CameraManager::toggleZoomIn(const ScreenPadding& screenPadding) {
  startToggleZoom(screenCenterPoint_, TOGGLE_ZOOM_IN, screenPadding);
}

void CameraManager::toggleZoomOut(const ScreenPadding& screenPadding) {
  startToggleZoom(screenCenterPoint_, TOGGLE_ZOOM_OUT, screenPadding);
}

void CameraManager::startToggleZoom(engine::Point pointOnPlayArea, double scale,
                                    const ScreenPadding& padding) {
  stopMoving();
  scale = std::max(scale, minZoomScaleSnap_);  // the play area fills wide screens only when close
  toggleZooming_ = true;
  // Solves position + point x scale = middle of the uncovered part. With a mask of 400, 100
  // covered on the left, point 500 and scale 0.68, x is 250 - 340 = -90. The edges of the play
  // area are dealt with later, frame by frame.
  toggleDestination_ = {
      (MASK_WIDTH + padding.left - padding.right) / 2 - pointOnPlayArea.x * scale,
      (MASK_HEIGHT + padding.top - padding.bottom) / 2 - pointOnPlayArea.y * scale, scale};
}

// One frame

void CameraManager::update(bool shouldUpdatePosition, engine::Point autoScrollSpeed) {
  if (tableFingers_.empty()) userIsPanningOrZooming_ = false;
  // A push sets this to 0, so for seven more frames it stays below FRAMES_OF_A_LIFT.
  ++framesSincePush_;
  if (userIsPanningOrZooming_) {
    framesSincePush_ = 0;
    toggleZooming_ = false;
    // Fingers that held still for a frame before lifting leave no momentum, so the board stays
    // where it was put.
    if (!fingersMoved_) momentum_ = {};
    fingersMoved_ = false;
    return;
  }
  if (!shouldUpdatePosition || zoomingToStart_) return;
  // The speed also becomes momentum, so the board glides on when the scrolling ends.
  // momentumStep() below adds it, less friction, in this same frame too.
  if (autoScrollSpeed != engine::Point{}) {
    slowTargetDrifting_ = false;
    momentum_.x = autoScrollSpeed.x;
    momentum_.y = autoScrollSpeed.y;
    destination_.x = camera_->x() + autoScrollSpeed.x;
    destination_.y = camera_->y() + autoScrollSpeed.y;
  }
  if (slowTargetDrifting_) slowDriftStep();
  momentumStep();
  if (toggleZooming_) toggleZoomStep();
  // Must follow all steps and precede jumpTo(), or a frame could show what lies beyond the play
  // area. The zoom limits come last because they ease about the screen's centre, which jumpTo()
  // has just renewed, and only when no other zoom is running, which they would restart.
  keepDestinationInsidePlayArea();
  jumpTo(destination_);
  if (!toggleZooming_ && !slowTargetDrifting_) returnToZoomLimits();
}

void CameraManager::slowDriftStep() {
  slowDriftDestination_ = insidePlayArea(slowDriftDestination_);  // or it would never arrive
  bool arrived = true;
  for (const auto value : {&View::x, &View::y, &View::scale}) {
    // Covers a twentieth of what is left: 100 points become 95, then 90.25, and after 90 frames
    // less than 1, where the drift ends without a last jump.
    destination_.*value += SLOW_DRIFT_EASE * (slowDriftDestination_.*value - destination_.*value);
    arrived &= std::abs(slowDriftDestination_.*value - destination_.*value) < DRIFT_END;
  }
  if (arrived) slowTargetDrifting_ = false;
}

void CameraManager::momentumStep() {
  for (const auto value : {&View::x, &View::y, &View::scale}) {
    double& speed = momentum_.*value;
    speed *= CommonConfig::DRIFT_FRICTION;
    // The limit is this small because it also holds for the scale, where 0.0001 already shifts
    // board point 1000 by 0.1 screen points.
    if (std::abs(speed) < MOMENTUM_END) speed = 0;
    destination_.*value += speed;
  }
}

void CameraManager::toggleZoomStep() {
  for (const auto value : {&View::scale, &View::x, &View::y}) {
    const double left = toggleDestination_.*value - destination_.*value;
    destination_.*value += TOGGLE_EASE * left;
    // Easing alone only comes nearer, 100, 60, 36 and so on. Setting the exact value lets the
    // comparison below end the zoom.
    if (std::abs(left) < TOGGLE_END) destination_.*value = toggleDestination_.*value;
  }
  if (destination_ == toggleDestination_) toggleZooming_ = false;
}

// With a mask of 400 and a play area of 1000 at zoom 1, x stays within -600 and 0. Downwards the
// board may go as far as coveredAbove_, to come out from under the cover. The scale isn't changed.
CameraManager::View CameraManager::insidePlayArea(View view) const {
  view.x = std::max(std::min(view.x, 0.0), MASK_WIDTH - playAreaWidth_ * view.scale);
  view.y = std::max(std::min(view.y, coveredAbove_), MASK_HEIGHT - playAreaHeight_ * view.scale);
  return view;
}

void CameraManager::keepDestinationInsidePlayArea() {
  const View inside = insidePlayArea(destination_);
  // An eased zoom that is to leave the play area ends at its edge.
  if (toggleZooming_ && destination_.scale >= minZoomScaleSnap_) {
    // Otherwise the step would pull outwards and the edge back in each frame, and the zoom would
    // never arrive. Below the zoom at rest the target is left alone, as the play area is still
    // growing and may yet make room for it.
    if (inside.x != destination_.x) toggleDestination_.x = inside.x;
    if (inside.y != destination_.y) toggleDestination_.y = inside.y;
  }
  destination_ = inside;
}

// Fingers may go past the zooms at rest; once they are off the table a board at 1.8 eases back to
// 1.5.
void CameraManager::returnToZoomLimits() {
  if (destination_.scale < minZoomScaleSnap_) {
    startToggleZoom(screenCenterPoint_, minZoomScaleSnap_, {});
  } else if (zoomScale_ > MAX_ZOOM_SCALE_SNAP) {
    startToggleZoom(screenCenterPoint_, MAX_ZOOM_SCALE_SNAP, {});
  }
}

// Fingers

void CameraManager::setupZoomAndPanGestures() {
  gesture_ = engine::make<engine::TransformGesture>(*camera_);
  gesture_->began.add(this, &CameraManager::followFingers);
  gesture_->changed.add(this, &CameraManager::onGestureChanged);
}

void CameraManager::setBgTouches(const std::vector<std::shared_ptr<engine::Touch>>& touches) {
  std::vector<TableFinger> fingers;
  for (const auto& touch : touches) {
    if (touch->isOver()) continue;
    const auto known = std::find_if(tableFingers_.begin(), tableFingers_.end(),
                                    [&](const auto& finger) { return finger.touch == touch; });
    // A known finger keeps the place it rested at. Starting anew at each call would lose the way
    // it has come, and a slow push would never count as one.
    fingers.push_back(known == tableFingers_.end() ? TableFinger{touch, touch->position} : *known);
  }
  tableFingers_ = std::move(fingers);
}

// The distance to a push is measured from here again, and the frame count is set so that pieces in
// hand stop moving along at once.
void CameraManager::letFingersRest() {
  for (TableFinger& finger : tableFingers_) finger.restedAt = finger.touch->position;
  if (userIsPanningOrZooming_) momentum_ = {};
  userIsPanningOrZooming_ = false;
  framesSincePush_ = FRAMES_OF_A_LIFT;
}

void CameraManager::cancelGesture() {
  if (gesture_) gesture_->reset();
  userIsPanningOrZooming_ = false;
  tableFingers_.clear();
}

// One finger is enough, and the limit itself counts: 3 across and 4 down make exactly 5.
bool CameraManager::isTablePushed() const {
  return std::any_of(tableFingers_.begin(), tableFingers_.end(), [](const auto& finger) {
    return (finger.touch->position - finger.restedAt).length() >= LEAST_PUSH;
  });
}

// Once set, the flag holds until update() finds no finger on the table, so turning back towards
// the resting place doesn't interrupt the push.
void CameraManager::followFingers() {
  if (userIsPanningOrZooming_ || !freeTransformEnabled_ || zoomingToStart_) return;
  userIsPanningOrZooming_ = isTablePushed();
  if (userIsPanningOrZooming_) slowTargetDrifting_ = false;
}

void CameraManager::removeGestures() {
  cancelGesture();
  gesture_.reset();
}

void CameraManager::onGestureChanged(const engine::TransformGesture& gesture) {
  if (gesture.isWheel()) return followWheel(gesture);
  followFingers();
  if (!userIsPanningOrZooming_) return;
  const double pointsAPixel = Dimentions::ACTUAL_INV_RESOLUTION;
  const engine::Point offset = gesture.offset() * pointsAPixel;
  const double factor = dampen(gesture.scale());
  camera_->setPosition(camera_->position() + offset);
  if (factor != 1) scaleAbout(gesture.location() * pointsAPixel, factor);
  // Taken before destination_ is overwritten, so it is the step from the former view to this one,
  // and before the view is held inside the play area.
  momentum_ = {camera_->x() - destination_.x, camera_->y() - destination_.y,
               camera_->scaleX() - destination_.scale};
  fingersMoved_ = true;
  destination_ = insidePlayArea(shown());
  zoomScale_ = destination_.scale;
  show(destination_);
}

/// It stops where the camera may rest: there is no finger that could pull further.
void CameraManager::followWheel(const engine::TransformGesture& gesture) {
  if (!freeTransformEnabled_ || zoomingToStart_) return;
  slowTargetDrifting_ = toggleZooming_ = false;
  momentum_ = {};
  // The scale is limited first and then turned into a factor: 1.4 x 1.2 = 1.68 becomes 1.5, a
  // factor of about 1.07. So the last turn of the wheel reaches the limit exactly.
  const double scale =
      std::max(std::min(zoomScale_ * gesture.scale(), MAX_ZOOM_SCALE_SNAP), minZoomScaleSnap_);
  scaleAbout(gesture.location() * Dimentions::ACTUAL_INV_RESOLUTION, scale / camera_->scaleX());
  jumpTo(insidePlayArea(shown()));
}

/// Near the limits fingers move the zoom less and less, unless they turn back.
double CameraManager::dampen(double factor) {
  // The share falls evenly from 1 at the zoom at rest to 0 at the outermost one. At 1.75, halfway
  // from 1.5 to 2, a factor of 1.1 becomes 1.05. A factor on the other side of the former one
  // means turning back and counts in full.
  double share = 1;
  if (zoomScale_ < minZoomScaleSnap_ && factor <= formerFactor_) {
    share = (zoomScale_ - minZoomScale_) / (minZoomScaleSnap_ - minZoomScale_);
  } else if (zoomScale_ > MAX_ZOOM_SCALE_SNAP && factor >= formerFactor_) {
    share = (MAX_ZOOM_SCALE - zoomScale_) / (MAX_ZOOM_SCALE - MAX_ZOOM_SCALE_SNAP);
  }
  formerFactor_ = factor;
  return 1 + (factor - 1) * share;
}

// Keeps the board point under the location in place: from position 0 and scale 1, factor 2 about
// 100 gives position -100, and board point 100 still shows at 100. A scale beyond the limits
// changes nothing.
void CameraManager::scaleAbout(engine::Point location, double factor) {
  const double scale = factor * camera_->scaleX();
  if (scale < minZoomScale_ || scale > MAX_ZOOM_SCALE) return;
  camera_->setPosition(location + (camera_->position() - location) * factor);
  camera_->setScale(scale);
}

}  // namespace tarso

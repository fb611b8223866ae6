/*
 * Drives the graphics layers of one piece from its model and from the finger. pickup() moves the
 * layers to the dragging parent and resets the targets; drop() moves them back and starts the
 * settling. From then on moveTowardsDestination() and modifyTowardsDestination() each do one step
 * per call, until allDestinationsReached() holds or land() cuts the way short. Positions are
 * converted by the pivot in move(), x() and y(), so code that sets the layers' position directly
 * must do the same.
 */
#include "game/views/PieceView.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/motion/Tween.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

constexpr double SHADOW_OFFSET = 3;

/// A held piece is lifted up and to the left on the screen, however it is turned. (This and the
/// shadow's are offsets of a piece that is not mirrored.)
engine::Point pickupOffset(int rotationIndex) {
  constexpr double LIFT = TileView::OFFSET_WHIST_DRAGGING;
  // Given in the piece's own frame, before it is turned. At index 1 a clockwise quarter turn takes
  // (-LIFT, LIFT) to (-LIFT, -LIFT), which is up and to the left again.
  static constexpr engine::Point OFFSETS[] = {
      {-LIFT, -LIFT}, {-LIFT, LIFT}, {LIFT, LIFT}, {LIFT, -LIFT}};
  return OFFSETS[rotationIndex];
}

/// Its shadow falls down and to the right. Tiles' shadows lie one point up and to the left of them.
engine::Point shadowOffset(int rotationIndex) {
  // Both are counted from the resting offset of 1: FAR is 4 and NEAR is -2, three points to either
  // side.
  constexpr double NEAR = 1 - SHADOW_OFFSET, FAR = 1 + SHADOW_OFFSET;
  static constexpr engine::Point OFFSETS[] = {{FAR, FAR}, {FAR, NEAR}, {NEAR, NEAR}, {NEAR, FAR}};
  return OFFSETS[rotationIndex];
}

}  // namespace

PieceView::PieceView(std::shared_ptr<PieceModel> pieceModel,
                     std::shared_ptr<TileGraphicsLayers> regularGraphicsLayers,
                     std::shared_ptr<TileGraphicsLayers> draggingGraphicsLayers)
    : model_(std::move(pieceModel)),
      regularParent_(std::move(regularGraphicsLayers)),
      draggingParent_(std::move(draggingGraphicsLayers)) {}

std::shared_ptr<PieceView> PieceView::of(const PieceModel& piece) {
  // The cast is unchecked, so the view set on a model must be a PieceView.
  return std::static_pointer_cast<PieceView>(piece.view());
}

void PieceView::init() {
  Object::init();
  model_->setView(engine::share(this));
  // Done here and not in the constructor, from which a virtual call would not reach the subclass.
  graphicsLayers_ = initPieceGraphicsLayers();
  graphicsLayers_->addToParentLayers(*regularParent_);
}

void PieceView::addTileViews(const TileViews& tileViews) {
  for (const auto& tileView : tileViews) {
    if (tileView->pieceView() == this) continue;
    tileView->addToParentLayers(*graphicsLayers_);
    const Coords cell = tileView->tileModel().getPieceRelativeCoords();
    tileView->moveTileView(cell.col * CELL_SIDE, cell.row * CELL_SIDE);
    tileView->setPieceView(this);
    isEdge_ |= tileView->tileModel().isEdge();
    tileViews_.push_back(tileView);
  }
}

void PieceView::removeAllTileViews() {
  while (!tileViews_.empty()) {
    const auto tileView = std::move(tileViews_.back());
    tileViews_.pop_back();
    // A tile that has since been added to another piece belongs to that one's layers, and must not
    // be taken out of them.
    if (tileView->pieceView() != this) continue;
    tileView->removeFromParentLayers();
    tileView->setPieceView(nullptr);
  }
}

void PieceView::move(double x, double y) {
  const engine::Point pivot = graphicsLayers_->pivotPoint();
  // The layers are placed by their pivot: for x = 100 and a pivot at 30 they go to 130, and x()
  // gives 100 again.
  graphicsLayers_->move(x + pivot.x, y + pivot.y);
}

void PieceView::updatePositionFromModel() {
  move(model_->coords().col * CELL_SIDE, model_->coords().row * CELL_SIDE);
}

void PieceView::updatePivotPointFromModel() {
  const Coords& pivot = model_->pivotHalfCoords();
  // The model counts the pivot in half cells, so 3 means one and a half cells.
  graphicsLayers_->updatePivotPoint({pivot.col * CELL_SIDE / 2, pivot.row * CELL_SIDE / 2});
}

void PieceView::updateModifiersFromModel() {
  updatePivotPointFromModel();
  rotatePieceView(model_->modification().getTargetRadians());
  flipScalePieceView(model_->modification().getTargetFlipScale());
}

void PieceView::moveTo(const TileGraphicsLayers& parent) {
  graphicsLayers_->removeFromParent();
  graphicsLayers_->addToParentLayers(parent);
}

void PieceView::pickup() {
  touching_ = true;
  snapping_ = false;
  pickupCoords_ = targetCoords_ = model_->coords().clone();
  snapTargetCoords_.reset();
  // Until a new destination is set, the held piece stays where it is.
  destination_ = {x(), y()};
  engine::stopTweens(graphicsLayers_.get());  // it may still swing into the game
  updateModifiersFromModel();
  moveTo(*draggingParent_);
  lift();
}

void PieceView::lift() {
  const PieceModification& modification = model_->modification();
  engine::Point content = pickupOffset(modification.rotationIndex);
  engine::Point shadow = shadowOffset(modification.rotationIndex);
  if (modification.flipped) {
    content.x = -content.x;
    // Mirrors about the resting offset of 1, not about 0: 4 becomes -2, and -2 becomes 4.
    shadow.x = 2 - shadow.x;  // as far to the other side of where it lies
  }
  graphicsLayers_->pickup(content, shadow);
}

void PieceView::drop() {
  touching_ = false;
  moveTo(*regularParent_);
  graphicsLayers_->drop();
  startSnapping();
}

void PieceView::startSnapping() {
  // Passes a copy, because aimAt() overwrites targetCoords_ and reads its argument again
  // afterwards.
  aimAt(Coords(*targetCoords_));
  snapping_ = true;
}

void PieceView::aimAt(const Coords& cell) {
  setTargetCoords(cell);
  destination_ = {cell.col * CELL_SIDE, cell.row * CELL_SIDE};
}

void PieceView::land() {
  snapping_ = false;
  move(destination_.x, destination_.y);
  updateModifiersFromModel();
}

void PieceView::moveTowardsDestination() {
  const double dx = destination_.x - x(), dy = destination_.y - y();
  // The share of the remaining way covered in this frame: slower while either axis is more than a
  // cell away, and the same for both axes.
  double share = 0.9;
  if (touching_)
    share = 1;
  else if (std::abs(dx) > CELL_SIDE || std::abs(dy) > CELL_SIDE)
    share = 0.3;
  const auto next = [share](double destination, double distance) {
    // Ends exactly on the destination, since allDestinationsReached() compares for equality.
    // Within a cell, a distance of 10 shrinks to 1, 0.1 and 0.01, and the next frame closes it.
    return std::abs(distance) < 0.05 ? destination : destination - distance * (1 - share);
  };
  move(next(destination_.x, dx), next(destination_.y, dy));
}

void PieceView::modifyTowardsDestination() {
  constexpr double SHARE = 0.5, NEAR = 0.01;
  const double wantedRotation = model_->modification().getTargetRadians();
  const double wantedScale = model_->modification().getTargetFlipScale();
  double from = rotation();
  // Starting a full turn lower keeps the difference positive, hence clockwise: from 1.57 to 0 the
  // turn is 4.71, not -1.57.
  if (wantedRotation < from) from += PieceModification::MINUS_360;
  const double turn = wantedRotation - from, flip = wantedScale - flipScale();
  if (turn != 0)
    rotatePieceView(std::abs(turn) < NEAR ? wantedRotation : rotation() + turn * SHARE);
  if (flip != 0)
    flipScalePieceView(std::abs(flip) < NEAR ? wantedScale : flipScale() + flip * SHARE);
}

bool PieceView::allDestinationsReached() const {
  const PieceModification& modification = model_->modification();
  return engine::Point{x(), y()} == destination_ && rotation() == modification.getTargetRadians() &&
         flipScale() == modification.getTargetFlipScale();
}

std::vector<Coords> PieceView::getSurroundingDestinations(const Coords& destCoords) const {
  if (!targetCoords_) throw engine::Error("should have target coords at this point");
  const Coords left = destCoords.left(), above = destCoords.above(), right = destCoords.right(),
               below = destCoords.below();
  // Rows outrank columns: from column 2, row 5 to column 4, row 4 the piece came from below, so
  // that neighbour leads. Without any movement the left one does.
  const Coords movement = snapTargetCoords_->minus(*targetCoords_);
  if (movement.row < 0) return {below, left, above, right};
  if (movement.row > 0) return {above, left, right, below};
  if (movement.col < 0) return {right, left, above, below};
  return {left, above, right, below};
}

void PieceView::flashWhite() {
  for (const auto& tileView : tileViews_) tileView->flashWhite();
}

void PieceView::selectTiles(bool selected, std::string_view selectionType) {
  for (const auto& tileView : tileViews_) {
    tileView->setViewSelected(selected, false, selectionType);
  }
}

void PieceView::rotateForGameStart() {
  constexpr double TURN = 2 * std::numbers::pi;
  const double offset = 0.1 + 0.4 * engine::random();
  const double sign = engine::random() > 0.5 ? 1 : -1;
  const double final = model_->modification().getTargetRadians();
  rotatePieceView(final + sign * offset);  // comes back between minus and plus half a turn
  // Aims at the nearest equivalent angle. With a final 3.14 and an offset of 0.3 the rotation
  // reads -2.84; the tween then goes to -3.14, a short swing instead of nearly a whole turn.
  const double shortest = rotation() + std::remainder(final - rotation(), TURN);
  engine::tween(graphicsLayers_, 0.5).to(LAYERS_ROTATION, shortest).ease(engine::ease::strongOut);
}

void PieceView::flipForGameStart() {
  const double final = model_->modification().getTargetFlipScale();
  // Starts on the opposite side and passes through zero, which looks like turning over.
  flipScalePieceView(-final);
  engine::tween(graphicsLayers_, 0.5).to(LAYERS_FLIP_SCALE, final).ease(engine::ease::strongOut);
}

void PieceView::undoPieceModifications(bool animate) {
  // A swing from the game's start would otherwise go on writing to the same properties.
  engine::stopTweens(graphicsLayers_.get());
  PieceModification& modification = model_->modification();
  if (modification.hasModification() && animate) {
    engine::Tween& tween = engine::tween(graphicsLayers_, 0.3).ease(engine::ease::strongOut);
    if (modification.rotationIndex > 0) tween.to(LAYERS_ROTATION, 0);
    if (modification.hidden) tween.to(LAYERS_CONTENT_ALPHA, 1);
    if (modification.flipped) tween.to(LAYERS_FLIP_SCALE, 1);
  } else if (modification.hasModification()) {
    rotatePieceView(0);
    flipScalePieceView(1);
    graphicsLayers_->setContentAlpha(1);
  }
  // Comes last, because the branches above read what there is to undo. With animation the model is
  // thus upright before the view is.
  modification.undoAllModifications();
}

engine::Rect PieceView::bounds() const {
  double left = tileViews_[0]->x(), top = tileViews_[0]->y(), right = left, bottom = top;
  for (const auto& tileView : tileViews_) {
    left = std::min(left, tileView->x());
    top = std::min(top, tileView->y());
    right = std::max(right, tileView->x());
    bottom = std::max(bottom, tileView->y());
  }
  // The extremes are the tiles' top left corners, so one more cell is added on the right and at
  // the bottom.
  return engine::Rect::fromEdges(left, top, right + CELL_SIDE, bottom + CELL_SIDE);
}

engine::Rect PieceView::getBoundsRelativeToStage() const {
  const engine::Point pivot = graphicsLayers_->pivotPoint();
  engine::Rect area = bounds();
  area = {area.x - pivot.x, area.y - pivot.y, area.width, area.height};
  // Mirroring comes before turning, both about the pivot, which is the origin at this point.
  if (model_->modification().flipped) area.x = -area.right();
  for (int turn = 0; turn < model_->modification().rotationIndex; ++turn) {
    // One clockwise quarter turn takes (x, y) to (-y, x): an area at (-10, -20), 30 wide and 40
    // high, becomes one at (-20, -10), 40 wide and 30 high.
    area = {-area.bottom(), area.x, area.height, area.width};
  }
  area.x += graphicsLayers_->x();
  area.y += graphicsLayers_->y();
  return area;
}

void PieceView::destroy() {
  if (isDestroyed()) return;
  markDestroyed();
  // The tiles leave the layers before these are destroyed, since they may be used further.
  removeAllTileViews();
  engine::stopTweens(graphicsLayers_.get());
  graphicsLayers_->removeFromParent();
  graphicsLayers_->destroy();
}

}  // namespace tarso

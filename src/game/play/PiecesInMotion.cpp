#include "game/play/PiecesInMotion.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "game/CameraManager.h"
#include "game/play/GameBoard.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

/// 1 near the start of an axis, -1 near its end.
double sideOf(double position, double from, double to, double threshold) {
  if (position < from + threshold) return 1;
  return position > to - threshold ? -1 : 0;
}

/// By how much a stretch has to move to lie within an axis that begins at 0.
double wayInto(double length, double from, double to) {
  return from < 0 ? -from : std::min(0.0, length - to);
}

}  // namespace

// Between the board and the fingers

/// Its drop guide takes its place.
void PiecesInMotion::liftOffTheBoard(PieceModel& piece) const {
  piece.setDropGuideClone(PieceModel::createPieceFromSerialisedData(
      piece.getPieceSerialisableObject(), board_.model().getGameType()));
  piece.setTilesOutOfPlay();
  board_.model().updateModelMapFromTiles();
}

void PiecesInMotion::pickUp(const std::shared_ptr<engine::Touch>& touch,
                            const std::shared_ptr<PieceView>& pieceView) {
  const engine::Point finger = camera_.stageToCamera(touch->position);
  const engine::Point offset = engine::Point{pieceView->x(), pieceView->y()} - finger;
  held_.push_back({touch, pieceView, offset});
  pieceView->pickup();
  liftOffTheBoard(pieceView->model());
  camera_.letFingersRest();
  pickedUp.dispatch(pieceView);
}

void PiecesInMotion::release(const std::shared_ptr<PieceView>& pieceView) {
  followFingers();  // they have moved since the last frame
  std::erase_if(held_, [&](const TouchData& data) { return data.pieceView == pieceView; });
  settling_.push_back(pieceView);
  pieceView->drop();
}

void PiecesInMotion::releaseAndLandAllPieces() {
  while (!held_.empty()) release(std::shared_ptr(held_.front().pieceView));
  landAll();
}

void PiecesInMotion::forgetAll() {
  held_.clear();
  settling_.clear();
}

// Landing

void PiecesInMotion::landAll() {
  while (!settling_.empty()) land(settling_.front());
}

void PiecesInMotion::land(std::shared_ptr<PieceView> pieceView) {
  std::erase(settling_, pieceView);
  pieceView->land();
  pieceView->model().destroyDropGuideClone();
  pieceView->model().setPieceCoords(*pieceView->targetCoords());
  board_.model().updateModelMapFromTiles();
  landed.dispatch(pieceView);
}

// Places to land on

/// The tiles that stand for all pieces in motion.
Tiles PiecesInMotion::getAllDropGuideGroupTiles() const {
  Tiles tiles;
  const auto add = [&](const PieceView& pieceView) {
    const Tiles ofGuide = pieceView.model().dropGuideClone()->getTileModels();
    tiles.insert(tiles.end(), ofGuide.begin(), ofGuide.end());
  };
  for (const TouchData& data : held_) add(*data.pieceView);
  for (const auto& pieceView : settling_) add(*pieceView);
  return tiles;
}

void PiecesInMotion::followFingers() const {
  if (held_.empty()) return;
  const Tiles guideTiles = getAllDropGuideGroupTiles();
  for (const auto& [touch, pieceView, offset] : held_) {
    if (!camera_.takesPiecesAlong()) {
      pieceView->setDestination(camera_.stageToCamera(touch->position) + offset);
    }
    finder_->determineTargetCoordsForPiece(*pieceView, guideTiles);
  }
}

bool PiecesInMotion::isAnyChangingItsCell() const {
  followFingers();
  const auto changes = [](const auto& pieceView) {
    return pieceView->pickupCoords() != pieceView->targetCoords();
  };
  return std::any_of(held_.begin(), held_.end(),
                     [&](const TouchData& data) { return changes(data.pieceView); }) ||
         std::any_of(settling_.begin(), settling_.end(), changes);
}

void PiecesInMotion::settleNear(const Coords& cell, const std::shared_ptr<PieceView>& pieceView,
                                TargetOptions options) {
  const bool isHeld = pieceView->touching();
  if (!isHeld) {
    pieceView->aimAt(cell);
    liftOffTheBoard(pieceView->model());
    settling_.push_back(pieceView);
  }
  options.forceCheck = true;
  finder_->determineTargetCoordsForPiece(*pieceView, getAllDropGuideGroupTiles(), options);
  if (isHeld)
    pieceView->lift();
  else
    pieceView->startSnapping();
}

// Each frame

engine::Point PiecesInMotion::getAutoScrollSpeed(double headerHeight) const {
  for (const TouchData& data : held_) {
    const engine::Point finger = data.touch->position;
    const engine::Point side = {
        sideOf(finger.x, 0, CameraManager::MASK_WIDTH, AUTO_SCROLL_THRESH),
        sideOf(finger.y, headerHeight, CameraManager::MASK_HEIGHT, AUTO_SCROLL_THRESH)};
    if (side != engine::Point{}) return side * AUTO_SCROLL_SPEED;
  }
  return {};
}

void PiecesInMotion::advance() {
  followFingers();
  for (const TouchData& data : held_) {
    data.pieceView->moveTowardsDestination();
    data.pieceView->modifyTowardsDestination();
    keepOnBoard(*data.pieceView);
  }
  for (const auto& pieceView : PieceViews(settling_)) {
    if (!pieceView->snapping()) continue;  // one before it ended the puzzle, which lands all
    pieceView->moveTowardsDestination();
    pieceView->modifyTowardsDestination();
    if (pieceView->allDestinationsReached()) land(pieceView);
  }
}

void PiecesInMotion::keepOnBoard(PieceView& pieceView) const {
  const engine::Rect area = pieceView.getBoundsRelativeToStage();
  pieceView.move(pieceView.x() + wayInto(board_.cols() * CELL_SIDE, area.left(), area.right()),
                 pieceView.y() + wayInto(board_.rows() * CELL_SIDE, area.top(), area.bottom()));
}

}  // namespace tarso

/*
 * Moves pieces by giving their views a destination: the finger's place in camera points plus an
 * offset kept in the touch data. pickUp() sets up that data, follow() and updateDestinations()
 * keep finger and piece together, and release() leaves the piece to the board's utils to settle. A
 * piece in the list has touch data, and the methods for one frame rely on it without a check.
 */
#include "game/play/HeldPieces.h"

#include <algorithm>

#include "game/CameraManager.h"
#include "game/TouchData.h"
#include "game/play/GameBoard.h"

namespace tarso {
namespace {

// Sets only where the piece is headed, not where it is now.
void place(PieceView& pieceView, engine::Point destination) {
  pieceView.destX = destination.x;
  pieceView.destY = destination.y;
}

/// 1 near the start of an axis, -1 near its end.
double sideOf(double position, double from, double to, double threshold) {
  // With a threshold of 20 on an axis from 0 to 320, 15 gives 1, 310 gives -1, and 20 or 160 gives
  // 0.
  if (position < from + threshold) return 1;
  return position > to - threshold ? -1 : 0;
}

}  // namespace

void HeldPieces::pickUp(const std::shared_ptr<engine::Touch>& touch,
                        const std::shared_ptr<PieceView>& pieceView) {
  pieces_.push_back(pieceView);
  // Copied before the steps below change the piece, so that the guide starts from the piece as it
  // lay.
  createDropGuideClone(pieceView->model());
  const engine::Point finger = camera_.stageToCamera(touch->position);
  // For a piece at (50, 40) and a finger at (60, 45) this is (-10, -5). The first destination is
  // then (50, 40) again, and the piece doesn't jump to the finger.
  const engine::Point offset = engine::Point{pieceView->x(), pieceView->y()} - finger;
  pieceView->touchData = std::make_shared<TouchData>(TouchData{touch, touch->position, offset});
  pieceView->pickup();
  place(*pieceView, finger + offset);
  pieceView->destRotation = pieceView->rotation();
  pieceView->destFlipScale = pieceView->flipScale();
  pieceView->model().setTilesOutOfPlay();
  // The map is made from the tiles, so this has to wait until they are out of play.
  board_.model().updateModelMapFromTiles();
}

void HeldPieces::follow(const std::shared_ptr<engine::Touch>& touch, PieceView& pieceView) {
  // A piece that was let go has no touch data, so `touching` is asked before the data is read.
  if (!pieceView.touching || pieceView.touchData->touch != touch) return;
  if (camera_.userIsPanningOrZooming()) return;
  TouchData& data = *pieceView.touchData;
  data.position = touch->position;
  place(pieceView, camera_.stageToCamera(data.position) + data.offset);
}

void HeldPieces::release(const std::shared_ptr<PieceView>& pieceView) {
  board_.utils().startSnappingPieceToTargetCoords(pieceView);
  pieceView->drop();
  pieceView->touchData.reset();
  std::erase(pieces_, pieceView);
}

void HeldPieces::forgetAll() {
  for (const auto& pieceView : pieces_) pieceView->touchData.reset();
  pieces_.clear();
}

void HeldPieces::findTargets(const PieceTargetFinder& finder) const {
  if (pieces_.empty()) return;
  // Gathered once for all pieces. It holds the guides of settling pieces too, and that of the very
  // piece whose target is sought.
  const Tiles guideTiles = getAllDropGuideGroupTiles();
  for (const auto& pieceView : pieces_) {
    finder.determineTargetCoordsForPiece(*pieceView, guideTiles);
  }
}

engine::Point HeldPieces::getAutoScrollSpeed(double headerHeight) const {
  for (const auto& pieceView : pieces_) {
    const engine::Point finger = pieceView->touchData->position;
    const engine::Point side = {
        sideOf(finger.x, 0, CameraManager::MASK_WIDTH, AUTO_SCROLL_THRESH),
        sideOf(finger.y, headerHeight, CameraManager::MASK_HEIGHT, AUTO_SCROLL_THRESH)};
    // A finger at x = 10, far from top and bottom, gives (1, 0) and so a speed of (1.5, 0). In a
    // corner both axes move.
    if (side != engine::Point{}) return side * AUTO_SCROLL_SPEED;
  }
  return {};
}

// A camera that moves under a still finger changes the finger's camera point. Say it goes from 60
// to 70 with the piece headed for 50, offset -10: while scrolling, the piece is sent to 60;
// otherwise it stays at 50 and the offset becomes -20, so that the next follow() starts without a
// jump.
void HeldPieces::updateDestinations(bool autoScrolling) const {
  for (const auto& pieceView : pieces_) {
    TouchData& data = *pieceView->touchData;
    const engine::Point finger = camera_.stageToCamera(data.position);
    if (autoScrolling)
      place(*pieceView, finger + data.offset);
    else
      data.offset = engine::Point{pieceView->destX, pieceView->destY} - finger;
  }
}

void HeldPieces::createDropGuideClone(PieceModel& piece) const {
  // The way through the serialised form gives the guide tiles of its own, apart from those of the
  // piece in hand.
  piece.setDropGuideClone(PieceModel::createPieceFromSerialisedData(
      piece.getPieceSerialisableObject(), board_.model().getGameType()));
}

Tiles HeldPieces::getAllDropGuideGroupTiles(const PieceModel* includePiece) const {
  std::vector<const PieceModel*> moving;
  for (const PieceViews* pieces : {&pieces_, &board_.utils().getSnappingPieceViews()}) {
    for (const auto& pieceView : *pieces) moving.push_back(&pieceView->model());
  }
  // A piece that is in motion already must not have its guide counted twice.
  if (includePiece && std::find(moving.begin(), moving.end(), includePiece) == moving.end()) {
    moving.push_back(includePiece);
  }
  Tiles tiles;
  for (const PieceModel* piece : moving) {
    if (!piece->dropGuideClone()) continue;
    const Tiles ofGuide = piece->dropGuideClone()->getTileModels();
    tiles.insert(tiles.end(), ofGuide.begin(), ofGuide.end());
  }
  return tiles;
}

}  // namespace tarso

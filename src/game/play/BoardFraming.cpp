/*
 * Computes camera targets that bring the pieces into view and hands them to the camera. Fits start
 * from the box around the pieces, or from the camera's default box on an empty board. Those made
 * for play share one helper, so that judging a zoom and making it use the same measure. Board and
 * camera are asked afresh on each call, so a result holds only until either changes.
 */
#include "game/play/BoardFraming.h"

#include <algorithm>

#include "appconfig/CommonConfig.h"
#include "appconfig/GameConfig.h"
#include "appearance/Dimentions.h"
#include "game/GameInitData.h"
#include "game/play/GameBoard.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

using Move = CameraManager::Move;

constexpr double TILE_PADDING_WHEN_FED = 30;
constexpr double PICTURE_SIDE = 800;
constexpr double TILE_PADDING_OF_PICTURE = 16;
constexpr double LARGEST_FIT_BY_DOUBLE_TAP = CameraManager::TOGGLE_ZOOM_OUT;
constexpr double ZOOM_WORTH_A_MOVE = 0.15;
constexpr double PADDING_WHEN_COMING_CLOSER = 2 * CELL_SIDE;

}  // namespace

// Padding and header are settled here for good; a change of mode or settings needs a new object.
BoardFraming::BoardFraming(CameraManager& camera, const GameBoard& board,
                           const GameInitData& launch)
    : camera_(camera),
      board_(board),
      tilePadding_(launch.activeGameMode.dripFeeding ? TILE_PADDING_WHEN_FED
                                                     : CommonConfig::DEFAULT_ZOOM_PADDING),
      hasHeader_(GameConfig::instance().usesHeader() || launch.activeGameMode.hasTimeLimit()) {}

double BoardFraming::getEffectiveHeaderHeight() const {
  return hasHeader_ ? Dimentions::HEADER_HEIGHT : 0;
}

engine::Rect BoardFraming::framedArea() const {
  return board_.tileViews().empty() ? camera_.getDefaultZoomBoundingBox()
                                    : board_.utils().getPieceViewsBoundingBox();
}

CameraData BoardFraming::fitOf(const ScreenPadding& screenPadding, double tilePadding) const {
  return camera_.getTargetCameraDataToFitTiles(framedArea(), -1, -1, tilePadding, screenPadding);
}

engine::Rect BoardFraming::fitPicture(const ScreenPadding& padding) const {
  const engine::Rect pieces = framedArea();
  const CameraData fit = camera_.getTargetCameraDataToFitTiles(
      pieces, PICTURE_SIDE, PICTURE_SIDE, TILE_PADDING_OF_PICTURE, padding, false);
  // Moves at once, so that the view already matches the returned box. With scale 0.5, targetX 100
  // and pieces 600 wide from x 200, the box starts at 100 + 200 * 0.5 = 200 and is 300 wide.
  camera_.zoomAndPanTo(fit, Move::Instant);
  const double scale = fit.targetScale;
  return {fit.targetX + pieces.x * scale, fit.targetY + pieces.y * scale, pieces.width * scale,
          pieces.height * scale};
}

void BoardFraming::fitPieces(const ScreenPadding& screenPadding, Move move) const {
  camera_.zoomAndPanTo(fitOf(screenPadding, tilePadding_), move);
}

bool BoardFraming::tilesAreOffScreen() const {
  // With a header of 50, the pieces count as on screen while their top answers at least 100 and
  // their bottom at most MASK_HEIGHT + 50.
  const double headerHeight = getEffectiveHeaderHeight();
  const engine::Rect pieces = board_.utils().getPieceViewsBoundingBox();
  const engine::Point topLeft = camera_.cameraToStage(pieces.left(), pieces.top());
  const engine::Point bottomRight = camera_.cameraToStage(pieces.right(), pieces.bottom());
  // The camera answers lower points than are seen, by the height of the header.
  return topLeft.x < 0 || topLeft.y - 2 * headerHeight < 0 ||
         bottomRight.x > CameraManager::MASK_WIDTH ||
         bottomRight.y - headerHeight > CameraManager::MASK_HEIGHT;
}

void BoardFraming::toggleZoom(const ScreenPadding& screenPadding) const {
  // At the farthest zoom a fit could show no more, so the request falls through to the ordinary
  // toggle.
  if (tilesAreOffScreen() && !camera_.isAtMaxZoomOut()) {
    CameraData all = fitOf(screenPadding, tilePadding_);
    // Without this cap, a few pieces lying close together would be shown larger than this step
    // allows.
    all.targetScale = std::min(all.targetScale, LARGEST_FIT_BY_DOUBLE_TAP);
    all.screenPadding = screenPadding;
    camera_.zoomAndPanTo(all, Move::Toggle);
  } else if (camera_.shouldZoomOut()) {
    camera_.toggleZoomOut(screenPadding);
  } else {
    camera_.toggleZoomIn(screenPadding);
  }
}

bool BoardFraming::wouldZoomIn(const ScreenPadding& screenPadding) const {
  const double scale = fitOf(screenPadding, tilePadding_).targetScale;
  // From a scale of 0.8, a fit of 1.0 counts, as 0.2 is more than 0.15, but 0.9 does not. A
  // smaller fit gives a negative difference and so answers no.
  return scale - camera_.cameraDestScale() > ZOOM_WORTH_A_MOVE;
}

void BoardFraming::driftToPieces(const ScreenPadding& screenPadding) const {
  CameraData target = fitOf(screenPadding, tilePadding_);
  // The wider padding applies just when the camera would come closer; otherwise the usual one
  // leaves more room for the pieces.
  if (target.targetScale > camera_.cameraDestScale()) {
    target = fitOf(screenPadding, std::max(tilePadding_, PADDING_WHEN_COMING_CLOSER));
  }
  camera_.zoomAndPanTo(target, Move::SlowDrift);
}

}  // namespace tarso

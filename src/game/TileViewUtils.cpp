/*
 * Handles a board's tiles and pieces as a whole: it converts between cells and board points,
 * applies layouts, measures the pieces, shows them in turn and keeps borders and touch areas up to
 * date. Layout changes go to the model first, and the views then follow it. Measurements of pieces
 * are taken from the views, so they are right once the views have caught up. Showing and revealing
 * run on delayed calls, by which time a piece may have been destroyed or joined to another.
 */
#include "game/TileViewUtils.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/motion/AnimationClock.h"
#include "engine/platform/GraphicsDevice.h"
#include "game/models/LayoutSnapShot.h"
#include "game/views/TileImages.h"
#include "sound/Sounds.h"

namespace tarso {
namespace {

constexpr double STAGGERED_SHOW_SECONDS = 0.5;

}  // namespace

TileViewUtils::TileViewUtils(std::shared_ptr<GameModel> gameModel, const TileViews& tileViews,
                             const PieceViews& pieceViews, int playAreaRows, int playAreaCols)
    : gameModel_(std::move(gameModel)),
      tileViews_(tileViews),
      pieceViews_(pieceViews),
      playAreaRows_(playAreaRows),
      playAreaCols_(playAreaCols) {}

void TileViewUtils::init() {
  Object::init();
  engine::GraphicsDevice::instance().contextLost.add(this, &TileViewUtils::onContextLost);
}

void TileViewUtils::destroy() {
  // The loops run over copies, which stay valid even if a view leaves the lists while it is
  // destroyed.
  const TileViews tileViews = tileViews_;
  for (const auto& tileView : tileViews) tileView->destroy();
  const PieceViews pieceViews = pieceViews_;
  for (const auto& pieceView : pieceViews) pieceView->destroy();
  markDestroyed();
}

double TileViewUtils::playAreaWidth() const { return playAreaCols_ * CELL_SIDE; }

double TileViewUtils::playAreaHeight() const { return playAreaRows_ * CELL_SIDE; }

engine::Point TileViewUtils::getPosFromCoords(const Coords& coords) {
  return {coords.col * CELL_SIDE, coords.row * CELL_SIDE};
}

Coords TileViewUtils::getCoordsFromPos(double x, double y, bool allowOutOfBounds,
                                       bool returnClosestInBounds) const {
  const engine::Rect playArea = {0, 0, playAreaWidth(), playAreaHeight()};
  // Clamping takes precedence over `allowOutOfBounds`. Without either flag, a point outside gives
  // `OUT_OF_PLAY`.
  if (returnClosestInBounds) {
    x = std::clamp(x, 0.0, playArea.width);
    y = std::clamp(y, 0.0, playArea.height);
  } else if (!allowOutOfBounds && !playArea.contains({x, y})) {
    return Coords::OUT_OF_PLAY;
  }
  // Rows come from y and columns from x. Flooring matters left of and above the play area: half a
  // cell outside gives -1, where a plain cast would give 0.
  return {static_cast<int>(std::floor(y / CELL_SIDE)), static_cast<int>(std::floor(x / CELL_SIDE))};
}

// Layouts

void TileViewUtils::updateAllPositionsFromModel() {
  for (const auto& pieceView : pieceViews_) pieceView->updatePositionFromModel();
}

void TileViewUtils::moveAllPiecesToStartingLayout() {
  // A piece takes its start from its leader group; whatever the group has no record of stays as it
  // is. The models are all placed before the first view is updated.
  for (const auto& pieceView : pieceViews_) {
    PieceModel& piece = pieceView->model();
    const TileGroup& leader = *piece.leaderGroup();
    if (leader.startingCoords()) piece.setPieceCoords(*leader.startingCoords());
    if (leader.startingModification()) {
      // A clone, so that later changes to the piece leave the recorded start alone.
      piece.modification() = leader.startingModification()->clone();
    }
  }
  for (const auto& pieceView : pieceViews_) {
    pieceView->updatePositionFromModel();
    pieceView->updateModifiersFromModel();
  }
}

void TileViewUtils::moveAndModifyAllPiecesToAnswerLayout() {
  // Goes by group rather than by piece, since each group has its own answer place. Groups without
  // one stay where they are.
  for (const auto& group : gameModel_->tileGroups()) {
    if (group->answerCoords()) group->setTileGroupCoords(*group->answerCoords());
  }
  undoPieceModifications();
  updateAllPositionsFromModel();
}

// Gives the cell for the top left corner of the centred pieces, or, relative to the current place,
// the way to it. In an area 20 cells wide, pieces 4 wide that begin at column 5 give 8, or 3 when
// relative. A width of 5 leaves 7.5, which becomes 7.
Coords TileViewUtils::getOffsetForCenteringPieces(bool relativeToCurrent) const {
  const engine::Rect pieces = getPieceViewsBoundingBox();
  double x = (playAreaWidth() - pieces.width) / 2, y = (playAreaHeight() - pieces.height) / 2;
  if (relativeToCurrent) {
    x -= pieces.x;
    y -= pieces.y;
  }
  // Outside positions are allowed because a relative offset is negative when the pieces lie too
  // far right or down.
  return getCoordsFromPos(x, y, true);
}

void TileViewUtils::moveAllTileGroupsToCenterLayout() {
  const Coords offset = getOffsetForCenteringPieces();
  for (const auto& group : gameModel_->tileGroups()) {
    // These were left out of the bounding box too, and an offset would turn their coordinates into
    // some other place.
    if (group->piece()->isOutOfPlay()) continue;
    group->setTileGroupCoords(group->coords().plus(offset));
  }
  updateAllPositionsFromModel();
}

void TileViewUtils::restoreLayout(const LayoutSnapShot& layoutSnapShot) {
  layoutSnapShot.restoreCoords();
  updateAllPositionsFromModel();
  for (const auto& pieceView : pieceViews_) pieceView->updateModifiersFromModel();
}

void TileViewUtils::undoPieceModifications(bool animate) {
  for (const auto& pieceView : pieceViews_) pieceView->undoPieceModifications(animate);
}

// Bounds

engine::Rect TileViewUtils::getPieceViewsBoundingBox() const {
  // An empty rectangle means that no piece has counted yet. If it stays so, the caller gets a
  // small area at the middle of the play area instead.
  engine::Rect all;
  for (const auto& pieceView : pieceViews_) {
    if (pieceView->model().isOutOfPlay() || pieceView->tileViews().empty()) continue;
    const engine::Rect area = pieceView->getBoundsRelativeToStage();
    all = all.isEmpty() ? area : all.unitedWith(area);
  }
  return all.isEmpty() ? engine::Rect{playAreaWidth() / 2, playAreaHeight() / 2, 10, 10} : all;
}

engine::Rect TileViewUtils::cellRectOf(const TileView& tileView) {
  const Coords cell = tileView.tileModel().getStageRelativeCoords();
  // A tile out of play has no cell. The methods that go through all tiles with this therefore need
  // every tile to be on the board.
  if (cell.isOutOfPlay()) throw engine::Error("CANT EVALUATE TILE POS IF DRAGGING");
  const engine::Point position = getPosFromCoords(cell);
  return {position.x, position.y, CELL_SIDE, CELL_SIDE};
}

engine::Point TileViewUtils::getCenterOfAllTileViews() const {
  engine::Point sum;
  for (const auto& tileView : tileViews_) sum = sum + cellRectOf(*tileView).centre();
  return sum * (1.0 / static_cast<double>(tileViews_.size()));
}

// Gives two points for each side of the bounding box, the ends of the stretch that tiles cover
// there. For an L of cells (row 0, column 0), (1, 0) and (1, 1), the left side runs from 0 to 2,
// the right from 1 to 2, the top from 0 to 1 and the bottom from 0 to 2. The points are ordered by
// side, not around the outline, and corners may come twice.
std::vector<engine::Point> TileViewUtils::getTilesBoundingPollygon() const {
  const engine::Rect all = getPieceViewsBoundingBox();
  struct Reach {
    // Starts inside out, so the first tile added sets both ends.
    double from = INFINITY;
    double to = -INFINITY;
    void add(double low, double high) {
      from = std::min(from, low);
      to = std::max(to, high);
    }
  };
  Reach left, right, top, bottom;  // how far tiles lie along each side
  for (const auto& tileView : tileViews_) {
    const engine::Rect cell = cellRectOf(*tileView);
    if (cell.left() == all.left()) left.add(cell.top(), cell.bottom());
    if (cell.right() == all.right()) right.add(cell.top(), cell.bottom());
    if (cell.top() == all.top()) top.add(cell.left(), cell.right());
    if (cell.bottom() == all.bottom()) bottom.add(cell.left(), cell.right());
  }
  return {{all.left(), left.from},     {all.left(), left.to},    {all.right(), right.from},
          {all.right(), right.to},     {top.from, all.top()},    {top.to, all.top()},
          {bottom.from, all.bottom()}, {bottom.to, all.bottom()}};
}

// Showing

void TileViewUtils::staggerShowPiecesForGameStart(const GameMode& gameMode, double delay) {
  PieceViews shown = pieceViews_;
  // With drip feeding, pieces still out of play are neither hidden nor scheduled here.
  if (gameMode.dripFeeding) {
    std::erase_if(shown, [](const auto& pieceView) { return pieceView->model().isOutOfPlay(); });
  }
  staggerShowPieces(shown, gameMode, delay);
}

void TileViewUtils::staggerShowPieces(const PieceViews& pieceViews, const GameMode& gameMode,
                                      double delay) {
  // The pieces share a fixed time, however many there are: 10 pieces and a delay of 0.5 appear
  // from 0.5 to 0.95 seconds, 0.05 apart. For an empty list the loop does not run and the step is
  // not used.
  const double step = STAGGERED_SHOW_SECONDS / static_cast<double>(pieceViews.size());
  for (const auto& pieceView : pieceViews) {
    if (!pieceView) throw engine::Error("NO PIECE VIEW??");
    pieceView->hide();
    // The view and the mode are captured by value, as the references may be gone when the call
    // comes.
    engine::delay(delay, this, [this, pieceView, gameMode] { showPiece(*pieceView, gameMode); });
    delay += step;
  }
}

void TileViewUtils::showPiece(PieceView& pieceView, const GameMode& gameMode) {
  // The delayed call keeps the view object alive, but not from being destroyed in the meantime.
  if (pieceView.isDestroyed()) return;
  pieceView.show();
  pieceView.flashWhite();
  if (gameMode.blind) pieceView.fadeOffForGameStart();
  if (gameMode.rotation) pieceView.rotateForGameStart();
  if (gameMode.mirroring) pieceView.flipForGameStart();
}

void TileViewUtils::hideAllPieces() {
  for (const auto& pieceView : pieceViews_) pieceView->hide();
}

void TileViewUtils::showAllPieces() {
  for (const auto& pieceView : pieceViews_) pieceView->show();
}

void TileViewUtils::flattenAllPieceViews(double delay, bool includeBorders, double step) {
  for (const auto& pieceView : pieceViews_) {
    // The delay grows from piece to piece, which spreads the work; a step of 0 gives them all the
    // same delay.
    pieceView->flatten(delay, includeBorders);
    delay += step;
  }
}

void TileViewUtils::onContextLost() {
  // Flattened pictures go with the graphics context, so the layers themselves are shown again
  // first and flattened anew after three seconds.
  for (const auto& pieceView : pieceViews_) pieceView->reshowFlattenedLayers();
  flattenAllPieceViews(3, true);
}

void TileViewUtils::updateAllTileBorders(bool considerPieces, bool removeBordersFirst) {
  updateTileBorders(tileViews_, considerPieces, removeBordersFirst);
}

void TileViewUtils::updateTileBorders(const TileViews& tileViews, bool considerPieces,
                                      bool removeBordersFirst) {
  for (const auto& tileView : tileViews) {
    tileView->updateBorders(considerPieces, removeBordersFirst);
  }
}

void TileViewUtils::revealEdges(bool useEffects) {
  // Raised before each use: the first piece with effects follows after 0.6 seconds, the next after
  // 0.9. Pieces revealed at once take no turn.
  double delay = 0.3;
  for (const auto& pieceView : pieceViews_) {
    if (!pieceView->isEdge()) continue;
    // The piece may have joined others by then: its tiles stay the same.
    const Tiles tiles = pieceView->model().getTileModels();
    if (!useEffects || pieceView->model().isOutOfPlay()) {
      revealEdgesOf(tiles, false);
    } else {
      delay += 0.3;
      engine::delay(delay, this, [this, tiles] { revealEdgesOf(tiles, true); });
    }
  }
}

void TileViewUtils::revealEdgesOf(const Tiles& tiles, bool useEffects) {
  // Once for the whole piece, not for each tile.
  if (useEffects) Sounds::playSound(Sounds::SHOW_HINT_2, Sounds::SHOW_EDGES_VOL);
  for (const auto& tileView : getTileViewsFromTileModels(tiles)) {
    tileView->showJigsawEdges();
    if (useEffects) tileView->flashWhite();
  }
  // Looked up afresh from a tile, since the piece may have changed since the call was scheduled.
  // `tiles` must not be empty. Flattening comes last, so that it takes in the edges just shown.
  const PieceModel* piece = tiles.front()->piece();
  if (const auto pieceView = piece ? PieceView::of(*piece) : nullptr) pieceView->flatten(0, true);
}

// Touch areas

void TileViewUtils::setSmallHitAreas(bool smallHitAreas) {
  if (smallHitAreas == smallHitAreas_) return;
  smallHitAreas_ = smallHitAreas;
  updateAllHitAreas();
}

void TileViewUtils::updateAllHitAreas() {
  for (const auto& pieceView : pieceViews_) updateHitAreasForPiece(*pieceView);
}

// Unless areas are small, they depend on the neighbours at this moment and need updating when
// tiles nearby move.
void TileViewUtils::updateHitAreasForPiece(const PieceView& pieceView) {
  for (const auto& tileView : pieceView.tileViews()) {
    if (smallHitAreas_)
      tileView->updateHitAreasToSmall();
    else
      tileView->updateHitAreas(directionsToNeighbours(tileView->tileModel()));
  }
}

std::vector<Coords> TileViewUtils::directionsToNeighbours(const TileModel& tile) const {
  const Coords cell = tile.getStageRelativeCoords();
  std::vector<Coords> directions;
  for (const Coords& direction : Coords::SIDES_AND_CORNERS) {
    if (!gameModel_->hasTileAt(cell.plus(direction))) continue;
    // The neighbour is sought along the board's direction, but what is passed on is that direction
    // after the piece's own modification. Tiles of the same piece count as neighbours too.
    directions.push_back(tile.piece()->getModifiedDirectionalCoords(direction));
  }
  return directions;
}

// Counting

int TileViewUtils::getNumTileGroupsInPlay() const {
  std::size_t count = 0;
  for (const auto& pieceView : pieceViews_) {
    if (!pieceView->model().isOutOfPlay()) count += pieceView->model().tileGroups().size();
  }
  return static_cast<int>(count);
}

int TileViewUtils::getNumPiecesInPlay() const {
  return static_cast<int>(
      std::count_if(pieceViews_.begin(), pieceViews_.end(),
                    [](const auto& pieceView) { return !pieceView->model().isOutOfPlay(); }));
}

// Keeps the order of the tiles, with one entry for each.
TileViews TileViewUtils::getTileViewsFromTileModels(const Tiles& tileModels) {
  TileViews tileViews;
  for (const auto& tile : tileModels) tileViews.push_back(TileView::of(*tile));
  return tileViews;
}

TileViews TileViewUtils::getTileViewsFromPieces(const Pieces& pieces) {
  TileViews tileViews;
  for (const auto& piece : pieces) {
    const TileViews ofPiece = getTileViewsFromTileModels(piece->getTileModels());
    tileViews.insert(tileViews.end(), ofPiece.begin(), ofPiece.end());
  }
  return tileViews;
}

}  // namespace tarso

#pragma once

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Object.h"
#include "engine/geometry/Rect.h"
#include "game/models/GameModel.h"
#include "game/views/PieceView.h"
#include "gamemodes/GameMode.h"

namespace tarso {

class LayoutSnapShot;

/// What is done to all views of a board at once: layouts, bounds, showing and hiding, touch areas.
///
/// It works on the lists of views of the screen that owns them and it, and sees every change there.
class TileViewUtils : public engine::Object {
 public:
  TileViewUtils(std::shared_ptr<GameModel> gameModel, const TileViews& tileViews,
                const PieceViews& pieceViews, int playAreaRows, int playAreaCols);

  // Between board points and cells.

  static engine::Point getPosFromCoords(const Coords& coords);
  /// Points outside the play area give OUT_OF_PLAY, or with `allowOutOfBounds` the cell there, or
  /// with `returnClosestInBounds` the closest one. A point on or beyond the right or lower edge
  /// then gives a cell one past the last.
  Coords getCoordsFromPos(double x, double y, bool allowOutOfBounds = false,
                          bool returnClosestInBounds = false) const;

  // Layouts. The model's map is left as it was.

  void moveAllPiecesToStartingLayout();
  void moveAndModifyAllPiecesToAnswerLayout();
  /// Views must stand where their pieces do, here and in the next one.
  Coords getOffsetForCenteringPieces(bool relativeToCurrent = true) const;
  void moveAllTileGroupsToCenterLayout();
  void restoreLayout(const LayoutSnapShot& layoutSnapShot);
  void undoPieceModifications(bool animate = false);

  // Bounds, in board points.

  /// Of the pieces in play as they are drawn; a small box in the middle when there are none.
  engine::Rect getPieceViewsBoundingBox() const;
  // For the end of a puzzle. These throw while a tile is off the board.
  engine::Point getCenterOfAllTileViews() const;
  /// The outermost corners: two on each side.
  std::vector<engine::Point> getTilesBoundingPollygon() const;

  // Showing.

  /// One after another within half a second, those in play.
  void staggerShowPiecesForGameStart(const GameMode& gameMode = {}, double delay = 0.5);
  void staggerShowPieces(const PieceViews& pieceViews, const GameMode& gameMode, double delay);
  /// With a flash, and swinging or turning over where the mode turns or mirrors pieces.
  void showPiece(PieceView& pieceView, const GameMode& gameMode);
  // A staggered show goes on.
  void hideAllPieces();
  void showAllPieces();

  /// Each `step` seconds after the one before.
  void flattenAllPieceViews(double delay = 0, bool includeBorders = true, double step = 0);

  /// See TileView::updateBorders().
  void updateAllTileBorders(bool considerPieces = true, bool removeBordersFirst = false);
  static void updateTileBorders(const TileViews& tileViews, bool considerPieces = true,
                                bool removeBordersFirst = false);

  /// Outlines the jigsaw pieces on the edge of the picture, with effects one after another.
  void revealEdges(bool useEffects);

  // Touch areas. Large ones reach into the free cells around a tile. Where areas of two pieces
  // meet, that of the piece dropped last counts.

  void setSmallHitAreas(bool smallHitAreas);
  void updateAllHitAreas();
  void updateHitAreasForPiece(const PieceView& pieceView);

  // Counting.

  int getNumTileGroupsInPlay() const;
  int getNumPiecesInPlay() const;

  static TileViews getTileViewsFromTileModels(const Tiles& tileModels);
  static TileViews getTileViewsFromPieces(const Pieces& pieces);

  /// Ends all tile and piece views, and what is still to be shown.
  void destroy();

 protected:
  void init() override;

 private:
  double playAreaWidth() const;
  double playAreaHeight() const;
  void updateAllPositionsFromModel();
  static engine::Rect cellRectOf(const TileView& tileView);
  /// In the frame of the tile's piece.
  std::vector<Coords> directionsToNeighbours(const TileModel& tile) const;
  void revealEdgesOf(const Tiles& tiles, bool useEffects);
  void onContextLost();

  const std::shared_ptr<GameModel> gameModel_;
  const TileViews& tileViews_;
  const PieceViews& pieceViews_;
  const int playAreaRows_;
  const int playAreaCols_;
  bool smallHitAreas_ = false;
};

}  // namespace tarso

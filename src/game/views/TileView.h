#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Object.h"
#include "engine/display/Image.h"
#include "engine/display/Sprite.h"
#include "engine/geometry/Rect.h"
#include "game/builders/TileLook.h"
#include "game/models/BoardViews.h"
#include "game/models/TileModel.h"
#include "game/views/TilePicture.h"
#include "game/views/TileShadow.h"
#include "game/views/TileTouchArea.h"

namespace tarso {

class PieceView;
class TileGraphicsLayers;

/// One tile of the board, drawn in four parts (the tile, the lights over it, its shadow and its
/// touch area) that lie in the layers of its piece and move together.
///
/// Sizes are points of the board; a tile's origin is the top left corner of its cell within its
/// piece. The screen that shows the board owns its tile views.
class TileView : public engine::Object, public BoardTileView {
 public:
  // Between a tile and the edge of its cell.
  static constexpr double PAD_FROM_GRID_NORMAL = 1;
  static constexpr double PAD_FROM_GRID_EDITOR = 2;
  /// How far a held piece is lifted.
  static constexpr double OFFSET_WHIST_DRAGGING = 2;

  TileView(std::shared_ptr<TileModel> tileModel, const TileLook& look);

  /// Null while the tile has none.
  static std::shared_ptr<TileView> of(const TileModel& tile);

  TileModel& tileModel() const { return *tileModel_; }

  /// The piece that holds the tile, or null.
  PieceView* pieceView() const { return pieceView_; }
  void setPieceView(PieceView* pieceView) { pieceView_ = pieceView; }

  /// "TileView_" and a number that no other tile of this run has. The touch area bears it as its
  /// name, so that a touch leads to the tile.
  const std::string& tileId() const { return tileId_; }

  double x() const { return content_->x(); }
  double y() const { return content_->y(); }
  virtual void moveTileView(double x, double y);

  /// Its own square from (0, 0) to (32, 32) is the cell, wherever that shows.
  engine::Sprite& content() const { return *content_; }

  /// Into the layers of a piece, as far as it has them.
  virtual void addToParentLayers(const TileGraphicsLayers& destParentLayers);
  /// Ends nothing.
  virtual void removeFromParentLayers();

  /// Closes the gaps to the neighbours of the same piece, or of the same group alone. Gaps once
  /// closed stay so unless all are opened first.
  virtual void updateBorders(bool considerPieces = true, bool removeBordersFirst = false);

  /// Reaches around the cell, or only into the free cells there: see TileTouchArea.
  void updateHitAreas(std::span<const Coords> neighbours = {}) {
    touchArea_->reachBetween(neighbours);
  }
  void updateHitAreasToSmall() { touchArea_->shrinkToCell(); }

  // Lights.

  /// Turns to white light, which fades. The slivers reach over the gaps to the right and below.
  void flashWhite(bool includeRightSliver = true, bool includeBottomSliver = true);
  void hiLightAsHint(bool soft = false, bool flash = true);
  void hiLightAsHerring(bool soft = false);
  virtual void unHiLightAsHint();
  /// On the tiles of a false solution, and of the answer that it imitates.
  void halfHiLight();

  bool selected() const { return selected_; }
  /// Jigsaw tiles get an outline, of their own or of the piece, that tells what can be done with it
  /// (SelectionTypes).
  void setViewSelected(bool selected = true, bool individual = true,
                       std::string_view selectionType = {});

  /// Of the letter.
  void ranomiseContentRotation();
  void straightenContentRotation();

  /// On the tiles at the picture's edge. Others have none.
  virtual void showJigsawEdges() {}

  void destroy() override;

 protected:
  void init() override;

  virtual void drawContent();
  /// A bright square below the letter, that far inside the cell.
  virtual void hilight(double inset, double alpha);
  virtual double getFlashAlpha() const { return 1; }
  virtual double getFlashTime() const { return 1; }
  /// As selected() says.
  virtual void showSelected(bool individual, std::string_view selectionType);

  double padFromGrid() const { return padFromGrid_; }
  const TileSurface& surface() const { return surface_; }

  // What closes the gaps, made with the content; null where there is nothing to show.
  std::shared_ptr<engine::Image> borderRightInner_;
  std::shared_ptr<engine::Sprite> borderBottomInner_;
  std::shared_ptr<engine::Image> borderBottomRightInner_;

 private:
  std::array<engine::Sprite*, 4> parts() const;
  void buildWhiteHilight();
  void showWhiteHilight(bool rightSliver, bool bottomSliver, double alpha, double seconds);
  void fade(const std::shared_ptr<engine::DisplayObject>& light, double alpha, double seconds);
  void placeLetter();

  const std::shared_ptr<TileModel> tileModel_;
  const TileLook look_;
  const double padFromGrid_;
  const std::string tileId_;
  PieceView* pieceView_ = nullptr;
  bool selected_ = false;

  // The four parts.
  std::shared_ptr<engine::Sprite> content_;
  std::shared_ptr<engine::Sprite> gloss_;
  std::shared_ptr<TileShadow> shadow_;
  std::shared_ptr<engine::Sprite> hitArea_;

  std::shared_ptr<engine::Sprite> borderHolder_;
  std::shared_ptr<engine::Sprite> hintHolder_;
  std::shared_ptr<engine::Image> letter_;  // null where the tile shows something else
  std::shared_ptr<engine::Image> glowSquare_;
  std::shared_ptr<TileTouchArea> touchArea_;

  TileSurface surface_;

  // Lights, made when they are first needed.
  std::shared_ptr<engine::Sprite> whiteHilight_;
  std::shared_ptr<engine::Image> whiteSliverRight_;
  std::shared_ptr<engine::Image> whiteSliverBottom_;
  std::shared_ptr<engine::Image> whiteCorner_;
  std::shared_ptr<engine::Image> herringBox_;
};

using TileViews = std::vector<std::shared_ptr<TileView>>;

}  // namespace tarso

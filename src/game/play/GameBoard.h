#pragma once

#include <memory>

#include "game/TileViewUtils.h"
#include "game/builders/PuzzleBuilder.h"

namespace engine {
struct Touch;
}

namespace tarso {

/// The board of one puzzle as it is shown: its model, the builder that may change it, and a view
/// for each tile and piece, made and ended as the model and the builder tell.
class GameBoard : public engine::Object {
 public:
  /// The layers take the pieces at rest, and those in hand.
  GameBoard(std::shared_ptr<GameInitData> launch, std::shared_ptr<GameModel> model,
            std::shared_ptr<TileGraphicsLayers> layers,
            std::shared_ptr<TileGraphicsLayers> draggingLayers);

  int rows() const;
  int cols() const;

  GameModel& model() const { return *model_; }
  TileViewUtils& utils() const { return *utils_; }
  const TileViews& tileViews() const { return tileViews_; }  ///< in the order of their making
  const PieceViews& pieceViews() const { return pieceViews_; }

  /// The kind that suits the puzzle.
  std::shared_ptr<PuzzleBuilder> makeBuilder() const;
  /// Needed before tiles are shown.
  void setBuilder(std::shared_ptr<PuzzleBuilder> builder);
  PuzzleBuilder& builder() const { return *builder_; }

  /// Gives every piece the views of its tiles, and puts all pieces where they belong.
  void createTileViews();

  /// Null when the touch began on nothing that belongs to a tile.
  std::shared_ptr<TileView> findTouchedTile(const engine::Touch& touch) const;

  /// One piece in place of several, with their tile views. Borders are drawn afresh on these tiles;
  /// without any, on the whole piece.
  std::shared_ptr<PieceView> joinPieces(const Pieces& pieces, const Tiles& borderTiles = {});

  /// Ends all views and the model.
  void destroy();

 protected:
  void init() override;

 private:
  std::shared_ptr<engine::Texture> jigsawPicture() const;  // null for words
  void createTileView(const std::shared_ptr<TileModel>& tile, const TileLook& look);
  void onPieceCreated(PieceModel* piece);
  void onPieceDestroyed(PieceModel* piece);
  void onTileCreated(TileModel* tile);
  void onTileRemoved(TileModel* tile);

  const std::shared_ptr<GameInitData> launch_;
  const std::shared_ptr<GameModel> model_;
  const std::shared_ptr<TileGraphicsLayers> layers_;
  const std::shared_ptr<TileGraphicsLayers> draggingLayers_;
  std::shared_ptr<PuzzleBuilder> builder_;
  std::shared_ptr<TileViewUtils> utils_;
  TileViews tileViews_;
  PieceViews pieceViews_;
};

}  // namespace tarso

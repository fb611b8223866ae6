#pragma once

#include <memory>
#include <string_view>

#include "game/views/PieceView.h"
#include "gamemodes/GameMode.h"

namespace tarso {

/// Which views a kind of puzzle has, in which mode of play.
struct ViewFactory {
  /// For the board and for the pieces in hand; its layers are still to be added.
  static std::shared_ptr<TileGraphicsLayers> createGraphicsLayers(std::string_view gameType,
                                                                  const GameMode& gameMode);

  static std::shared_ptr<PieceView> createPieceView(
      std::string_view gameType, const GameMode& gameMode, std::shared_ptr<PieceModel> pieceModel,
      std::shared_ptr<TileGraphicsLayers> stageGraphicsLayers,
      std::shared_ptr<TileGraphicsLayers> draggingGraphicsLayers);

  /// The look comes from the puzzle's builder. `picture` is that of the whole jigsaw, if any.
  static std::shared_ptr<TileView> createTileView(
      std::shared_ptr<TileModel> tileModel, const TileLook& look,
      const std::shared_ptr<engine::Texture>& picture = nullptr);
};

}  // namespace tarso

/*
 * Chooses the classes of layers, pieces and tiles for a game. Layers and pieces go by the game
 * type first, so the mode counts for jigsaws alone, while tiles go by whether there is a picture
 * to show.
 */
#include "game/views/ViewFactory.h"

#include <type_traits>

#include "game/GameTypes.h"
#include "game/views/PieceViewJigsawBlind.h"
#include "game/views/PieceViewWord.h"
#include "game/views/TileGraphicsLayersJigsawBlind.h"
#include "game/views/TileGraphicsLayersJigsawGolden.h"
#include "game/views/TileGraphicsLayersWord.h"
#include "game/views/TileViewJigsaw.h"

namespace tarso {

std::shared_ptr<TileGraphicsLayers> ViewFactory::createGraphicsLayers(std::string_view gameType,
                                                                      const GameMode& gameMode) {
  if (gameType != GameTypes::JIGSAW) return engine::make<TileGraphicsLayersWord>();
  // Golden is asked before blind and wins if both are set. createPieceView() does not ask for
  // golden, so such a game gets the blind piece, and a golden one that is not blind the plain
  // jigsaw piece.
  if (gameMode.golden) return engine::make<TileGraphicsLayersJigsawGolden>();
  if (gameMode.blind) return engine::make<TileGraphicsLayersJigsawBlind>();
  return engine::make<TileGraphicsLayersJigsaw>();
}

std::shared_ptr<PieceView> ViewFactory::createPieceView(
    std::string_view gameType, const GameMode& gameMode, std::shared_ptr<PieceModel> pieceModel,
    std::shared_ptr<TileGraphicsLayers> stageGraphicsLayers,
    std::shared_ptr<TileGraphicsLayers> draggingGraphicsLayers) {
  // The empty argument only carries the class to build. The models and layers are moved out, so
  // this may run just once in a call.
  const auto create = [&]<class View>(std::type_identity<View>) -> std::shared_ptr<PieceView> {
    return engine::make<View>(std::move(pieceModel), std::move(stageGraphicsLayers),
                              std::move(draggingGraphicsLayers));
  };
  if (gameType != GameTypes::JIGSAW) return create(std::type_identity<PieceViewWord>());
  if (gameMode.blind) return create(std::type_identity<PieceViewJigsawBlind>());
  return create(std::type_identity<PieceViewJigsaw>());
}

std::shared_ptr<TileView> ViewFactory::createTileView(
    std::shared_ptr<TileModel> tileModel, const TileLook& look,
    const std::shared_ptr<engine::Texture>& picture) {
  // Without a square or a texture the tile shows its letter, even in a jigsaw.
  if (!look.picture || !picture) return engine::make<TileView>(std::move(tileModel), look);
  return engine::make<TileViewJigsaw>(std::move(tileModel), look, picture);
}

}  // namespace tarso

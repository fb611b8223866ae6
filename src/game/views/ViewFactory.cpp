#include "game/views/ViewFactory.h"

#include "game/GameTypes.h"
#include "game/views/PieceViewWord.h"
#include "game/views/TileGraphicsLayersJigsawBlind.h"
#include "game/views/TileGraphicsLayersJigsawGolden.h"
#include "game/views/TileGraphicsLayersWord.h"

namespace tarso {

std::shared_ptr<TileGraphicsLayers> ViewFactory::createGraphicsLayers(std::string_view gameType,
                                                                      const GameMode& gameMode) {
  if (gameType != GameTypes::JIGSAW) return engine::make<TileGraphicsLayersWord>();
  if (gameMode.golden) return engine::make<TileGraphicsLayersJigsawGolden>();
  if (gameMode.blind) return engine::make<TileGraphicsLayersJigsawBlind>();
  return engine::make<TileGraphicsLayersJigsaw>();
}

std::shared_ptr<PieceView> ViewFactory::createPieceView(
    std::string_view, const GameMode&, std::shared_ptr<PieceModel> pieceModel,
    std::shared_ptr<TileGraphicsLayers> stageGraphicsLayers,
    std::shared_ptr<TileGraphicsLayers> draggingGraphicsLayers) {
  return engine::make<PieceViewWord>(std::move(pieceModel), std::move(stageGraphicsLayers),
                                     std::move(draggingGraphicsLayers));
}

std::shared_ptr<TileView> ViewFactory::createTileView(std::shared_ptr<TileModel> tileModel,
                                                      const TileLook& look,
                                                      const std::shared_ptr<engine::Texture>&) {
  return engine::make<TileView>(std::move(tileModel), look);
}

}  // namespace tarso

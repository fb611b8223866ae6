/*
 * Builds a puzzle's model and its views on a real stage and keeps the two in step. init() listens
 * to the model's piece signals, fills the model, and then gives each group its tile views at the
 * place of its answer. When pieces are joined later, the same signals end the old piece views and
 * make new ones, which take over the tile views that exist. colourAt() reads back what all this
 * draws.
 */
#include "tests/game/views/ShownBoard.h"

#include <cmath>

#include "engine/display/RenderTexture.h"
#include "game/GameTypes.h"
#include "game/models/GameModelJigsaw.h"
#include "game/models/GameModelWord.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {

void ShownBoard::init() {
  Object::init();
  stage->setStageSize(640, 640);
  stage->setViewport({0, 0, 640, 640});
  boardLayers = ViewFactory::createGraphicsLayers(gameType(), mode);
  boardLayers->addStageLayers(*stage);
  // A stack of its own for what is held. It is added after the board's layers and so lies above
  // them.
  handLayers = ViewFactory::createGraphicsLayers(gameType(), mode);
  handLayers->addDraggingLayers(*stage);
  if (picture)
    model = engine::make<GameModelJigsaw>(20, 20);
  else
    model = engine::make<GameModelWord>(20, 20);
  // Connected before initialiseTileGroups(), because the loop below expects each piece to have its
  // view already.
  model->tileGroupManager().pieceCreated.add(this, &ShownBoard::onPieceCreated);
  model->tileGroupManager().pieceDestroyed.add(this, &ShownBoard::onPieceDestroyed);
  model->initialiseTileGroups(drawPuzzle(letters, groups));
  for (const auto& group : model->tileGroups()) {
    group->setTileGroupCoords(*group->answerCoords());
    TileViews views;
    for (const auto& tile : group->tileModels()) {
      views.push_back(ViewFactory::createTileView(tile, lookOf(*tile), picture));
    }
    tileViews.insert(tileViews.end(), views.begin(), views.end());
    const auto piece = PieceView::of(*group->piece());
    piece->addTileViews(views);
    piece->updatePositionFromModel();
  }
  // Done when all tiles have their views and places, since a border depends on the neighbours.
  for (const auto& tile : tileViews) tile->updateBorders();
}

std::string_view ShownBoard::gameType() const {
  return picture ? GameTypes::JIGSAW : GameTypes::WORD;
}

TileLook ShownBoard::lookOf(const TileModel& tile) const {
  if (!picture) return {};
  // Answers begin at cell (2, 2) but the picture at its own corner. The tile in row 3, column 5
  // shows the square that begins at (96, 32).
  const Coords place = tile.getAnswerCoords()->minus({2, 2});
  return {.picture = PictureSquare{place.col * 32.0, place.row * 32.0, 32}, .isBlind = mode.blind};
}

void ShownBoard::onPieceCreated(PieceModel* piece) {
  const auto view =
      ViewFactory::createPieceView(gameType(), mode, engine::share(piece), boardLayers, handLayers);
  // While init() fills the model no tile has a view yet, so nothing is added here. After a join
  // the tiles bring theirs along.
  for (const auto& tile : piece->getTileModels()) {
    if (const auto tileView = TileView::of(*tile)) view->addTileViews({tileView});
  }
  view->updateModifiersFromModel();
  view->updatePositionFromModel();
  pieceViews.push_back(view);
}

void ShownBoard::onPieceDestroyed(PieceModel* piece) {
  // This pointer holds the view until it is out of the list as well.
  const auto view = PieceView::of(*piece);
  view->destroy();
  std::erase(pieceViews, view);
}

void ShownBoard::join(const std::vector<std::size_t>& groups) {
  Pieces pieces;
  for (const std::size_t index : groups) pieces.push_back(engine::share(group(index).piece()));
  model->tileGroupManager().joinPieces(pieces);
  // Tiles that were apart may now be neighbours, so their borders are worked out anew.
  for (const auto& tile : tileViews) tile->updateBorders();
}

engine::Colour ShownBoard::colourAt(double x, double y) {
  engine::RenderTexture pixel(1, 1);
  // Moves the wanted point to the corner of a texture of one pixel. floor() picks the pixel that
  // holds the point: 10.7 reads pixel 10.
  pixel.draw(*stage, engine::Matrix::translation(-std::floor(x), -std::floor(y)));
  const std::uint32_t colour = pixel.read().flattenedOn(engine::WHITE).at(0, 0);
  // Swaps red and blue and drops the alpha: 0xFF00C080 becomes 0x80C000.
  return (colour & 0xFF) << 16 | (colour & 0xFF00) | (colour >> 16 & 0xFF);
}

}  // namespace tarso

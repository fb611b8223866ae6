/*
 * Keeps the lists of tile and piece views in step with the model and the builder by listening to
 * their signals. init() listens for pieces and setBuilder() for tiles, so pieces can get their
 * views first and have them filled by createTileViews() once the puzzle is generated. Joining
 * takes the same path: the model makes the new piece, and the board then looks up the view that
 * onPieceCreated() made for it.
 */
#include "game/play/GameBoard.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/display/Touch.h"
#include "game/GameInitData.h"
#include "game/builders/PuzzleBuilderJigsaw.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/views/ViewFactory.h"
#include "resources/PuzzleImages.h"

namespace tarso {
namespace {

/// How far above the touched picture the part lies that bears the tile's name.
constexpr std::size_t MOST_STEPS_TO_TILE = 6;

// Measured by the columns of the answer: a jigsaw 10 columns wide is flattened, one of 9 isn't.
constexpr int SMALLEST_FLATTENED_JIGSAW = 10;  // in tiles a side

}  // namespace

GameBoard::GameBoard(std::shared_ptr<GameInitData> launch, std::shared_ptr<GameModel> model,
                     std::shared_ptr<TileGraphicsLayers> layers,
                     std::shared_ptr<TileGraphicsLayers> draggingLayers)
    : launch_(std::move(launch)),
      model_(std::move(model)),
      layers_(std::move(layers)),
      draggingLayers_(std::move(draggingLayers)) {}

void GameBoard::init() {
  Object::init();
  utils_ = engine::make<TileViewUtils>(model_, tileViews_, pieceViews_, launch_->playAreaRows,
                                       launch_->playAreaCols);
  model_->tileGroupManager().pieceCreated.add(this, &GameBoard::onPieceCreated);
  model_->tileGroupManager().pieceDestroyed.add(this, &GameBoard::onPieceDestroyed);
}

int GameBoard::rows() const { return launch_->playAreaRows; }

int GameBoard::cols() const { return launch_->playAreaCols; }

// Needs init() to have run, since the utils are made there.
void GameBoard::destroy() {
  utils_->destroy();
  model_->destroy();
  tileViews_.clear();
  pieceViews_.clear();
  markDestroyed();
}

std::shared_ptr<PuzzleBuilder> GameBoard::makeBuilder() const {
  const auto jigsaw = std::dynamic_pointer_cast<GameModelJigsaw>(model_);
  // The type of the model decides, and whatever isn't a jigsaw gets the builder for words.
  if (!jigsaw) return engine::make<PuzzleBuilderWord>(model_, launch_);
  std::optional<PictureSize> picture;
  // Without a loaded picture the builder gets an empty size.
  if (const auto texture = jigsawPicture()) picture = {texture->width(), texture->height()};
  return engine::make<PuzzleBuilderJigsaw>(jigsaw, launch_, launch_->activeGameMode, picture);
}

std::shared_ptr<engine::Texture> GameBoard::jigsawPicture() const {
  return launch_->puzzleImages ? launch_->puzzleImages->getJigsawTexture() : nullptr;
}

void GameBoard::setBuilder(std::shared_ptr<PuzzleBuilder> builder) {
  builder_ = std::move(builder);
  builder_->individualTileCreated.add(this, &GameBoard::onTileCreated);
  builder_->tileRemoved.add(this, &GameBoard::onTileRemoved);
  builder_->puzzleGenerated.add(this, [this] {
    // The borders come second, since they are drawn on the views made here.
    createTileViews();
    utils_->updateAllTileBorders();
  });
}

// Tiles

void GameBoard::createTileView(const std::shared_ptr<TileModel>& tile, const TileLook& look) {
  tileViews_.push_back(ViewFactory::createTileView(tile, look, jigsawPicture()));
}

// Views are added to the list without a look at what it holds, so a second call for the same tiles
// would list them twice.
void GameBoard::createTileViews() {
  for (const auto& pieceView : pieceViews_) {
    const Tiles tiles = pieceView->model().getTileModels();
    for (const auto& tile : tiles) createTileView(tile, builder_->getTileLook(*tile));
    // Finds the views by their tiles, so the loop above must have made them already.
    pieceView->addTileViews(TileViewUtils::getTileViewsFromTileModels(tiles));
    pieceView->updatePositionFromModel();
    pieceView->updateModifiersFromModel();
  }
}

// The look depends on the cell where the tile lies. The view is only listed here; a piece made
// later from this tile takes it up in onPieceCreated().
void GameBoard::onTileCreated(TileModel* tile) {
  const Coords& cell = tile->stageCoordsWithoutModifiers();
  createTileView(engine::share(tile), builder_->getTileLookAtCoords(*tile, cell));
}

void GameBoard::onTileRemoved(TileModel* tile) {
  const auto view = TileView::of(*tile);
  // A tile that never got a view has nothing to take away.
  if (!view) return;
  view->removeFromParentLayers();
  std::erase(tileViews_, view);
}

std::shared_ptr<TileView> GameBoard::findTouchedTile(const engine::Touch& touch) const {
  // Of a path with 9 entries, 0 to 5 are looked at; a shorter path is searched to its end.
  const std::size_t steps = std::min(touch.path.size(), MOST_STEPS_TO_TILE);
  for (std::size_t i = 0; i < steps; ++i) {
    const std::string& name = touch.path[i]->name();
    if (!name.starts_with("TileView_")) continue;
    const auto found = std::find_if(tileViews_.begin(), tileViews_.end(),
                                    [&](const auto& view) { return view->tileId() == name; });
    // The first name of this kind settles it. When its view is no longer listed the answer is
    // null, and the search doesn't go further up.
    return found == tileViews_.end() ? nullptr : *found;
  }
  return nullptr;
}

// Pieces

/// A piece made from others finds the views of its tiles; a new one gets them later.
void GameBoard::onPieceCreated(PieceModel* piece) {
  const auto view = ViewFactory::createPieceView(model_->getGameType(), launch_->activeGameMode,
                                                 engine::share(piece), layers_, draggingLayers_);
  const Tiles tiles = piece->getTileModels();
  // Only the front tile is asked, which rests on the rule that either all tiles of a piece have
  // views or none has.
  if (!tiles.empty() && TileView::of(*tiles.front())) {
    view->addTileViews(TileViewUtils::getTileViewsFromTileModels(tiles));
  }
  view->updateModifiersFromModel();
  view->updatePositionFromModel();
  pieceViews_.push_back(view);
}

void GameBoard::onPieceDestroyed(PieceModel* piece) {
  const auto view = PieceView::of(*piece);
  // Each piece gets its view in onPieceCreated(), so a missing one means that the views and the
  // model no longer agree.
  if (!view) throw engine::Error("NO PIECE VIEW for piece " + piece->toString());
  view->destroy();
  std::erase(pieceViews_, view);
}

std::shared_ptr<PieceView> GameBoard::joinPieces(const Pieces& pieces, const Tiles& borderTiles) {
  // The view is there to be found only because onPieceCreated() runs while the model joins the
  // pieces.
  auto joined = PieceView::of(model_->tileGroupManager().joinPieces(pieces));
  TileViewUtils::updateTileBorders(borderTiles.empty()
                                       ? joined->tileViews()
                                       : TileViewUtils::getTileViewsFromTileModels(borderTiles));
  // The views are counted after the join. When it leaves a single piece, the count is 1: flatten()
  // is told false, and the piece doesn't fade.
  if (model_->answerPuzzleCols() >= SMALLEST_FLATTENED_JIGSAW) {
    joined->flatten(PieceView::PIECE_FLATTEN_DELAY, pieceViews_.size() > 1);
  }
  if (pieceViews_.size() > 1) joined->fadeOffForJoin();
  return joined;
}

}  // namespace tarso

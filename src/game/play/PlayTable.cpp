#include "game/play/PlayTable.h"

#include <cmath>

#include "engine/motion/Tween.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/models/GameModelJigsaw.h"
#include "game/models/GameModelWord.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

std::shared_ptr<GameModel> createGameModel(const GameInitData& launch) {
  const int rows = launch.playAreaRows, cols = launch.playAreaCols;
  if (launch.isJigsaw()) return engine::make<GameModelJigsaw>(rows, cols);
  return engine::make<GameModelWord>(rows, cols);
}

double onGrid(double place) { return place - std::fmod(place, CELL_SIDE); }

}  // namespace

PlayTable::PlayTable(const std::shared_ptr<GameInitData>& launch)
    : scene_(*launch),
      camera_(engine::make<CameraManager>(scene_.camera, launch->playAreaCols * CELL_SIDE,
                                          launch->playAreaRows * CELL_SIDE)),
      board_(engine::make<GameBoard>(launch, createGameModel(*launch), scene_.layers,
                                     scene_.draggingLayers)),
      framing_(*camera_, *board_, *launch),
      pieces_(*board_, *camera_) {
  camera_->resetZoomScaleBounds();
  camera_->zoomToStartComplete.addOnce(camera_.get(), &CameraManager::enableFreeTransform);
}

void PlayTable::centerTiles() const {
  utils().moveAllTileGroupsToCenterLayout();
  model().updateModelMapFromTiles();
}

void PlayTable::solvePuzzle(bool updateModel) const {
  utils().moveAndModifyAllPiecesToAnswerLayout();
  if (updateModel) model().updateModelMapFromTiles();
  centerTiles();
}

void PlayTable::unsolvePuzzle() const {
  model().tileGroupManager().separateAllPieces();
  model().clearFoundAnswers();
  utils().moveAllPiecesToStartingLayout();
  for (const auto& pieceView : board().pieceViews()) {  // of a jigsaw some may still wait
    if (pieceView->model().isOutOfPlay()) pieceView->model().enterIntoPlay();
  }
  utils().showAllPieces();
  model().updateModelMapFromTiles();
  utils().updateAllTileBorders(false, true);
  centerTiles();
}

void PlayTable::restoreLayout(const LayoutSnapShot& layout) const {
  utils().restoreLayout(layout);
  for (const auto& piece : model().tileGroupManager().pieces()) {
    if (piece->isOutOfPlay()) piece->setOutOfPlay();
  }
  model().updateModelMapFromTiles();
  model().checkForAnswers();
  utils().updateAllTileBorders(true, true);
}

void PlayTable::zoomAndPanForResults(const engine::Rect& boundsToFitWithin, bool instant) const {
  const engine::Point centre = utils().getCenterOfAllTileViews();
  engine::Sprite& ground = *scene_.ground;
  const double side = ground.width();  // it is higher, by what reaches behind the header
  ground.setPosition(onGrid(centre.x - side / 2), onGrid(centre.y - side / 2));
  if (model().getGameType() == GameTypes::JIGSAW) {
    camera_->tweenForJigsawResults(model().answerPuzzleCols() * CELL_SIDE,
                                   model().answerPuzzleRows() * CELL_SIDE, boundsToFitWithin,
                                   centre);
  } else {
    camera_->tweenForWordResults(boundsToFitWithin, centre, utils().getTilesBoundingPollygon(),
                                 instant);
  }
}

std::shared_ptr<engine::Sprite> PlayTable::lendCamera() const {
  auto holder = engine::make<engine::Sprite>();
  holder->addChild(scene_.camera);
  return holder;
}

void PlayTable::takeCameraBack() const { scene_.mainArea->addChild(scene_.camera); }

void PlayTable::destroy() {
  engine::stopTweens(scene_.camera.get());
  engine::stopTweens(scene_.effects.get());
  pieces_.forgetAll();
  camera_->destroy();
  board_->destroy();
}

}  // namespace tarso

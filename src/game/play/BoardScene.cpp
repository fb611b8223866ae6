/*
 * Builds the tree of sprites that a board is drawn in and hangs it into a view. Children added
 * later lie above those added before, so the order of the calls in the constructor is the order of
 * drawing. Whoever moves the camera moves all that was added to it at once.
 */
#include "game/play/BoardScene.h"

#include "game/GameInitData.h"
#include "game/views/TileImages.h"
#include "game/views/ViewFactory.h"
#include "models/puzzles/PuzzleData.h"
#include "resources/Backgrounds.h"

namespace tarso {

BoardScene::BoardScene(const GameInitData& launch)
    : layers(ViewFactory::createGraphicsLayers(launch.puzzleData->gameType, launch.activeGameMode)),
      draggingLayers(
          ViewFactory::createGraphicsLayers(launch.puzzleData->gameType, launch.activeGameMode)) {
  const double width = launch.playAreaCols * CELL_SIDE, height = launch.playAreaRows * CELL_SIDE;
  ground->addChild(Backgrounds::instance().createGameBg(width, height));
  // Behind the header, from under which the board can be pulled.
  ground->addChild(Backgrounds::instance().createGameBg(width, height))->setY(-height);
  mainArea->addChild(camera);
  camera->addChild(ground);
  camera->addChild(blueprint);
  blueprint->setVisible(false);
  camera->addChild(effectsBehindTiles);
  layers->addStageLayers(*camera);
  layers->gloss()->setAlpha(0);  // until play starts
  draggingLayers->addDraggingLayers(*camera);
  camera->addChild(effects);
  // Effects lie over or between the tiles, and a touch has to pass through them to the piece.
  for (const Layer& layer : {effectsBehindTiles, effects}) layer->setTouchable(false);
}

void BoardScene::addTo(engine::Sprite& view) const {
  for (const Layer& layer : {resultsUnder, mainArea, resultsOver}) view.addChild(layer);
}

// The gloss gets a fixed alpha and not the one it had, so passing true shows it even before play
// has started.
void BoardScene::showEffects(bool areShown) const {
  layers->gloss()->setAlpha(areShown ? 1 : 0);
  for (const Layer& layer : {effectsBehindTiles, effects}) layer->setVisible(areShown);
}

}  // namespace tarso

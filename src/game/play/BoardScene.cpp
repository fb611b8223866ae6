#include "game/play/BoardScene.h"

#include "engine/display/Image.h"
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
  drawGround(launch.playAreaCols * CELL_SIDE, launch.playAreaRows * CELL_SIDE);
  mainArea->addChild(camera);
  camera->addChild(ground);
  camera->addChild(blueprint);
  blueprint->setVisible(false);
  camera->addChild(effectsBehindTiles);
  layers->addStageLayers(*camera);
  layers->gloss()->setAlpha(0);  // until play starts
  draggingLayers->addDraggingLayers(*camera);
  camera->addChild(effects);
  for (const Layer& layer : {effectsBehindTiles, effects}) layer->setTouchable(false);
}

void BoardScene::addTo(engine::Sprite& view) const {
  for (const Layer& layer : {resultsUnder, mainArea, resultsOver}) view.addChild(layer);
}

void BoardScene::drawGround(double width, double height) const {
  const Backgrounds& backgrounds = Backgrounds::instance();
  std::shared_ptr<engine::Texture> texture = backgrounds.getGameBgTexture();
  const double bleed = backgrounds.bgTiled() ? Backgrounds::getTileBleed() : 0;
  if (bleed > 0)
    texture = texture->part({0, 0, texture->width() - bleed, texture->height() - bleed});
  const auto image = ground->addChild(engine::make<engine::Image>(texture));
  if (backgrounds.bgTiled()) {
    const double stretch = Backgrounds::getTileStretch();
    image->setTiled(width, height, texture->width() * stretch, texture->height() * stretch);
  } else {
    image->setSize(width, height);
  }
  image->setOpaque(true);
}

}  // namespace tarso

/*
 * Shows a jigsaw piece as two pictures, tiles and outline, so that the tiles can fade while the
 * outline stays. A drop starts the delayed fade and a pickup undoes it. Both keep the model's
 * hidden flag in step.
 */
#include "game/views/PieceViewJigsawBlind.h"

#include "engine/motion/Tween.h"
#include "game/views/TileGraphicsLayersJigsawBlind.h"

namespace tarso {
namespace {

constexpr double SECONDS_TO_REMEMBER = 2;
constexpr double FADING_SECONDS = 3;

}  // namespace

std::shared_ptr<TileGraphicsLayers> PieceViewJigsawBlind::initPieceGraphicsLayers() const {
  auto layers = engine::make<TileGraphicsLayersJigsawBlind>();
  layers->initLayers(TileGraphicsLayersJigsawBlind::JIGSAW_HIDDDEN_LAYERS_DRAGGING);
  return layers;
}

void PieceViewJigsawBlind::flatten2(bool includeBorders) {
  auto borders = includeBorders ? drawLayers({TileGraphicsLayers::JIGSAW_BORDER}) : nullptr;
  // The cast relies on initPieceGraphicsLayers() having made this very type.
  static_cast<TileGraphicsLayersJigsawBlind&>(jigsawLayers())
      .useFlattenedImages(drawLayers({TileGraphicsLayers::CONTENT}), std::move(borders));
}

void PieceViewJigsawBlind::pickup() {
  // Otherwise a fade still running would go on in the hand.
  unFadeContent();
  PieceViewJigsaw::pickup();
}

void PieceViewJigsawBlind::drop() {
  PieceViewJigsaw::drop();
  showAndFadeOff();
}

void PieceViewJigsawBlind::showAndFadeOff() {
  graphicsLayers().setContentAlpha(1);
  fadeOffForJoin();
}

void PieceViewJigsawBlind::fadeOffForJoin() {
  // Set as the wait begins, not when the tiles are gone 2 + 3 = 5 seconds later.
  model().modification().hidden = true;
  const auto layers = engine::share(&graphicsLayers());
  // An older fade would otherwise work on the same alpha.
  engine::stopTweens(layers.get());
  engine::tween(layers, FADING_SECONDS)
      .to(LAYERS_CONTENT_ALPHA, 0)
      .delay(SECONDS_TO_REMEMBER)
      .ease(engine::ease::strongOut);
}

void PieceViewJigsawBlind::unFadeContent() {
  model().modification().hidden = false;
  engine::stopTweens(&graphicsLayers());
  graphicsLayers().setContentAlpha(1);
}

}  // namespace tarso

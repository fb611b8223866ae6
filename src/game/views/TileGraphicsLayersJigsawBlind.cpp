/*
 * Keeps the outline in a layer apart from the tiles' picture, so that a change of content alpha
 * leaves it alone.
 */
#include "game/views/TileGraphicsLayersJigsawBlind.h"

namespace tarso {

void TileGraphicsLayersJigsawBlind::useFlattenedImages(
    std::shared_ptr<engine::DisplayObject> contentImage,
    std::shared_ptr<engine::DisplayObject> bordersImage) {
  // The standard list hides the live borders as well, so with a null bordersImage no outline is
  // seen.
  useFlattenedImage(std::move(contentImage), FLATTENED_LAYERS_STANDARD);
  putIntoHolder(FLATTENED_BORDER, std::move(bordersImage));
}

void TileGraphicsLayersJigsawBlind::setContentAlpha(double alpha) {
  TileGraphicsLayersJigsaw::setContentAlpha(alpha);
  // contentAlpha() reads the CONTENT layer here, so it has to follow the picture, or a tween would
  // start from a stale value.
  TileGraphicsLayers::setContentAlpha(alpha);
}

TileGraphicsLayers::Plan TileGraphicsLayersJigsawBlind::stagePlan() const {
  static constexpr std::array DRAWN = {HIT_AREA,      CONTENT,          FLATTENED,       GLOSS,
                                       JIGSAW_BORDER, FLATTENED_BORDER, SELECTION_BORDER};
  return {JIGSAW_HIDDDEN_LAYERS_STAGE, DRAWN};
}

TileGraphicsLayers::Plan TileGraphicsLayersJigsawBlind::draggingPlan() const {
  static constexpr std::array DRAWN = {HIT_AREA, SHADOW, FLATTENED, FLATTENED_BORDER,
                                       SELECTION_BORDER};
  return {JIGSAW_HIDDDEN_LAYERS_DRAGGING, DRAWN};
}

}  // namespace tarso

/*
 * Swaps the tiles of a piece for one picture and back. The picture goes into the holder of the
 * FLATTENED layer, and the layers it stands for are hidden but kept, so they can be drawn or shown
 * again.
 */
#include "game/views/TileGraphicsLayersJigsaw.h"

namespace tarso {

void TileGraphicsLayersJigsaw::useFlattenedImage(std::shared_ptr<engine::DisplayObject> image,
                                                 Types replacingTypes) {
  putIntoHolder(FLATTENED, std::move(image));
  replaced_.assign(replacingTypes.begin(), replacingTypes.end());
  setReplacedVisible(false);
}

void TileGraphicsLayersJigsaw::putIntoHolder(std::string_view type,
                                             std::shared_ptr<engine::DisplayObject> image) {
  // The stack must have this layer, with a holder.
  engine::Sprite* into = holder(type);
  into->destroyChildren();
  if (image) into->addChild(std::move(image));
}

// Still true after reshowFlattenedLayers(), which leaves the picture in place.
bool TileGraphicsLayersJigsaw::isFlattened() const {
  const engine::Sprite* image = holder(FLATTENED);
  return image && !image->children().empty();
}

void TileGraphicsLayersJigsaw::reshowFlattenedLayers() { setReplacedVisible(true); }

void TileGraphicsLayersJigsaw::setReplacedVisible(bool visible) {
  for (const std::string_view type : replaced_) {
    if (engine::Sprite* replaced = layer(type)) replaced->setVisible(visible);
  }
}

// Fading acts on the picture; the alpha of the tiles' own layer stays as it is.
double TileGraphicsLayersJigsaw::contentAlpha() const {
  return hasType(FLATTENED) ? layer(FLATTENED)->alpha() : 1;
}

void TileGraphicsLayersJigsaw::setContentAlpha(double alpha) {
  if (hasType(FLATTENED)) layer(FLATTENED)->setAlpha(alpha);
}

void TileGraphicsLayersJigsaw::show() {
  TileGraphicsLayers::show();
  // The base has just shown the replaced layers too. Before the first picture the list is empty
  // and the tiles stay visible.
  setReplacedVisible(false);
}

TileGraphicsLayers::Plan TileGraphicsLayersJigsaw::stagePlan() const {
  static constexpr std::array DRAWN = {HIT_AREA, CONTENT,       FLATTENED,
                                       GLOSS,    JIGSAW_BORDER, SELECTION_BORDER};
  return {JIGSAW_LAYERS_STAGE, DRAWN};
}

TileGraphicsLayers::Plan TileGraphicsLayersJigsaw::draggingPlan() const {
  // CONTENT, GLOSS and JIGSAW_BORDER exist but are not drawn: they only take the held piece's
  // layers out of sight.
  static constexpr std::array DRAWN = {HIT_AREA, SHADOW, FLATTENED, SELECTION_BORDER};
  return {JIGSAW_LAYERS_DRAGGING, DRAWN};
}

}  // namespace tarso

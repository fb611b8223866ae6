#include "game/views/PieceViewJigsaw.h"

#include <algorithm>
#include <cmath>

#include "appearance/Dimentions.h"
#include "engine/display/Properties.h"
#include "engine/display/RenderTexture.h"
#include "engine/motion/Tween.h"
#include "game/views/TileImages.h"
#include "game/views/TileViewJigsaw.h"

namespace tarso {
namespace {

/// The closest at which the board comes to rest.
constexpr double CLOSEST_VIEW = 1.5;

/// Cells that the picture of a large piece may take for each tile. Tiles along two sides of the
/// largest jigsaw need twelve.
constexpr double WIDEST_SPREAD = 16;

/// Pixels a point: as fine as the jigsaw's picture, and no finer than can be seen. A whole number
/// keeps the edges of tiles and lines between pixels.
double resolutionOf(const TileView& tileView) {
  double finest = CLOSEST_VIEW * Dimentions::ACTUAL_RESOLUTION;
  if (const auto* tile = dynamic_cast<const TileViewJigsaw*>(&tileView)) {
    finest = std::min(finest, tile->pictureResolution());
  }
  return std::max(1.0, std::round(finest));
}

/// 1 but for a stranger's piece whose tiles lie far apart: its picture would take gigabytes.
double finenessOf(const engine::Rect& area, std::size_t size) {
  const auto tiles = static_cast<double>(size);
  const double widest = std::pow(tiles / 2 + 1, 2);  // cells around tiles that touch, and some more
  const double most = std::min(widest, WIDEST_SPREAD * tiles);
  return std::min(1.0, CELL_SIDE * std::sqrt(most / (area.width * area.height)));
}

}  // namespace

std::shared_ptr<TileGraphicsLayers> PieceViewJigsaw::initPieceGraphicsLayers() const {
  auto layers = engine::make<TileGraphicsLayersJigsaw>();
  layers->initLayers(TileGraphicsLayersJigsaw::JIGSAW_LAYERS_DRAGGING);
  return layers;
}

void PieceViewJigsaw::flatten(double delay, bool includeBorders) {
  if (tileViews().empty()) return;
  pendingFlatten_ = delay > 0;
  if (delay > 0)
    engine::delay(delay, this, &PieceViewJigsaw::flatten, 0.0, includeBorders);
  else
    flatten2(includeBorders);
}

void PieceViewJigsaw::flatten2(bool includeBorders) {
  const auto picture =
      includeBorders ? drawLayers({TileGraphicsLayers::CONTENT, TileGraphicsLayers::JIGSAW_BORDER})
                     : drawLayers({TileGraphicsLayers::CONTENT});
  jigsawLayers().useFlattenedImage(picture, TileGraphicsLayersJigsaw::FLATTENED_LAYERS_STANDARD);
}

std::shared_ptr<engine::Image> PieceViewJigsaw::drawLayers(
    std::initializer_list<std::string_view> types) const {
  const engine::Rect area = bounds();
  engine::RenderTexture picture(
      area.width, area.height,
      resolutionOf(*tileViews().front()) * finenessOf(area, tileViews().size()));
  for (const std::string_view type : types) {
    engine::Sprite* holder = graphicsLayers().holder(type);  // which shifts while the piece is held
    picture.draw(holder ? *holder : *graphicsLayers().layer(type),
                 engine::Matrix::translation(-area.x, -area.y));
  }
  auto image = engine::make<engine::Image>(picture.texture());
  image->setPosition(area.x, area.y);
  return image;
}

void PieceViewJigsaw::pickup() {
  if (pendingFlatten_) {
    engine::AnimationClock::stage().cancelDelays(this);
    flatten();
  }
  PieceView::pickup();
}

void PieceViewJigsaw::flashWhite() {
  if (flash_) flash_->destroy();
  if (tileViews().empty()) return;
  flash_ = graphicsLayers()
               .holder(TileGraphicsLayers::GLOSS)
               ->addChild(engine::make<PieceFlash>(tileViews()));
  flash_->setAlpha(TileViewJigsaw::FLASH_ALPHA);
  engine::tween(flash_, TileViewJigsaw::FLASH_SECONDS)
      .to(engine::ALPHA, 0)
      .ease(engine::ease::cubicOut)
      .onEnd(flash_.get(), &PieceFlash::destroy);
}

void PieceViewJigsaw::enterIntoPlay() {
  show();
  graphicsLayers().setContentAlpha(1);
}

}  // namespace tarso

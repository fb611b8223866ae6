#include "game/views/TileViewJigsaw.h"

#include "game/views/SelectionTypes.h"
#include "game/views/TileGraphicsLayers.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

constexpr double PALE_OVER_GLOW = 0.5;

const TileBorder::Style& selectionStyle(std::string_view type) {
  if (type == SelectionTypes::MIXED) return TileBorder::SELECTION_MIXED;
  if (type == SelectionTypes::MIRROR) return TileBorder::SELECTION_MIRROR;
  return TileBorder::SELECTION_ROTATION;
}

}  // namespace

TileViewJigsaw::TileViewJigsaw(std::shared_ptr<TileModel> tileModel, const TileLook& look,
                               std::shared_ptr<engine::Texture> picture)
    : TileView(std::move(tileModel), look),
      picture_(std::move(picture)),
      square_(*look.picture),
      pictureScale_(square_.side / CELL_SIDE),
      isBlind_(look.isBlind) {}

void TileViewJigsaw::init() {
  TileView::init();
  if (tileModel().isEdge()) {
    edgesLayer_ = engine::make<engine::Sprite>();
    outerEdge_ = edgesLayer_->addChild(createEdge(TileBorder::JIGSAW_EDGES_OUTER));
    edge_ = edgesLayer_->addChild(createEdge(TileBorder::JIGSAW_EDGES));
    edgesLayer_->setVisible(false);
  }
  keyline_ = engine::make<TileBorder>(padFromGrid(),
                                      isBlind_ ? TileBorder::KEYLINE_BLIND : TileBorder::KEYLINE);
  selectionLayer_ = engine::make<engine::Sprite>();
}

std::shared_ptr<TileBorder> TileViewJigsaw::createEdge(const TileBorder::Style& style) const {
  return engine::make<TileBorder>(padFromGrid(), style, TileSides::onJigsawEdge(tileModel()));
}

/// The strips to the right and below show what belongs to the neighbours.
void TileViewJigsaw::drawContent() {
  const double gap = 2 * padFromGrid(), side = CELL_SIDE - gap, end = CELL_SIDE - padFromGrid();
  pictureHolder_ = content().addChild(engine::make<engine::Sprite>());
  pictureHolder_->addChild(cutOut({padFromGrid(), padFromGrid(), side, side}));
  borderRightInner_ = cutOut({end, padFromGrid(), gap, side});
  borderBottomInner_ = engine::make<engine::Sprite>();
  borderBottomInner_->addChild(cutOut({padFromGrid(), end, side, gap}));
  borderBottomRightInner_ = cutOut({end, end, gap, gap});
}

std::shared_ptr<engine::Image> TileViewJigsaw::cutOut(const engine::Rect& area) const {
  const double scale = pictureScale_;
  const auto image = engine::make<engine::Image>(
      picture_->part({square_.x + area.x * scale, square_.y + area.y * scale, area.width * scale,
                      area.height * scale}));
  TileImages::place(*image, area);
  return image;
}

void TileViewJigsaw::moveTileView(double x, double y) {
  TileView::moveTileView(x, y);
  if (edgesLayer_) edgesLayer_->setPosition(x, y);
  keyline_->setPosition(x, y);
  selectionLayer_->setPosition(x, y);
}

void TileViewJigsaw::addToParentLayers(const TileGraphicsLayers& destParentLayers) {
  TileView::addToParentLayers(destParentLayers);
  if (engine::Sprite* borders = destParentLayers.layer(TileGraphicsLayers::JIGSAW_BORDER)) {
    if (edgesLayer_) borders->addChild(edgesLayer_);
    borders->addChild(keyline_);
  }
  engine::Sprite* selection = destParentLayers.holder(TileGraphicsLayers::SELECTION_BORDER);
  if (selection) selection->addChild(selectionLayer_);
}

void TileViewJigsaw::removeFromParentLayers() {
  TileView::removeFromParentLayers();
  if (edgesLayer_) edgesLayer_->removeFromParent();
  keyline_->removeFromParent();
  selectionLayer_->removeFromParent();
}

void TileViewJigsaw::updateBorders(bool considerPieces, bool removeBordersFirst) {
  TileView::updateBorders(considerPieces, removeBordersFirst);
  const TileNeighbours neighbours = TileNeighbours::of(tileModel());
  keyline_->updateBorders(neighbours);
  if (!edgesLayer_) return;
  outerEdge_->updateBorders(neighbours);
  edge_->updateBorders(neighbours);
}

void TileViewJigsaw::showJigsawEdges() {
  if (edgesLayer_) edgesLayer_->setVisible(true);
}

/// The first selection decides the look of all later ones.
void TileViewJigsaw::showSelected(bool individual, std::string_view selectionType) {
  if (selected() && !selectionBorder_) {
    selectionBorder_ = selectionLayer_->addChild(
        engine::make<TileBorder>(padFromGrid(), selectionStyle(selectionType)));
  }
  if (!selectionBorder_) return;
  selectionBorder_->setVisible(selected());
  if (selected()) {
    selectionBorder_->updateBorders(individual ? TileNeighbours()
                                               : TileNeighbours::of(tileModel()));
  }
}

/// The glow lies below the picture and has to shine through.
void TileViewJigsaw::hilight(double inset, double alpha) {
  TileView::hilight(inset, alpha);
  pictureHolder_->setAlpha(PALE_OVER_GLOW);
}

void TileViewJigsaw::unHiLightAsHint() {
  TileView::unHiLightAsHint();
  pictureHolder_->setAlpha(1);
}

void TileViewJigsaw::destroy() {
  TileView::destroy();
  if (edgesLayer_) edgesLayer_->destroy();
  keyline_->destroy();
  selectionLayer_->destroy();
}

}  // namespace tarso

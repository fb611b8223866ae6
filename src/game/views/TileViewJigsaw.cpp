/*
 * Shows a tile as a square of a picture, with lines around it that lie in layers of their own.
 * Those lines are not among the four parts of the base class, so the overrides that move, attach,
 * detach or destroy the tile call the base and then treat the lines themselves. Selection is drawn
 * as an outline instead of a glow.
 */
#include "game/views/TileViewJigsaw.h"

#include "game/views/PieceView.h"
#include "game/views/SelectionTypes.h"
#include "game/views/TileGraphicsLayers.h"
#include "game/views/TileImages.h"

namespace tarso {
namespace {

constexpr double PALE_OVER_GLOW = 0.5;

const TileBorder::Style& selectionStyle(std::string_view type) {
  if (type == SelectionTypes::MIXED) return TileBorder::SELECTION_MIXED;
  if (type == SelectionTypes::MIRROR) return TileBorder::SELECTION_MIRROR;
  // Any type other than these two gets the look for rotation.
  return TileBorder::SELECTION_ROTATION;
}

}  // namespace

TileViewJigsaw::TileViewJigsaw(std::shared_ptr<TileModel> tileModel, const TileLook& look,
                               const std::shared_ptr<engine::Texture>& picture)
    : TileView(std::move(tileModel), look),
      square_(picture->part(
          {look.picture->x, look.picture->y, look.picture->side, look.picture->side})),
      isBlind_(look.isBlind) {}

void TileViewJigsaw::init() {
  // The base calls drawContent() from here, which needs square_ from the constructor. keyline_ is
  // made only afterwards and is used untested elsewhere, so the tile must not be moved or layered
  // before init() is over.
  TileView::init();
  if (tileModel().isEdge()) {
    edgesLayer_ = engine::make<engine::Sprite>();
    // Added first, so that it lies below the other edge.
    outerEdge_ = edgesLayer_->addChild(createEdge(TileBorder::JIGSAW_EDGES_OUTER));
    edge_ = edgesLayer_->addChild(createEdge(TileBorder::JIGSAW_EDGES));
    edgesLayer_->setVisible(false);
  }
  keyline_ = engine::make<TileBorder>(padFromGrid(),
                                      isBlind_ ? TileBorder::KEYLINE_BLIND : TileBorder::KEYLINE);
}

std::shared_ptr<TileBorder> TileViewJigsaw::createEdge(const TileBorder::Style& style) const {
  return engine::make<TileBorder>(padFromGrid(), style, TileSides::onJigsawEdge(tileModel()));
}

double TileViewJigsaw::pictureResolution() const {
  // A square 64 wide with a scale of 2 gives 128 / 32 = 4 for a cell of 32.
  return square_->width() * square_->scale() / CELL_SIDE;
}

void TileViewJigsaw::drawContent() {
  // The base version is left out on purpose of the picture: the letter and the inner borders stay
  // null, which the base tests for.
  picture_ = content().addChild(engine::make<TilePicture>(square_, padFromGrid()));
}

void TileViewJigsaw::moveTileView(double x, double y) {
  TileView::moveTileView(x, y);
  if (edgesLayer_) edgesLayer_->setPosition(x, y);
  keyline_->setPosition(x, y);
  if (selectionBorder_) selectionBorder_->setPosition(x, y);
}

void TileViewJigsaw::addToParentLayers(const TileGraphicsLayers& destParentLayers) {
  TileView::addToParentLayers(destParentLayers);
  if (engine::Sprite* borders = destParentLayers.layer(TileGraphicsLayers::JIGSAW_BORDER)) {
    if (edgesLayer_) borders->addChild(edgesLayer_);
    borders->addChild(keyline_);
  }
  engine::Sprite* selection = destParentLayers.holder(TileGraphicsLayers::SELECTION_BORDER);
  if (selection && selectionBorder_) selection->addChild(selectionBorder_);
}

void TileViewJigsaw::removeFromParentLayers() {
  TileView::removeFromParentLayers();
  if (edgesLayer_) edgesLayer_->removeFromParent();
  keyline_->removeFromParent();
  if (selectionBorder_) selectionBorder_->removeFromParent();
}

void TileViewJigsaw::updateBorders(bool considerPieces, bool removeBordersFirst) {
  TileView::updateBorders(considerPieces, removeBordersFirst);
  // Must follow the base call, which brings surface() up to date.
  picture_->cover(surface());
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
    // Needs a piece whose layers hold a selection border, as neither is tested. The new border
    // takes the tile's present position, since earlier moves could not reach it.
    selectionBorder_ =
        pieceView()
            ->graphicsLayers()
            .holder(TileGraphicsLayers::SELECTION_BORDER)
            ->addChild(engine::make<TileBorder>(padFromGrid(), selectionStyle(selectionType)));
    selectionBorder_->setPosition(x(), y());
  }
  if (!selectionBorder_) return;
  selectionBorder_->setVisible(selected());
  if (selected()) {
    // Empty neighbours draw the outline around this tile alone, the real ones leave it open
    // towards joined tiles.
    selectionBorder_->updateBorders(individual ? TileNeighbours()
                                               : TileNeighbours::of(tileModel()));
  }
}

/// The glow lies below the picture and has to shine through.
void TileViewJigsaw::hilight(double inset, double alpha) {
  TileView::hilight(inset, alpha);
  // Must come after the base call, which runs unHiLightAsHint() and so sets the picture back to
  // full strength.
  picture_->setAlpha(PALE_OVER_GLOW);
}

void TileViewJigsaw::unHiLightAsHint() {
  TileView::unHiLightAsHint();
  picture_->setAlpha(1);
}

void TileViewJigsaw::destroy() {
  TileView::destroy();
  if (edgesLayer_) edgesLayer_->destroy();
  keyline_->destroy();
  if (selectionBorder_) selectionBorder_->destroy();
}

}  // namespace tarso

/*
 * Builds a tile's shade from stretched images: a square made at init, and slivers that are added
 * later over closed gaps. A sliver's pointer also marks that it is there, so adding it twice
 * changes nothing.
 */
#include "game/views/TileShadow.h"

#include "game/views/TileImages.h"

namespace tarso {

void TileShadow::init() {
  Sprite::init();
  const double side = CELL_SIDE - 2 * padFromGrid_;
  // With a pad of 1 in a cell of 32 the square runs from 0 to 30, and a sliver from 30 to 32
  // closes the gap.
  addSliver(0, 0, side, side);
}

void TileShadow::addSliverRight() {
  const double side = CELL_SIDE - 2 * padFromGrid_;
  if (!sliverRight_) sliverRight_ = addSliver(side, 0, 2 * padFromGrid_, side);
}

void TileShadow::addSliverBottom() {
  const double side = CELL_SIDE - 2 * padFromGrid_;
  if (!sliverBottom_) sliverBottom_ = addSliver(0, side, side, 2 * padFromGrid_);
}

void TileShadow::addSliverBottomRight() {
  const double side = CELL_SIDE - 2 * padFromGrid_;
  if (!sliverBottomRight_) {
    sliverBottomRight_ = addSliver(side, side, 2 * padFromGrid_, 2 * padFromGrid_);
  }
}

void TileShadow::destroySlivers() {
  for (auto* sliver : {&sliverRight_, &sliverBottom_, &sliverBottomRight_}) {
    if (*sliver) (*sliver)->destroy();
    // Without the reset the adding methods would take a destroyed sliver for one still in place
    // and add no new one.
    sliver->reset();
  }
}

std::shared_ptr<engine::Image> TileShadow::addSliver(double x, double y, double width,
                                                     double height) {
  return addChild(TileImages::create("TileBgShadow", {x, y, width, height}));
}

}  // namespace tarso

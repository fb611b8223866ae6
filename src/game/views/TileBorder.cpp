/*
 * Outlines a piece tile by tile with up to four thin images, one for each side. init() makes them
 * hidden; updateBorders() turns the neighbours into spans, which place or hide the lines. No
 * neighbours are kept, so it has to be called again whenever they change.
 */
#include "game/views/TileBorder.h"

#include "game/models/TileModel.h"
#include "game/views/TileImages.h"

namespace tarso {

// The upper left is not asked for: spans grow only to the right and downwards, so other tiles
// close that corner.
TileNeighbours TileNeighbours::of(const TileModel& tile) {
  return {.left = tile.hasNeighbourInDirection(Coords::LEFT),
          .right = tile.hasNeighbourInDirection(Coords::RIGHT),
          .above = tile.hasNeighbourInDirection(Coords::UP),
          .below = tile.hasNeighbourInDirection(Coords::DOWN),
          .leftBelow = tile.hasNeighbourInDirection(Coords::DOWN_LEFT),
          .rightAbove = tile.hasNeighbourInDirection(Coords::UP_RIGHT),
          .rightBelow = tile.hasNeighbourInDirection(Coords::DOWN_RIGHT)};
}

// The order of the values must match the fields of TileSides.
TileSides TileSides::onJigsawEdge(const TileModel& tile) {
  return {tile.isLeftEdge(), tile.isRightEdge(), tile.isTopEdge(), tile.isBottomEdge()};
}

// With a cell of 100 and a pad of 2, near_ would be 2, far_ 98 and beyond_ 102.
TileBorder::TileBorder(double padFromGrid, const Style& style, const TileSides& sides)
    : style_(style),
      sides_(sides),
      near_(padFromGrid),
      far_(CELL_SIDE - padFromGrid),
      beyond_(CELL_SIDE + padFromGrid) {}

void TileBorder::init() {
  Sprite::init();
  left_ = createLine(sides_.left);
  right_ = createLine(sides_.right);
  top_ = createLine(sides_.top);
  bottom_ = createLine(sides_.bottom);
}

std::shared_ptr<engine::Image> TileBorder::createLine(bool exists) {
  if (!exists) return nullptr;
  const auto line = addChild(TileImages::create("TileBgHilight", {}));
  line->setColour(style_.colour);
  line->setVisible(false);
  return line;
}

void TileBorder::updateBorders(const TileNeighbours& has) {
  const double thickness = style_.thickness;
  showVertical(left_.get(), near_, thickness, verticalSpan(has.left, has.below, has.leftBelow));
  // The line ends at far_, so a thicker one grows into the tile.
  showVertical(right_.get(), far_ - thickness, thickness,
               verticalSpan(has.right, has.below, has.rightBelow));
  showHorizontal(top_.get(), near_, thickness,
                 horizontalSpan(has.above, has.right, has.rightAbove, far_));
  showHorizontal(bottom_.get(), far_ - thickness, thickness,
                 horizontalSpan(has.below, has.right, has.rightBelow, far_ - thickness));
}

/// `side` is the neighbour behind the line, `diagonal` the one below that.
TileBorder::Span TileBorder::verticalSpan(bool side, bool below, bool diagonal) const {
  // An inner corner: in a cell of 100 with pad 2 and thickness 1, a short line from 97 to 102,
  // where the line of the tile below begins.
  if (side) return below && !diagonal ? Span{far_ - style_.thickness, beyond_} : Span{};
  if (!below) return {near_, far_};
  // The diagonal tile's top line stops short of this one, so the extra thickness, here to 103,
  // fills the corner.
  return {near_, diagonal ? beyond_ + style_.thickness : beyond_};
}

/// The same with the neighbour to the right. `cornerStart` is where an inner corner is closed from.
TileBorder::Span TileBorder::horizontalSpan(bool side, bool right, bool diagonal,
                                            double cornerStart) const {
  // The top line starts at far_, as the right line of the tile above already fills the corner; the
  // bottom line takes in the corner itself.
  if (side) return right && !diagonal ? Span{cornerStart, beyond_} : Span{};
  return {near_, right ? beyond_ : far_};
}

void TileBorder::showVertical(engine::Image* line, double x, double width, const Span& span) {
  if (!line) return;
  // An empty Span runs from 0 to 0 and so hides the line.
  line->setVisible(span.to > span.from);
  if (line->visible()) TileImages::place(*line, {x, span.from, width, span.to - span.from});
}

void TileBorder::showHorizontal(engine::Image* line, double y, double height, const Span& span) {
  if (!line) return;
  line->setVisible(span.to > span.from);
  if (line->visible()) TileImages::place(*line, {span.from, y, span.to - span.from, height});
}

}  // namespace tarso

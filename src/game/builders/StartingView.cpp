/*
 * Works out how large a cell appears when all pieces must fit on a small phone, upright or lying.
 */
#include "game/builders/StartingView.h"

#include <algorithm>

#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"

namespace tarso {
namespace {

constexpr double LONG_SIDE = 568;  // of the smallest phones

// The length that so many cells take up, with padding at both ends.
constexpr double seen(int cells) {
  return cells * CommonConfig::GRID_SIZE + 2 * CommonConfig::DEFAULT_ZOOM_PADDING;
}

}  // namespace

const StartingView StartingView::UPRIGHT = {Dimentions::GAME_WIDTH_SKINNY,
                                            LONG_SIDE - Dimentions::HEADER_HEIGHT_PORTRAIT};
const StartingView StartingView::LANDSCAPE = {
    LONG_SIDE, Dimentions::GAME_WIDTH_SKINNY - Dimentions::HEADER_HEIGHT_LANDSCAPE};

// The tighter direction decides, so that the pieces fit in both.
double StartingView::cellSide(const CellRect& pieces) const {
  return CommonConfig::GRID_SIZE *
         std::min(width / seen(pieces.width), height / seen(pieces.height));
}

}  // namespace tarso

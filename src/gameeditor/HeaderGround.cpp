#include "gameeditor/HeaderGround.h"

#include <algorithm>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "ports/AppMain.h"

namespace tarso {

using D = Dimentions;

namespace {

/// As much as the signs need: the window of a photo lies close below.
constexpr double LOWEST_GROUND = 37;

}  // namespace

HeaderGround::HeaderGround() : Quad(1, 1, Colours::LICHEN) {}

void HeaderGround::init() {
  Quad::init();
  AppMain::instance().resizeSignal.add(this, &HeaderGround::onResize);
  onResize();
}

void HeaderGround::onResize() {
  const double notch = D::HEADER_HEIGHT - D::HEADER_HEIGHT_INTERNAL;
  setSize(D::GAME_WIDTH, notch + std::max(D::HEADER_HEIGHT_INTERNAL, LOWEST_GROUND));
}

}  // namespace tarso

#include "screens/transit/BusyIndicator.h"

#include <utility>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/motion/DelayedCall.h"
#include "ports/AppMain.h"
#include "screens/transit/BusyIndicatorDisplay.h"
#include "ui/GlobalLayers.h"

namespace tarso {

void BusyIndicator::show(const BusyLook& look, const engine::Callback<>& touched) {
  if (!touched_) touched_ = touched;
  if (isShowing()) return;
  look_ = look;
  view_ = GlobalLayers::instance().transitHolder->addChild(engine::make<engine::Sprite>());
  view_->touched.add(this, &BusyIndicator::onTouch);
  build();
  AppMain::instance().resizeSignal.add(this, &BusyIndicator::build);
}

void BusyIndicator::build() {
  while (!view_->children().empty()) view_->children().back()->destroy();
  // Also takes the touches where nothing else covers the screen.
  const auto sheet = view_->addChild(
      engine::make<engine::Quad>(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT, Colours::BLACK));
  sheet->setAlpha(look_.showBlackScreen ? 0.5 : 0);
  view_->addChild(engine::make<BusyIndicatorDisplay>(BusyIndicatorDisplay::Options{
      .showBackground = look_.showBackground,
      .verticalCenter = Dimentions::IS_LANDSCAPE ? look_.verticalCenterLandscape
                                                 : look_.verticalCenterPortrait}));
}

void BusyIndicator::onTouch(engine::TouchEvent& event) {
  if (!event.touch(*view_, engine::TouchPhase::Began)) return;
  const engine::Callback<> touched = touched_;  // it may hide the overlay
  if (touched) touched();
}

void BusyIndicator::hide() {
  if (!isShowing()) return;
  AppMain::instance().resizeSignal.remove(this);
  touched_ = {};
  std::exchange(view_, nullptr)->destroy();
}

void BusyIndicator::delayedHide(double seconds) {
  if (isShowing()) engine::delay(seconds, this, &BusyIndicator::hide);
}

}  // namespace tarso

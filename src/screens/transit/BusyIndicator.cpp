/*
 * Lays a busy symbol over the screen and tells one callback when the player touches it. show()
 * makes the view once and build() fills it, again after each resize, from the look kept in look_.
 * Touches come in by two ways, the view's own and the window's for when the stage stands still,
 * and both end in tellTouched().
 */
#include "screens/transit/BusyIndicator.h"

#include <utility>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/app/Application.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/motion/DelayedCall.h"
#include "ports/AppMain.h"
#include "screens/transit/BusyIndicatorDisplay.h"
#include "ui/GlobalLayers.h"

namespace tarso {

void BusyIndicator::show(const BusyLook& look, const engine::Callback<>& touched) {
  // A callback that is already set stays, yet one can be added while the overlay shows.
  // TransitScreen::offerWayOut() needs this: on a plain cover the symbol is already up, so its
  // call brings only the callback and the new look is ignored.
  if (!touched_) touched_ = touched;
  if (isShowing()) return;
  look_ = look;
  view_ = GlobalLayers::instance().transitHolder->addChild(engine::make<engine::Sprite>());
  view_->touched.add(this, &BusyIndicator::onTouch);
  build();
  AppMain::instance().resizeSignal.add(this, &BusyIndicator::build);
  engine::Application::instance().touchedAnywhere.add(this, &BusyIndicator::onTouchAnywhere);
}

void BusyIndicator::build() {
  // Only the children go. view_ itself stays, and with it the listener that show() added.
  view_->destroyChildren();
  // Also takes the touches where nothing else covers the screen.
  const auto sheet = view_->addChild(
      engine::make<engine::Quad>(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT, Colours::BLACK));
  sheet->setAlpha(look_.showBlackScreen ? 0.5 : 0);
  // The display lies above the sheet, so its menu background would hide the half-black one; hence
  // never both.
  view_->addChild(engine::make<BusyIndicatorDisplay>(BusyIndicatorDisplay::Options{
      .showBackground = look_.showBackground && !look_.showBlackScreen,
      .verticalCenter = Dimentions::IS_LANDSCAPE ? look_.verticalCenterLandscape
                                                 : look_.verticalCenterPortrait}));
}

void BusyIndicator::onTouch(engine::TouchEvent& event) {
  if (event.touch(*view_, engine::TouchPhase::Began)) tellTouched();
}

/// An advert that opened and never shows has stopped the stage, which then hears no touch.
void BusyIndicator::onTouchAnywhere(const engine::WindowEvent& event) {
  engine::Application& application = engine::Application::instance();
  const bool isOnAdvert = application.overlay().touches().hits({event.x, event.y});
  if (application.isStageRunning() || isOnAdvert) return;
  // Later, or the same touch would reach what the overlay covers.
  engine::AnimationClock::overlay().delay(0, this, &BusyIndicator::tellTouched);
}

void BusyIndicator::tellTouched() {
  const engine::Callback<> touched = touched_;  // it may hide the overlay
  if (touched) touched();
}

void BusyIndicator::hide() {
  if (!isShowing()) return;
  AppMain::instance().resizeSignal.remove(this);
  engine::Application::instance().touchedAnywhere.remove(this);
  touched_ = {};
  // view_ is emptied before the view is destroyed, so isShowing() is already false meanwhile.
  std::exchange(view_, nullptr)->destroy();
}

void BusyIndicator::delayedHide(double seconds) {
  if (isShowing()) engine::delay(seconds, this, &BusyIndicator::hide);
}

}  // namespace tarso

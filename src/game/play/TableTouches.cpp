#include "game/play/TableTouches.h"

#include "engine/display/gestures/TapGesture.h"
#include "game/play/PlayTable.h"

namespace tarso {

using engine::TouchPhase;

void TableTouches::listen() {
  const BoardScene& scene = table_.scene();
  listenToGround();
  for (const auto& layers : {scene.layers, scene.draggingLayers}) {
    engine::Sprite* hitArea = layers->hitArea();
    hitArea->touched.add(
        this, [this, hitArea](const auto& event) { handleTileTouches(event, *hitArea); });
  }
}

void TableTouches::listenToGround() {
  table_.scene().ground->touched.add(this, &TableTouches::handleBgTouch);
}

void TableTouches::listenToGestures() {
  doubleTap_ = engine::make<engine::TapGesture>(*table_.scene().camera, 2);
  doubleTap_->recognised.add(this, &TableTouches::onDoubleTap);
  table_.pieces().landed.add(this, &TableTouches::onLanded);
  table_.camera().setupZoomAndPanGestures();
}

void TableTouches::stopListening() {
  const BoardScene& scene = table_.scene();
  scene.ground->touched.remove(this);
  for (const auto& layers : {scene.layers, scene.draggingLayers}) {
    layers->hitArea()->touched.remove(this);
    layers->hitArea()->setTouchable(false);
  }
  table_.camera().removeGestures();  // a finger may rest on the table still
}

void TableTouches::forgetTaps() {
  if (doubleTap_) doubleTap_->reset();
}

void TableTouches::onDoubleTap() {
  if (!table_.pieces().isAnyChangingItsCell()) doubleTapped.dispatch();
}

void TableTouches::onLanded(const std::shared_ptr<PieceView>& pieceView) {
  if (pieceView->pickupCoords() != pieceView->targetCoords()) doubleTap_->reset();
}

void TableTouches::handleBgTouch(const engine::TouchEvent& event) {
  const engine::Sprite& ground = *table_.scene().ground;
  if (event.touch(ground, TouchPhase::Cancelled)) {
    table_.camera().cancelGesture();
  } else if (event.touch(ground, TouchPhase::Began) || event.touch(ground, TouchPhase::Ended)) {
    table_.camera().setBgTouches(event.touches(ground));
  }
}

void TableTouches::handleTileTouches(const engine::TouchEvent& event, const engine::Sprite& layer) {
  if (event.touch(layer, TouchPhase::Cancelled)) return table_.pieces().releaseAndLandAllPieces();
  for (const auto& touch : event.touches(layer)) onTiles.dispatch(touch);
}

}  // namespace tarso

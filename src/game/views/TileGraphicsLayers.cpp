/*
 * Keeps a list of named sprites and treats them as one picture cut into depths. initLayers() has
 * to fill the list first; then the stack is hung either under a camera or into the layers of
 * another stack. Setters write the same value to each layer, so getters need to read only the
 * first. Lifting moves the holders inside the layers, which leaves position and pivot alone.
 */
#include "game/views/TileGraphicsLayers.h"

#include <algorithm>
#include <array>

#include "engine/base/Lists.h"

namespace tarso {
namespace {

int layerStacks = 0;

// Layers named here stay put when a piece is lifted, and holder() gives null for them.
bool hasHolder(std::string_view type) {
  static constexpr std::array WITHOUT = {
      TileGraphicsLayers::HIT_AREA, TileGraphicsLayers::JIGSAW_BORDER, std::string_view("shell")};
  return !engine::contains(WITHOUT, type);
}

}  // namespace

TileGraphicsLayers::TileGraphicsLayers() : id_(layerStacks++) {}

void TileGraphicsLayers::initLayers(Types types) {
  layers_.clear();
  for (const std::string_view type : types) {
    // The type is a view, so its text must outlive the stack, as the constants do.
    Layer layer = {type, engine::make<engine::Sprite>(), nullptr};
    layer.sprite->setTouchable(type == HIT_AREA);
    if (hasHolder(type)) layer.holder = layer.sprite->addChild(engine::make<engine::Sprite>());
    layers_.push_back(std::move(layer));
  }
}

void TileGraphicsLayers::addStageLayers(engine::Sprite& camera) { addLayers(stagePlan(), camera); }

void TileGraphicsLayers::addDraggingLayers(engine::Sprite& camera) {
  addLayers(draggingPlan(), camera);
}

void TileGraphicsLayers::addLayers(const Plan& plan, engine::Sprite& camera) {
  initLayers(plan.types);
  // Each drawn type must also be among the plan's types, or find() gives null here. Types that are
  // not drawn still exist as parents, but the camera does not show them.
  for (const std::string_view type : plan.drawn) camera.addChild(find(type)->sprite);
}

void TileGraphicsLayers::addToParentLayers(const TileGraphicsLayers& destLayers) {
  for (const Layer& layer : layers_) {
    // Into the layer itself, not its holder: a lift shifts only the piece's own holders.
    if (engine::Sprite* parent = destLayers.layer(layer.type)) parent->addChild(layer.sprite);
  }
}

void TileGraphicsLayers::removeFromParent() {
  for (const Layer& layer : layers_) layer.sprite->removeFromParent();
}

// The pointer holds only until layers_ changes.
const TileGraphicsLayers::Layer* TileGraphicsLayers::find(std::string_view type) const {
  const auto found = std::find_if(layers_.begin(), layers_.end(),
                                  [type](const Layer& layer) { return layer.type == type; });
  return found == layers_.end() ? nullptr : &*found;
}

engine::Sprite* TileGraphicsLayers::layer(std::string_view type) const {
  const Layer* found = find(type);
  return found ? found->sprite.get() : nullptr;
}

engine::Sprite* TileGraphicsLayers::holder(std::string_view type) const {
  const Layer* found = find(type);
  return found ? found->holder.get() : nullptr;
}

double TileGraphicsLayers::x() const { return layers_.empty() ? 0 : layers_[0].sprite->x(); }

double TileGraphicsLayers::y() const { return layers_.empty() ? 0 : layers_[0].sprite->y(); }

void TileGraphicsLayers::move(double x, double y) {
  for (const Layer& layer : layers_) layer.sprite->setPosition(x, y);
}

double TileGraphicsLayers::rotation() const {
  return layers_.empty() ? 0 : layers_[0].sprite->rotation();
}

void TileGraphicsLayers::setRotation(double radians) {
  for (const Layer& layer : layers_) layer.sprite->setRotation(radians);
}

// An empty stack counts as unmirrored, hence 1 and not 0.
double TileGraphicsLayers::flipScale() const {
  return layers_.empty() ? 1 : layers_[0].sprite->scaleX();
}

void TileGraphicsLayers::setFlipScale(double scale) {
  for (const Layer& layer : layers_) layer.sprite->setScaleX(scale);
}

engine::Point TileGraphicsLayers::pivotPoint() const {
  if (layers_.empty()) return {};
  return {layers_[0].sprite->pivotX(), layers_[0].sprite->pivotY()};
}

void TileGraphicsLayers::updatePivotPoint(engine::Point pivotPoint) {
  // Taken before the loop, which changes the first layer that pivotPoint() reads. Moving the pivot
  // from (0, 0) to (50, 50) takes a layer at (100, 100) to (150, 150), so an upright, unmirrored
  // picture does not jump.
  const engine::Point change = pivotPoint - this->pivotPoint();
  for (const Layer& layer : layers_) {
    layer.sprite->setPivot(pivotPoint.x, pivotPoint.y);
    layer.sprite->setPosition(layer.sprite->position() + change);
  }
}

double TileGraphicsLayers::contentAlpha() const { return content() ? content()->alpha() : 1; }

void TileGraphicsLayers::setContentAlpha(double alpha) {
  if (content()) content()->setAlpha(alpha);
}

void TileGraphicsLayers::show() {
  for (const Layer& layer : layers_) layer.sprite->setVisible(true);
}

void TileGraphicsLayers::hide() {
  for (const Layer& layer : layers_) layer.sprite->setVisible(false);
}

void TileGraphicsLayers::pickup(engine::Point contentOffset, engine::Point shadowOffset) {
  for (const Layer& layer : layers_) {
    if (layer.holder)
      layer.holder->setPosition(layer.type == SHADOW ? shadowOffset : contentOffset);
  }
}

void TileGraphicsLayers::destroy() {
  // Emptied first, so that whatever asks for a layer during the destruction gets null and not a
  // sprite that is ending.
  const std::vector<Layer> layers = std::move(layers_);
  layers_.clear();
  for (const Layer& layer : layers) layer.sprite->destroy();
}

}  // namespace tarso

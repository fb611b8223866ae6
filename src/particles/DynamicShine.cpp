#include "particles/DynamicShine.h"

#include <cmath>

#include "engine/base/Error.h"
#include "engine/display/Mask.h"
#include "resources/Atlases.h"

namespace tarso {

using engine::DisplayObject;

namespace {

constexpr double POINTS_A_SECOND = 800;

const MyMovieCreator& libraryWithShines() {
  const Atlases& atlases = Atlases::instance();
  for (const char* name : {Atlases::MAIN_MENU_ASSETS, Atlases::GAME_ASSETS}) {
    if (atlases.isLoaded(name)) return *atlases.getAtlas(name);
  }
  throw engine::Error("Appropriate libraries don't exist to pull assets!");
}

bool isSeen(const DisplayObject* object) {
  while (object && object->visible()) object = object->parent();
  return !object;
}

}  // namespace

void DynamicShine::start(const std::shared_ptr<DisplayObject>& object, double speed,
                         const std::string& graphic, engine::Point offset,
                         const std::string& shape) {
  engine::Sprite* parent = object->parent();
  const auto shine = engine::make<DynamicShine>(object, speed, graphic, offset, shape);
  parent->addChildAt(shine, parent->childIndex(object.get()) + 1);
  engine::AnimationClock::stage().add(shine);
}

DynamicShine::DynamicShine(const std::shared_ptr<DisplayObject>& object, double speed,
                           std::string graphic, engine::Point offset, std::string shape)
    : object_(object),
      speed_(speed),
      graphic_(std::move(graphic)),
      offset_(offset),
      shape_(std::move(shape)) {}

void DynamicShine::init() {
  Sprite::init();
  const auto object = object_.lock();
  const auto holder = addChild(engine::make<Sprite>());
  const engine::Rect area = {0, 0, object->width(), object->height()};
  holder->setMask(shape_.empty() ? engine::Mask::rectangle(area)
                                 : engine::Mask::picture(
                                       libraryWithShines().createImage(shape_)->texture(), area));
  band_ = holder->addChild(engine::make<Sprite>());
  buildBand(object->height());
  setPosition(object->position() + offset_);
  setTouchable(false);
  setAlpha(0.9);
}

void DynamicShine::buildBand(double height) {
  const MyMovieCreator& library = libraryWithShines();
  for (double y = 0; y < height;) {
    const auto image = band_->addChild(library.createImage(graphic_));
    image->setScaleX(6);
    image->setPosition(-170, y);
    y += image->height();
  }
  band_->setSkew(M_PI / 4, 0);
  band_->setScaleY(1.4);
  band_->setX(-20);
}

void DynamicShine::advance(double seconds) {
  const auto object = object_.lock();
  if (!object || !object->parent() || object->parent() != parent()) return removeFromParent();
  band_->setX(band_->x() + seconds * POINTS_A_SECOND * speed_);
  setPosition(object->position() + offset_);
  setVisible(isSeen(object.get()));
  if (bounds(parent()).left() > object->bounds(parent()).right()) removeFromParent();
}

}  // namespace tarso

#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/motion/Property.h"

namespace engine {

// What tweens change of display objects.
constexpr Property X = property<&DisplayObject::x, &DisplayObject::setX>;
constexpr Property Y = property<&DisplayObject::y, &DisplayObject::setY>;
constexpr Property SCALE_X = property<&DisplayObject::scaleX, &DisplayObject::setScaleX>;
constexpr Property SCALE_Y = property<&DisplayObject::scaleY, &DisplayObject::setScaleY>;
constexpr Property SCALE = property<&DisplayObject::scaleX, &DisplayObject::setScale>;
constexpr Property ROTATION = property<&DisplayObject::rotation, &DisplayObject::setRotation>;
constexpr Property ALPHA = property<&DisplayObject::alpha, &DisplayObject::setAlpha>;
constexpr Property WIDTH = property<&DisplayObject::width, &DisplayObject::setWidth>;
constexpr Property HEIGHT = property<&DisplayObject::height, &DisplayObject::setHeight>;

}  // namespace engine

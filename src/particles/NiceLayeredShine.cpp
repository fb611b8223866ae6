#include "particles/NiceLayeredShine.h"

#include "engine/base/Error.h"
#include "engine/display/Sprite.h"
#include "particles/DynamicShine.h"

namespace tarso {

void NiceLayeredShine::init() {
  if (!object_.lock()->parent()) {
    throw engine::Error("Template must have parent before creating a shine!");
  }
  if (options_.delay > 0) {
    shineLater();
  } else {
    shine();
  }
}

void NiceLayeredShine::shineLater() {
  engine::delay(options_.delay, this, &NiceLayeredShine::shine);
}

void NiceLayeredShine::shine() {
  const auto object = object_.lock();
  if (!object) return;
  if (object->parent())
    DynamicShine::start(object, options_.speed, options_.graphic, options_.offset, options_.shape);
  if (options_.times > 0) --options_.times;
  if (options_.times != 0) shineLater();
}

}  // namespace tarso

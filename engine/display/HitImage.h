#pragma once

#include "engine/display/HitMap.h"
#include "engine/display/Image.h"

namespace engine {

/// An image that takes touches only where its picture is drawn. Others fall to what lies below.
class HitImage : public Image {
 public:
  /// The map is one of the texture's own pixels; several images may share it.
  HitImage(std::shared_ptr<Texture> texture, std::shared_ptr<const HitMap> map)
      : Image(std::move(texture)), map_(std::move(map)) {}

 protected:
  DisplayObject* hitInside(Point local) override {
    return map_->contains(local * texture()->scale()) ? this : nullptr;
  }

 private:
  std::shared_ptr<const HitMap> map_;
};

}  // namespace engine

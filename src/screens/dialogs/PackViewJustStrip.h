#pragma once

#include "engine/base/Listener.h"
#include "engine/display/Sprite.h"

namespace engine {
class Texture;
}

namespace tarso {

class ImageLoader;
class PackData;

/// The pictures of a pack side by side, as one strip. Nothing is there until they have arrived.
class PackViewJustStrip : public engine::Sprite {
 public:
  PackViewJustStrip(std::shared_ptr<PackData> pack, double width);
  ~PackViewJustStrip() override;

  /// For those who draw the strip themselves: `arrived` is given its texture, which lives as long
  /// as the loader. Whoever keeps the loader destroys it.
  static std::shared_ptr<ImageLoader> load(
      const PackData& pack, engine::Callback<std::shared_ptr<engine::Texture>> arrived);

 protected:
  void init() override;

 private:
  void show(const std::shared_ptr<engine::Texture>& texture);

  const std::shared_ptr<PackData> pack_;
  const double width_;
  std::shared_ptr<ImageLoader> loader_;
};

}  // namespace tarso

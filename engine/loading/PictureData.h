#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/display/Texture.h"

namespace engine {

/// A picture file that was decoded off the main thread, on its way to a texture.
class PictureData {
 public:
  /// Nothing when the bytes are no picture. Any thread may call this.
  static std::optional<PictureData> decode(std::string file);

  const Bitmap& bitmap() const { return bitmap_; }

  /// With `scale` pixels a point. The texture keeps the file, which is small, and is made again
  /// from it after the graphics context was lost. Main thread only.
  std::shared_ptr<Texture> createTexture(double scale, bool repeated = false) const;

 private:
  std::shared_ptr<const std::string> file_;
  Bitmap bitmap_;
};

}  // namespace engine

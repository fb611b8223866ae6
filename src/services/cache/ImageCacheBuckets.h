#pragma once

#include "engine/base/Object.h"

namespace tarso {

/// Pictures that were downloaded.
class ImageCacheBuckets : public engine::Object {
 public:
  static ImageCacheBuckets& instance();

  virtual void deleteAllCaches() {}
};

}  // namespace tarso

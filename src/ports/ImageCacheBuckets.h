#pragma once

#include "engine/base/Services.h"

namespace tarso {

/// Pictures that were downloaded.
class ImageCacheBuckets : public engine::Object {
 public:
  static ImageCacheBuckets& instance() { return engine::service<ImageCacheBuckets>(); }

  virtual void deleteAllCaches() {}
};

}  // namespace tarso

#include "services/cache/ImageCacheBuckets.h"

#include "engine/base/Services.h"

namespace tarso {

ImageCacheBuckets& ImageCacheBuckets::instance() { return engine::service<ImageCacheBuckets>(); }

}  // namespace tarso

#include "app/PackLoader.h"

#include "engine/base/Services.h"

namespace tarso {

PackLoader& PackLoader::instance() { return engine::service<PackLoader>(); }

}  // namespace tarso

#include "external/Tracking.h"

#include "engine/base/Services.h"

namespace tarso {

Tracking& Tracking::instance() { return engine::service<Tracking>(); }

}  // namespace tarso

#include "external/CoreServices.h"

#include "engine/base/Services.h"

namespace tarso {

CoreServices& CoreServices::instance() { return engine::service<CoreServices>(); }

}  // namespace tarso

#include "external/ConnectionChecker.h"

#include "engine/base/Services.h"

namespace tarso {

ConnectionChecker& ConnectionChecker::instance() { return engine::service<ConnectionChecker>(); }

}  // namespace tarso

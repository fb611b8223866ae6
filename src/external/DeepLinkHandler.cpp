#include "external/DeepLinkHandler.h"

#include "engine/base/Services.h"

namespace tarso {

DeepLinkHandler& DeepLinkHandler::instance() { return engine::service<DeepLinkHandler>(); }

}  // namespace tarso

#include "serverapi/TarsoAPI.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"

namespace tarso {

TarsoAPI& TarsoAPI::instance() { return engine::service<TarsoAPI>(); }

void TarsoAPI::getPackList(const Answer& /*success*/, const Answer& failure) {
  failure({{"error", "There is no server"}});
}

}  // namespace tarso

#include "serverapi/TarsoAPIConfig.h"

#include "appconfig/URLs.h"

namespace tarso {

TarsoAPIConfig TarsoAPIConfig::ofServers(bool useStaging) {
  const auto address = [](const std::string& server, bool isStaging) {
    return URLs::instance().getURL((isStaging ? "STAGING_TARSO_" : "TARSO_") + server);
  };
  return {
      .users_endpoint = address("USERS_SERVER", useStaging),
      .assets_endpoint = address("ASSETS_SERVER", useStaging),
      .assets_secondary_endpoint = address("ASSETS_SERVER", !useStaging),
      .data_endpoint = address("DATA_SERVER", useStaging),
      .ugc_data_endpoint = address("UGC_DATA_SERVER", useStaging),
      .admin_endpoint = address("ADMIN_SERVER", useStaging),
      .callingApp = URLs::BACKEND_CALLING_APP_NAME,
  };
}

}  // namespace tarso

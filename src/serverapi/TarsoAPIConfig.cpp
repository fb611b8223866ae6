#include "serverapi/TarsoAPIConfig.h"

#include "appconfig/URLs.h"

namespace tarso {

TarsoAPIConfig TarsoAPIConfig::ofServers(bool useStaging) {
  const URLs& urls = URLs::instance();
  return {
      .users_endpoint = urls.getServerURL("TARSO_USERS_SERVER", useStaging),
      .assets_endpoint = urls.getServerURL("TARSO_ASSETS_SERVER", useStaging),
      .assets_secondary_endpoint = urls.getServerURL("TARSO_ASSETS_SERVER", !useStaging),
      .data_endpoint = urls.getServerURL("TARSO_DATA_SERVER", useStaging),
      .ugc_data_endpoint = urls.getServerURL("TARSO_UGC_DATA_SERVER", useStaging),
      .admin_endpoint = urls.getServerURL("TARSO_ADMIN_SERVER", useStaging),
      .callingApp = URLs::BACKEND_CALLING_APP_NAME,
  };
}

}  // namespace tarso

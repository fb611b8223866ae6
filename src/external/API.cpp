#include "external/API.h"

#include "appconfig/ServiceConfig.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "serverapi/TarsoAPI.h"

namespace tarso {

TarsoAPI& API::tarsoAPI() {
  updateTarsoAPIConfiguration();
  return TarsoAPI::instance();
}

void API::updateTarsoAPIConfiguration() {
  TarsoAPIConfig& configuration = TarsoAPI::instance().configuration;
  configuration = TarsoAPIConfig::ofServers(StoreSpecialCodes::instance().getUseStagingServer());
  configuration.admin_password = ServiceConfig::instance().adminPassword();
}

}  // namespace tarso

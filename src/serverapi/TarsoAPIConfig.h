#pragma once

#include <string>

namespace tarso {

/// Where TarsoAPI finds the makers' servers, each by its role. A request's path is appended to the
/// address.
struct TarsoAPIConfig {
  std::string users_endpoint;
  std::string assets_endpoint;
  std::string assets_secondary_endpoint;  ///< the other one of the live and the staging server
  std::string data_endpoint;
  std::string ugc_data_endpoint;
  std::string admin_endpoint;
  std::string admin_password;  ///< empty where there is none; neither to be logged nor shown
  bool useCacheBuster = false;
  std::string callingApp = "tarso";

  /// The live servers, or their twins for tests; without a password.
  static TarsoAPIConfig ofServers(bool useStaging);
};

}  // namespace tarso

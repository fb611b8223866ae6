#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Object.h"

namespace tarso {

/// Every server and web address that the game uses, by name: "TERMS_URL", or for the servers
/// "TARSO_DATA_SERVER" and its twin for tests, "STAGING_TARSO_DATA_SERVER". Callers choose between
/// the twins by the player's staging switch.
class URLs : public engine::Object {
 public:
  static URLs& instance();

  static constexpr const char* BACKEND_CALLING_APP_NAME = "tarso";
  /// Both pages on which player-made puzzles are shared; a puzzle's code is appended to the
  /// address.
  static constexpr std::array UGC_SHARE_URLS = {"UGC_SHARE_URL", "UGC_SHARE_URL_STAGING"};

  /// Puts one server in the place of all that are the makers' own, such as "http://127.0.0.1:8080";
  /// empty for the makers'. As early as the edition.
  static void setServer(const std::string& address);

  /// What an address asks of the makers' servers, behind the name of the one that is asked:
  /// "/data/KT/packs/list", or "/staging/data/KT/packs/list" for its twin. Nothing for addresses of
  /// others.
  std::optional<std::string> serverTarget(std::string_view address) const;

  /// Empty for a name that the edition doesn't use.
  std::string getURL(std::string_view name) const;
  /// Of one of the servers, or of its twin.
  std::string getServerURL(std::string_view name, bool useStagingServer) const;
  std::string getAssetsURL(bool useStagingServer) const {
    return getServerURL("TARSO_ASSETS_SERVER", useStagingServer);
  }

  /// Where an edition (or another app) is got for "ios", "droid" or "amazon".
  static std::string storePage(std::string_view app, std::string_view platform);

  URLs();

 private:
  void addServers(const std::string& prefix, const std::string& staging);

  static inline std::string server_;  // in place of the makers' own
  std::map<std::string, std::string, std::less<>> addresses_;
  std::map<std::string, std::string> targets_;  // by the beginning of the addresses
};

}  // namespace tarso

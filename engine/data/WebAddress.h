#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// The parts of a web address, read as the network library reads them, so that no trick in the
/// writing makes us take one host for another. Path and query stay percent-encoded.
struct WebAddress {
  std::string scheme;  ///< in small letters, as the host
  std::string host;
  std::string path;   ///< at least "/"
  std::string query;  ///< what follows the "?"

  /// Nothing when it is no http or https address.
  static std::optional<WebAddress> parse(std::string_view text);

  /// As requests name a server: without the port that http or https has anyway. `server` is an
  /// address without a path.
  static std::string withoutUsualPort(std::string_view server);

  /// Nobody on the way can read what is sent there: it goes over https, or stays on this computer.
  bool isPrivate() const;
};

}  // namespace engine

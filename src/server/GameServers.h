#pragma once

#include <string_view>

#include "appconfig/URLs.h"
#include "server/GameServer.h"

namespace tarso {

/// The live servers, and their twins for tests, whose addresses begin with "/staging" and which
/// keep what they are sent apart.
class GameServers {
 public:
  explicit GameServers(const GameServer::Settings& settings)
      : live_(settings), staging_(asStaging(settings)) {}

  static constexpr std::string_view STAGING = "/staging";

  ServerReply answer(ServerRequest request) {
    if (!request.target.starts_with(STAGING)) return live_.answer(std::move(request));
    request.target.erase(0, STAGING.size());
    return staging_.answer(std::move(request));
  }

 private:
  static GameServer::Settings asStaging(GameServer::Settings settings) {
    settings.folder = engine::Files::in(settings.folder.path("staging"));
    settings.sharePage = URLs::instance().getURL("UGC_SHARE_URL_STAGING");
    return settings;
  }

  GameServer live_;
  GameServer staging_;
};

}  // namespace tarso

#pragma once

#include <memory>

#include "engine/data/Http.h"
#include "server/ServerMood.h"

namespace tarso {

class GameServers;

/// The network with the game's own server in front of it, which answers what is addressed to the
/// makers' servers without a port or a connection. It works off the main thread, and keeps its data
/// in the folder `server/` of the player's, which no reset empties.
class ServedHttp : public engine::Http {
 public:
  /// `network` gets everything else.
  explicit ServedHttp(std::shared_ptr<engine::Http> network) : network_(std::move(network)) {}

  void setMood(const ServerMood& mood) { mood_ = mood; }

 protected:
  void init() override;
  void send(std::shared_ptr<engine::HttpRequest> request) override;

 private:
  const std::shared_ptr<engine::Http> network_;
  std::shared_ptr<GameServers> servers_;
  ServerMood mood_;
  int asked_ = 0;
};

}  // namespace tarso

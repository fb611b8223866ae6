#pragma once

#include <memory>
#include <string>

namespace httplib {
class Server;
}

namespace tarso {

class GameServers;

/// Answers several games over the network, each request on a thread of its own.
class WebServer {
 public:
  explicit WebServer(GameServers& servers);
  ~WebServer();

  /// Port 0 takes any that is free. Answers with the port, or 0 when it can't be had.
  int open(const std::string& host, int port);
  /// Until stop() is called, by another thread or a signal.
  void serve();
  void stop();

 private:
  GameServers& servers_;
  const std::unique_ptr<httplib::Server> http_;
};

}  // namespace tarso

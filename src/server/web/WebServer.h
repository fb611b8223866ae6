#pragma once

#include <atomic>
#include <chrono>
#include <memory>
#include <string>

namespace tarso {

class GameServers;
class PublicHttpServer;

/// Answers several games over the network, each request on a thread of its own.
class WebServer {
 public:
  /// A request that takes longer to arrive than `patience` is given up.
  explicit WebServer(GameServers& servers,
                     std::chrono::milliseconds patience = std::chrono::minutes(1));
  ~WebServer();

  /// Port 0 takes any that is free. Answers with the port, or 0 when it can't be had.
  int open(const std::string& host, int port);
  /// Until stop() is called by another thread.
  void serve();
  /// To be called once, after another thread has been sent to serve(); it may not have got there
  /// yet.
  void stop();

 private:
  GameServers& servers_;
  const std::unique_ptr<PublicHttpServer> http_;
  std::atomic<bool> hasEnded_ = false;
};

}  // namespace tarso

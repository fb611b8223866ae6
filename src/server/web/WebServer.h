#pragma once

#include <atomic>
#include <chrono>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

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
  /// One copy for all who are being sent the same: each slow reader would hold another.
  std::shared_ptr<const std::string> share(std::string body);

  GameServers& servers_;
  std::mutex sharing_;
  std::vector<std::weak_ptr<const std::string>> shared_;
  const std::unique_ptr<PublicHttpServer> http_;
  std::atomic<bool> hasEnded_ = false;
};

}  // namespace tarso

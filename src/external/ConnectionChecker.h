#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"

namespace engine {
class HttpRequest;
struct HttpReply;
}  // namespace engine

namespace tarso {

/// Knows at any time whether our servers can be reached, as far as the last look at one of them
/// tells, and keeps players from what needs them while they can't.
class ConnectionChecker : public engine::Object {
 public:
  static ConnectionChecker& instance();

  /// Begins to look, unless a support code has switched that off. Until then every check is passed.
  void initConnectionChecker();

  /// When it answers false it looks again at once, if it isn't looking, for the next time.
  virtual bool checkInternetConnection();

  // Without a connection these tell the player so, and do nothing else.
  void checkInternetThen(const engine::Callback<>& callback);
  void checkInternetThenGotoUrl(const std::string& url);
  static void genericInternetFailure();

  // After each look.
  engine::Signal<> connected;
  engine::Signal<> disconnected;

 private:
  void probe();
  void onReply(const engine::HttpReply& reply);
  void onUnavailable();

  std::shared_ptr<engine::HttpRequest> probe_;
  std::size_t nextAddress_ = 0;
  int timer_ = 0;  // of the running probe, or of the next one
  int retrySeconds_ = 1;
  bool isStarted_ = false;
  bool isConnected_ = false;
};

}  // namespace tarso

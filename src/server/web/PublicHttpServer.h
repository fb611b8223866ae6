#pragma once

#include <httplib.h>

#include <chrono>
#include <deque>
#include <map>
#include <mutex>
#include <string>

namespace tarso {

/// The library's server, fit for the open network: who is slow, or asks for much at once, holds up
/// nobody but himself.
class PublicHttpServer : public httplib::Server {
 public:
  explicit PublicHttpServer(std::chrono::milliseconds patience);

  /// Once it is bound. The library lets only five wait that ask in the same moment; the others
  /// would try again after a second or more.
  void lengthenQueue() { ::listen(svr_sock_, SOMAXCONN); }

 private:
  class TimedStream;
  struct Asker {
    int served = 0;
    std::deque<socket_t> waiting;
  };

  /// On a thread of the library's pool, for each connection.
  bool process_and_close_socket(socket_t socket) override;
  void serve(socket_t socket);

  const std::chrono::milliseconds patience_;
  std::mutex mutex_;
  int free_;                             // threads that serve nobody
  std::map<std::string, Asker> askers_;  // by their address
};

}  // namespace tarso

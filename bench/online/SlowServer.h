#pragma once

#include <memory>
#include <string>
#include <thread>

namespace httplib {
class Server;
}

namespace bench {

/// A server on this computer that has one puzzle, which it gives out after 50 ms, and one picture,
/// which it gives out at once.
class SlowServer {
 public:
  SlowServer(const std::string& puzzle, const std::string& picture);
  ~SlowServer();

  std::string address() const { return "http://127.0.0.1:" + std::to_string(port_); }

 private:
  const std::unique_ptr<httplib::Server> http_;
  int port_ = 0;
  std::thread serving_;
};

}  // namespace bench

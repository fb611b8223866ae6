#include "bench/online/SlowServer.h"

#include <httplib.h>

#include <chrono>

namespace bench {

SlowServer::SlowServer(const std::string& puzzle, const std::string& picture)
    : http_(std::make_unique<httplib::Server>()) {
  http_->Get("/ugc/puzzle.json", [puzzle](const httplib::Request&, httplib::Response& reply) {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    reply.set_content(R"({"status":0,"res":)" + puzzle + "}", "application/json");
  });
  http_->Get("/assets/pictures/.*", [picture](const httplib::Request&, httplib::Response& reply) {
    reply.set_content(picture, "image/jpeg");
  });
  http_->set_tcp_nodelay(true);
  port_ = http_->bind_to_any_port("127.0.0.1");
  serving_ = std::thread([this] { http_->listen_after_bind(); });
}

SlowServer::~SlowServer() {
  http_->stop();
  serving_.join();
}

}  // namespace bench

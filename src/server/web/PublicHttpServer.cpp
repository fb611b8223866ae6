#include "server/web/PublicHttpServer.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

namespace tarso {

namespace {

using Clock = std::chrono::steady_clock;

constexpr int THREADS = 64;                // most of them wait for what somebody is slow to send
constexpr std::size_t MOST_WAITING = 500;  // of one address; a household, or a proxy for many
constexpr auto LONGEST_ANSWER = std::chrono::minutes(5);  // for all packs over a slow network

std::string addressOf(socket_t socket) {
  sockaddr_storage peer = {};
  socklen_t size = sizeof peer;
  auto* address = reinterpret_cast<sockaddr*>(&peer);
  char text[NI_MAXHOST] = "";
  if (::getpeername(socket, address, &size) == 0) {
    ::getnameinfo(address, size, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
  }
  return text;
}

void close(socket_t socket) {
  ::shutdown(socket, SHUT_RDWR);
  ::close(socket);
}

}  // namespace

/// The library only limits the time between two bytes.
class PublicHttpServer::TimedStream : public httplib::Stream {
 public:
  TimedStream(httplib::Stream& stream, const PublicHttpServer& server)
      : stream_(stream), server_(server) {}

  ssize_t read(char* to, std::size_t size) override {
    const bool isStopped = server_.svr_sock_ == INVALID_SOCKET;
    return !isStopped && isInTime(server_.patience_) ? stream_.read(to, size) : -1;
  }
  ssize_t write(const char* from, std::size_t size) override {
    return isInTime(LONGEST_ANSWER) ? stream_.write(from, size) : -1;
  }
  bool is_readable() const override { return stream_.is_readable(); }
  bool is_writable() const override { return stream_.is_writable(); }
  void get_remote_ip_and_port(std::string& ip, int& port) const override {
    stream_.get_remote_ip_and_port(ip, port);
  }
  void get_local_ip_and_port(std::string& ip, int& port) const override {
    stream_.get_local_ip_and_port(ip, port);
  }
  socket_t socket() const override { return stream_.socket(); }

 private:
  bool isInTime(Clock::duration patience) const { return Clock::now() - start_ < patience; }

  httplib::Stream& stream_;
  const PublicHttpServer& server_;
  const Clock::time_point start_ = Clock::now();
};

PublicHttpServer::PublicHttpServer(std::chrono::milliseconds patience)
    : patience_(patience), free_(THREADS) {
  new_task_queue = [] { return new httplib::ThreadPool(THREADS); };
  // The library would share a port with another server, and half of the games would reach that one.
  set_socket_options([](socket_t socket) {
    const int isOn = 1;  // a port is free as soon as its server has ended
    ::setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &isOn, sizeof isOn);
  });
}

/// One request: a connection that was kept for more would hold a thread.
void PublicHttpServer::serve(socket_t socket) {
  // The library would put together an answer of a thousand times the whole.
  const auto ignoreRanges = [](httplib::Request& request) { request.ranges.clear(); };
  const auto answer = [&](httplib::Stream& stream) {
    TimedStream timed(stream, *this);
    bool isClosed = false;
    return process_request(timed, true, isClosed, ignoreRanges);
  };
  httplib::detail::process_client_socket(socket, read_timeout_sec_, read_timeout_usec_,
                                         write_timeout_sec_, write_timeout_usec_, answer);
  close(socket);
}

bool PublicHttpServer::process_and_close_socket(socket_t socket) {
  const std::string address = addressOf(socket);
  std::unique_lock lock(mutex_);
  Asker& asker = askers_[address];
  if (asker.waiting.size() == MOST_WAITING) {
    close(socket);
    return false;
  }
  asker.waiting.push_back(socket);
  // One address alone gets a quarter of the threads. The more others there are, the fewer it keeps,
  // so that some are free for who comes next. Those that it has go on with what waits.
  while (!asker.waiting.empty() && 3 * asker.served < free_) {
    const socket_t next = asker.waiting.front();
    asker.waiting.pop_front();
    ++asker.served;
    --free_;
    lock.unlock();
    serve(next);
    lock.lock();
    --asker.served;
    ++free_;
  }
  if (asker.served == 0) askers_.erase(address);
  return true;
}

}  // namespace tarso

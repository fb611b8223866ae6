/*
 * Lets a test be client and server in one process. The constructor listens before it starts the
 * thread, so url can be asked at once. The thread then reads a request, calls the answer and sends
 * the result, which means that whatever the answer touches is shared with the test's thread.
 */
#pragma once

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <string>
#include <thread>
#include <vector>

namespace engine {

/// A server on this machine that gives each connection, one after another, what `answer` makes of
/// the request's text. An empty answer leaves the client waiting.
class LocalServer {
 public:
  using Answer = std::function<std::string(const std::string& request)>;

  explicit LocalServer(Answer answer) : answer_(std::move(answer)) {
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(address);
    ::bind(socket_, reinterpret_cast<sockaddr*>(&address), size);
    ::listen(socket_, 16);
    ::getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
    // The socket was bound with port 0, so the system chose a free port, and getsockname wrote it
    // into address.
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    thread_ = std::thread([this] { serve(); });
  }

  ~LocalServer() {
    // The thread sees this within one poll of 10 milliseconds, unless it is busy with a client.
    // Joining comes first because the thread still uses the sockets and waiting_.
    isClosing_ = true;
    thread_.join();
    for (const int waiting : waiting_) ::close(waiting);
    ::close(socket_);
  }

  static std::string reply(const std::string& status, const std::string& body,
                           const std::string& headers = {}) {
    // Extra headers go in as they are, so each must end with its own line break.
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\n" + headers +
           "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
  }

  std::string url;

 private:
  void serve() {
    while (!isClosing_) {
      pollfd listening = {socket_, POLLIN, 0};
      if (::poll(&listening, 1, 10) <= 0) continue;
      const int client = ::accept(socket_, nullptr, nullptr);
      const std::string reply = answer_(receive(client));
      if (reply.empty()) {
        // Kept open, so that the client sees neither a reply nor an end until the server is
        // destroyed.
        waiting_.push_back(client);
        continue;
      }
      ::send(client, reply.data(), reply.size(), MSG_NOSIGNAL);
      ::close(client);
    }
  }

  static std::string receive(int client) {
    std::string request;
    char part[4096];
    for (;;) {
      const auto head = request.find("\r\n\r\n");
      // A request is complete at head + 4 + length bytes: with the blank line at 100 and a length
      // of 10, at 114. Without the header the find gives npos, which is not below head, and the
      // length counts as 0.
      const auto length = request.find("Content-Length: ");
      if (head != std::string::npos &&
          request.size() >=
              head + 4 + (length < head ? std::stoul(request.substr(length + 16)) : 0)) {
        return request;
      }
      const ssize_t count = ::recv(client, part, sizeof(part), 0);
      if (count <= 0) return request;
      request.append(part, static_cast<std::size_t>(count));
    }
  }

  const Answer answer_;
  const int socket_ = ::socket(AF_INET, SOCK_STREAM, 0);
  std::vector<int> waiting_;
  std::atomic<bool> isClosing_ = false;
  std::thread thread_;
};

}  // namespace engine

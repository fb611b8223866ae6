/*
 * Passes links between two processes over a Unix datagram socket. Both sides work out the same
 * socket name from the folder, so they need no other agreement. The receiver binds it in open()
 * and polls with a timer; the sender calls send(), which needs no open inbox of its own.
 */
#include "engine/device/LinkInbox.h"

#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <algorithm>
#include <cstddef>
#include <optional>

#include "engine/base/Services.h"
#include "engine/data/Timers.h"
#include "engine/device/Invocations.h"

namespace engine {
namespace {

constexpr double INTERVAL = 250;  // milliseconds

struct Address {
  sockaddr_un name = {};
  socklen_t size = 0;

  const sockaddr* get() const { return reinterpret_cast<const sockaddr*>(&name); }
};

/// In the space of names that leaves no file behind, which begin with a zero. However the folder is
/// written, it is the same. None without a folder: all those games would share it.
std::optional<Address> addressOf(const std::string& folder) {
  struct stat status = {};
  if (::stat(folder.c_str(), &status) != 0) return {};
  // Device and inode identify the folder whatever path leads to it. Two numbers of 64 bits make at
  // most 47 characters, which fit into sun_path.
  const std::string text =
      "links-" + std::to_string(status.st_dev) + "-" + std::to_string(status.st_ino);
  Address address;
  address.name.sun_family = AF_UNIX;
  std::copy(text.begin(), text.end(), address.name.sun_path + 1);
  // Each byte within the size belongs to such a name, so it must end with the text: for
  // "links-2049-131" it is 2 + 1 + 14 = 17.
  address.size = static_cast<socklen_t>(offsetof(sockaddr_un, sun_path) + 1 + text.size());
  return address;
}

// Not blocking, so receive() can empty the queue without halting the game, and send() doesn't wait
// for a full one.
int openSocket() { return ::socket(AF_UNIX, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0); }

}  // namespace

LinkInbox& LinkInbox::instance() { return service<LinkInbox>(); }

LinkInbox::~LinkInbox() {
  if (socket_ >= 0) ::close(socket_);
}

void LinkInbox::open(const std::string& folder) {
  const auto address = addressOf(folder);
  if (!address) return;
  if (socket_ < 0) socket_ = openSocket();
  // Fails when another process holds the name; then no timer is started.
  if (::bind(socket_, address->get(), address->size) != 0) return;
  Timers::instance().every(INTERVAL, this, &LinkInbox::receive);
}

void LinkInbox::receive() {
  std::string url(1 << 16, '\0');
  while (true) {
    // One datagram is one link, so its size alone marks the end.
    const ssize_t size = ::recv(socket_, url.data(), url.size(), 0);
    if (size < 0) return;
    arriving.dispatchGuarded();
    Invocations::instance().open(url.substr(0, static_cast<std::size_t>(size)));
  }
}

bool LinkInbox::send(const std::string& folder, const std::string& url) {
  const auto address = addressOf(folder);
  if (!address) return false;
  const int socket = openSocket();
  const ssize_t sent = ::sendto(socket, url.data(), url.size(), 0, address->get(), address->size);
  if (socket >= 0) ::close(socket);
  // Without a receiver sendto() returns -1, which equals no size.
  return sent == static_cast<ssize_t>(url.size());
}

}  // namespace engine

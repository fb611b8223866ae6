/*
 * Listens on a netlink socket for the kernel's notices about links and about IPv4 and IPv6
 * addresses. The caller waits on descriptor() and then calls takeChanges(), which discards the
 * messages without parsing them.
 */
#include "engine/data/NetworkWatch.h"

#include <linux/netlink.h>
#include <linux/rtnetlink.h>
#include <sys/socket.h>
#include <unistd.h>

namespace engine {

NetworkWatch::NetworkWatch()
    : socket_(::socket(AF_NETLINK, SOCK_RAW | SOCK_NONBLOCK | SOCK_CLOEXEC, NETLINK_ROUTE)) {
  sockaddr_nl address = {};
  address.nl_family = AF_NETLINK;
  address.nl_groups = RTMGRP_LINK | RTMGRP_IPV4_IFADDR | RTMGRP_IPV6_IFADDR;
  if (socket_ >= 0 && ::bind(socket_, reinterpret_cast<sockaddr*>(&address), sizeof(address))) {
    ::close(socket_);
    // Marks the watch as unusable, so that takeChanges() and the destructor leave the closed
    // descriptor alone.
    socket_ = -1;
  }
}

NetworkWatch::~NetworkWatch() {
  if (socket_ >= 0) ::close(socket_);
}

bool NetworkWatch::takeChanges() {
  bool changed = false;
  char message[8192];
  while (socket_ >= 0 && ::recv(socket_, message, sizeof(message), 0) > 0) changed = true;
  return changed;
}

}  // namespace engine

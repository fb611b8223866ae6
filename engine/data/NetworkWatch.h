#pragma once

namespace engine {

/// Tells when an address or a link of this device changed. It is waited for like a socket.
class NetworkWatch {
 public:
  NetworkWatch();
  ~NetworkWatch();
  NetworkWatch(const NetworkWatch&) = delete;
  NetworkWatch& operator=(const NetworkWatch&) = delete;

  /// Readable when something changed; negative where the device doesn't tell.
  int descriptor() const { return socket_; }

  /// Forgets what was told; false when it was nothing.
  bool takeChanges();

 private:
  int socket_;
};

}  // namespace engine

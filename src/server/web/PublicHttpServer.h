#pragma once

#include <httplib.h>

namespace tarso {

/// The library's server, fit for many who ask at once.
class PublicHttpServer : public httplib::Server {
 public:
  /// Once it is bound. The library lets only five wait that ask in the same moment; the others
  /// would try again after a second or more.
  void lengthenQueue() { ::listen(svr_sock_, SOMAXCONN); }
};

}  // namespace tarso

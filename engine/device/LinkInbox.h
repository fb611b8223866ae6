#pragma once

#include <string>

#include "engine/base/Object.h"
#include "engine/base/Signal.h"

namespace engine {

/// Where a program that may not run beside this one leaves the link that it was started with.
///
/// Both know the inbox by a folder: the one that only one of them can use.
class LinkInbox : public Object {
 public:
  static LinkInbox& instance();

  /// From now on links that are sent here reach Invocations.
  void open(const std::string& folder);
  /// Before each of them.
  Signal<> arriving;

  /// False when nobody receives them.
  static bool send(const std::string& folder, const std::string& url);

  ~LinkInbox() override;

 private:
  void receive();

  int socket_ = -1;
};

}  // namespace engine

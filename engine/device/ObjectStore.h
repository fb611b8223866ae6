#pragma once

#include <string>

#include "engine/base/Listener.h"

namespace engine {

/// Keeps files on a server for whoever sends them, each sender under an identity of its own that
/// says nothing about him. A desktop draws its identity once and keeps it.
class ObjectStore : public Object {
 public:
  static ObjectStore& instance();

  /// Tells the identity, perhaps at once; an empty one when it is refused.
  virtual void identify(const Callback<std::string>& answered);

  /// Tells later whether the file is there, under the address that it was sent to.
  virtual void upload(const std::string& address, std::string content,
                      const Callback<bool>& answered);
};

}  // namespace engine

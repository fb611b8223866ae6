#pragma once

#include <string>

#include "engine/base/Object.h"

namespace engine {

/// The programs of this device that show web pages and write mails.
class Browser : public Object {
 public:
  static Browser& instance();

  /// Only addresses that begin with http:, https: or mailto: are opened; false for all others.
  bool open(const std::string& address);

 protected:
  virtual void show(const std::string& address);
};

}  // namespace engine

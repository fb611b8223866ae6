#pragma once

#include <string>

namespace tarso {

/// A random field that makes an address new to every cache on the way.
struct CacheBuster {
  static std::string applyCacheBuster(const std::string& url);
  static std::string cacheBuster(int digits = 6);
};

}  // namespace tarso

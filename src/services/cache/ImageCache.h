#pragma once

#include <string>

#include "services/cache/URLRequestQueue.h"

namespace tarso {

/// Downloads pictures into a folder of their own among Files::cached(), where their files have the
/// names of their addresses.
///
/// Every listener hears of every picture, so it compares the id with that of its own.
class ImageCache : public URLRequestQueue {
 public:
  /// A cache that is `loadOnly` asks the server each time, whatever it has.
  ImageCache(std::string name, bool loadOnly) : name_(std::move(name)), loadOnly_(loadOnly) {}

  /// One of the two signals follows, perhaps at once: when the picture is there already, or when
  /// the address is none whose file would lie in the cache.
  void load(const std::string& url, const std::string& id = {});
  engine::Signal<std::string, std::string> imageCompleteSignal;  ///< the file, then the id
  engine::Signal<std::string> imageErrorSignal;                  ///< the id

  bool isUrlCacheAvailable(const std::string& url) const;
  /// As among Files::cached(), whether it is there or not; empty for an address without one.
  std::string cacheFileForUrl(const std::string& url) const;
  std::string cachePathForUrl(const std::string& url) const;  ///< the same on the device

  void deleteCache();

 protected:
  void init() override;

 private:
  const std::string name_;
  const bool loadOnly_;
};

}  // namespace tarso

#pragma once

#include <atomic>
#include <cstdio>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>

#include "server/ServerMessages.h"

namespace tarso {

/// Packs take long to pack, and several times their size in memory. So it happens one at a time,
/// and who asks for what others are still getting gets the same file.
class SharedZips {
 public:
  /// Where files are made. They lose their name at once, so they go with their last reader.
  explicit SharedZips(std::string place) : place_(std::move(place)) {}

  ServerReply get(const std::string& path, const std::function<ServerReply()>& pack);

  /// Who asks from now on gets nothing that was packed earlier.
  void renew() { isOutdated_ = true; }

 private:
  std::shared_ptr<std::FILE> write(const std::string& zip) const;

  const std::string place_;
  std::mutex mutex_;
  std::map<std::string, std::weak_ptr<std::FILE>> packed_;
  std::atomic<bool> isOutdated_ = false;
};

}  // namespace tarso

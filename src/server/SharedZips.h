#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>

#include "server/ServerMessages.h"

namespace tarso {

/// Packs take long to pack, and several times their size in memory. So it happens one at a time,
/// and who asks for what others are still getting gets the same copy.
class SharedZips {
 public:
  ServerReply get(const std::string& path, const std::function<ServerReply()>& pack);

  /// Who asks from now on gets nothing that was packed earlier.
  void renew() { isOutdated_ = true; }

 private:
  std::mutex mutex_;
  std::map<std::string, std::weak_ptr<const std::string>> packed_;
  std::atomic<bool> isOutdated_ = false;
};

}  // namespace tarso

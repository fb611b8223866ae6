#include "server/SharedZips.h"

namespace tarso {

ServerReply SharedZips::get(const std::string& path, const std::function<ServerReply()>& pack) {
  const std::lock_guard lock(mutex_);
  const bool isOutdated = isOutdated_.exchange(false);
  std::erase_if(packed_, [&](const auto& each) { return isOutdated || each.second.expired(); });
  if (const auto found = packed_.find(path); found != packed_.end()) {
    if (auto same = found->second.lock()) return {.type = "application/zip", .body = same};
  }
  ServerReply reply = pack();
  if (reply.status == 200) packed_[path] = reply.body;
  return reply;
}

}  // namespace tarso

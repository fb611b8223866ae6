#include "server/SharedZips.h"

#include <filesystem>

namespace tarso {

namespace {

constexpr std::size_t MOST_FILES = 200;  // at a time; some 2 GB, when each is read slowly

}  // namespace

ServerReply SharedZips::get(const std::string& path, const std::function<ServerReply()>& pack) {
  const std::lock_guard lock(mutex_);
  const bool isOutdated = isOutdated_.exchange(false);
  std::erase_if(packed_, [&](const auto& each) { return isOutdated || each.second.expired(); });
  auto file = packed_[path].lock();
  if (!file) {
    ServerReply reply = pack();
    if (reply.status == 200 && packed_.size() <= MOST_FILES) file = write(reply.body);
    if (!file) return reply;
    packed_[path] = file;
  }
  return {.type = "application/zip", .file = std::move(file)};
}

/// Nothing when the disk doesn't take it.
std::shared_ptr<std::FILE> SharedZips::write(const std::string& zip) const {
  std::error_code error;
  std::filesystem::create_directories(std::filesystem::path(place_).parent_path(), error);
  std::FILE* file = std::fopen(place_.c_str(), "w+be");
  if (!file) return nullptr;
  std::shared_ptr<std::FILE> kept(file, &std::fclose);
  std::remove(place_.c_str());
  const bool isWritten = std::fwrite(zip.data(), 1, zip.size(), file) == zip.size();
  return isWritten && std::fflush(file) == 0 ? kept : nullptr;
}

}  // namespace tarso

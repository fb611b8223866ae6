#include "services/cache/FileRequestQueueItem.h"

#include "engine/data/Files.h"
#include "engine/data/Http.h"

namespace tarso {

using engine::Files;

namespace {
/// Behind the name of a file whose place a folder still takes. No other file has such a name: that
/// of an address ends before its "?".
constexpr char ARRIVING[] = "?";
}  // namespace

std::shared_ptr<engine::HttpRequest> FileRequestQueueItem::request() const {
  const Files& files = Files::cached();
  const std::string name = files.isFolder(file_) ? file_ + ARRIVING : file_;
  return engine::Http::instance().download(url, files, name);
}

bool FileRequestQueueItem::keep() const {
  const Files& files = Files::cached();
  if (!files.isFolder(file_)) return true;
  return files.removeFolder(file_) && files.move(file_ + ARRIVING, file_);
}

}  // namespace tarso

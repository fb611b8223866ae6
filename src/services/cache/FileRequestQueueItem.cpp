#include "services/cache/FileRequestQueueItem.h"

#include "engine/data/Files.h"
#include "engine/data/Http.h"

namespace tarso {

std::shared_ptr<engine::HttpRequest> FileRequestQueueItem::request() const {
  const engine::Files& files = engine::Files::cached();
  if (files.isFolder(file_)) files.removeFolder(file_);
  return engine::Http::instance().download(url, files, file_);
}

}  // namespace tarso

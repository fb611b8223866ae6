#pragma once

#include "services/cache/URLRequestQueueItem.h"

namespace tarso {

/// A download into a file, named as among Files::cached(). What can't be written has failed, and
/// leaves the earlier file as it was. A folder of that name makes room once the file has arrived.
class FileRequestQueueItem : public URLRequestQueueItem {
 public:
  FileRequestQueueItem(std::string url, std::string id, std::string file)
      : URLRequestQueueItem(std::move(url), std::move(id)), file_(std::move(file)) {}

 protected:
  std::shared_ptr<engine::HttpRequest> request() const override;
  bool keep() const override;

 private:
  const std::string file_;
};

}  // namespace tarso

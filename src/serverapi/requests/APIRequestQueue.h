#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace tarso {

class APIRequest;
class DownloadAPIRequest;
class IAPIRequest;

/// Requests run one at a time, in the order in which they were added. News alone make way: whatever
/// is added after them gives them up.
class APIRequestQueue : public engine::Object {
 public:
  void add(std::shared_ptr<IAPIRequest> request);

  bool isDownloadInProgress(const std::string& id) const;
  /// Nobody is told of what becomes of them. Other requests go on.
  void stopAllDownloads();
  /// The same for one download.
  void removeDownload(const std::string& id);

  /// What waits for a reply now counts as unanswered, and so do all questions behind it. What is to
  /// be sent has its turn.
  void giveUpReplies();

  /// Each time when the last request has left.
  engine::Signal<> complete;

 private:
  void update();
  void giveUpIf(const std::function<bool(const APIRequest&)>& condition);
  std::shared_ptr<DownloadAPIRequest> findDownload(const std::string& id) const;

  std::vector<std::shared_ptr<IAPIRequest>> requests_;  // the running one first
};

}  // namespace tarso

#include "serverapi/requests/APIRequestQueue.h"

#include "serverapi/requests/APIRequest.h"
#include "serverapi/requests/DownloadAPIRequest.h"

namespace tarso {

void APIRequestQueue::add(std::shared_ptr<IAPIRequest> request) {
  request->finished.add(this, &APIRequestQueue::update);
  const auto* call = dynamic_cast<const APIRequest*>(request.get());
  const bool isNews = call && call->isNews();
  requests_.push_back(std::move(request));
  if (!isNews) giveUpIf(&APIRequest::isNews);
  update();
}

void APIRequestQueue::update() {
  const bool wasBusy = !requests_.empty();
  std::erase_if(requests_, [](const auto& request) { return request->isFinal(); });
  if (!requests_.empty()) {
    share(requests_.front().get())->start();
  } else if (wasBusy) {
    complete.dispatch();
  }
}

bool APIRequestQueue::isDownloadInProgress(const std::string& id) const {
  return findDownload(id) != nullptr;
}

std::shared_ptr<DownloadAPIRequest> APIRequestQueue::findDownload(const std::string& id) const {
  for (const auto& request : requests_) {
    auto download = std::dynamic_pointer_cast<DownloadAPIRequest>(request);
    if (download && download->id() == id && !download->isFinal()) return download;
  }
  return nullptr;
}

void APIRequestQueue::stopAllDownloads() {
  for (const auto& request : requests_) {
    if (dynamic_cast<DownloadAPIRequest*>(request.get())) request->stop();
  }
  update();
}

void APIRequestQueue::giveUpReplies() {
  const IAPIRequest* running = requests_.empty() ? nullptr : requests_.front().get();
  giveUpIf([&](const APIRequest& request) { return request.isQuestion() || &request == running; });
}

void APIRequestQueue::giveUpIf(const std::function<bool(const APIRequest&)>& condition) {
  const auto requests = requests_;
  // The running one last, or each of the others would begin for a moment.
  for (auto i = requests.rbegin(); i != requests.rend(); ++i) {
    const auto request = std::dynamic_pointer_cast<APIRequest>(*i);
    if (request && condition(*request)) request->giveUp();
  }
}

void APIRequestQueue::removeDownload(const std::string& id) {
  if (const auto download = findDownload(id)) {
    download->stop();
    update();
  }
}

}  // namespace tarso

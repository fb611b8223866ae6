#include "serverapi/requests/DownloadAPIRequest.h"

#include "engine/data/Files.h"
#include "engine/data/Http.h"
#include "serverapi/requests/HttpErrors.h"

namespace tarso {

using engine::HttpReply;
using engine::Json;

namespace {

Json describeDownloadError(const HttpReply& reply) {
  if (isHttpError(reply)) return describeHttpError(reply);
  const bool isRefused = reply.failure == HttpReply::Failure::Refused;
  return {{"error", isRefused ? "security error" : "download failed"}};
}

}  // namespace

std::string DownloadAPIRequest::fileName(const std::string& id) {
  return "downloads/" + engine::percentEncode(id) + ".zip";
}

void DownloadAPIRequest::listen(const Callbacks& callbacks) {
  signalComplete.add(callbacks.complete);
  signalError.add(callbacks.error);
  signalProgress.add(callbacks.progress);
}

void DownloadAPIRequest::begin() {
  http_ = engine::Http::instance().download(url(), engine::Files::cached(), fileName(id()));
  http_->finished.add(this, &DownloadAPIRequest::onReply);
  http_->progress.add(
      this, [this](double loaded, double total) { signalProgress.dispatch(id(), loaded, total); });
}

void DownloadAPIRequest::close() {
  if (http_) http_->close();
}

void DownloadAPIRequest::onReply(const HttpReply& reply) {
  const bool isStored = reply.arrived() && reply.status / 100 == 2;
  setState(isStored ? State::Complete : State::Error);
  if (isStored)
    signalComplete.dispatchGuarded(id(), fileName(id()));
  else
    signalError.dispatchGuarded(id(), describeDownloadError(reply));
  finished.dispatch();
}

}  // namespace tarso

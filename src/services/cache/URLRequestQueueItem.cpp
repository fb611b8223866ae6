#include "services/cache/URLRequestQueueItem.h"

#include "engine/data/Http.h"
#include "engine/data/Timers.h"

namespace tarso {

namespace {
constexpr double LONGEST_SILENCE = 60000;  // milliseconds
}  // namespace

void URLRequestQueueItem::start() {
  if (request_) return;
  request_ = request();
  request_->finished.add(this, &URLRequestQueueItem::onReply);
  request_->progress.add(this, &URLRequestQueueItem::waitAnew);
  waitAnew();
}

std::shared_ptr<engine::HttpRequest> URLRequestQueueItem::request() const {
  return engine::Http::instance().download(url);
}

void URLRequestQueueItem::waitAnew() {
  engine::Timers& timers = engine::Timers::instance();
  timers.cancel(patience_);
  patience_ = timers.after(LONGEST_SILENCE, this, &URLRequestQueueItem::onSilence);
}

void URLRequestQueueItem::onReply(const engine::HttpReply& reply) {
  data_ = reply.body;
  complete(reply.arrived() && reply.status / 100 == 2);
}

void URLRequestQueueItem::onSilence() {
  request_->close();
  complete(false);
}

void URLRequestQueueItem::complete(bool successful) {
  engine::Timers::instance().cancel(patience_);
  isComplete_ = true;
  successful_ = successful;
  completeSignal.dispatch();
}

}  // namespace tarso

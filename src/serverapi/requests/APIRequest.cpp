#include "serverapi/requests/APIRequest.h"

#include "engine/data/Http.h"
#include "engine/data/Timers.h"
#include "serverapi/requests/HttpErrors.h"

namespace tarso {

using engine::Http;
using engine::HttpReply;
using engine::Json;
using engine::Timers;

namespace {
constexpr double LONGEST_WAIT = 60000;
}

APIRequest::APIRequest(std::string url, std::optional<Json> form, Kind kind, Callbacks callbacks)
    : IAPIRequest({}, std::move(url)),
      form_(std::move(form)),
      kind_(kind),
      callbacks_(std::move(callbacks)) {}

void APIRequest::begin() {
  timeout_ = Timers::instance().after(LONGEST_WAIT, this, &APIRequest::giveUp);
  http_ = form_ ? Http::instance().post(url(), *form_) : Http::instance().get(url());
  http_->finished.add(this, &APIRequest::onReply);
}

void APIRequest::close() {
  Timers::instance().cancel(timeout_);
  if (http_) http_->close();
}

void APIRequest::onReply(const HttpReply& reply) {
  close();
  if (reply.failure == HttpReply::Failure::TimedOut) return giveUp();
  const bool isError = !reply.arrived() || isHttpError(reply);
  setState(isError ? State::Error : State::Complete);
  if (!isError)
    read(reply.body);
  else
    fail(reply.arrived() ? describeHttpError(reply) : Json::object());
  finished.dispatch();
}

void APIRequest::giveUp() {
  if (isFinal()) return;
  close();
  setState(State::Timeout);
  fail();
  finished.dispatch();
}

void APIRequest::read(const std::string& body) {
  const auto reply = engine::parseJson(body);
  if (!reply || !isAccepted(*reply)) return fail();
  try {
    callbacks_.success(*reply);
  } catch (...) {
    fail();  // the reply is not what its reader relies on
  }
}

bool APIRequest::isAccepted(const Json& reply) const {
  if (isNews()) return engine::isTruthy(reply);
  const Json& status = engine::member(reply, "status");
  return !status.is_null() && !(engine::toNumber(status) > 0);
}

/// What comes after it has to come, so an error in the callback ends here.
void APIRequest::fail(const Json& error) {
  engine::guard([&] { callbacks_.failure(error); });
}

}  // namespace tarso

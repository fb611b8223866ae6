#pragma once

#include <memory>
#include <optional>

#include "engine/base/Json.h"
#include "engine/data/HttpRequest.h"
#include "serverapi/requests/IAPIRequest.h"

namespace tarso {

/// A request that is answered with JSON.
class APIRequest : public IAPIRequest {
 public:
  /// Exactly one of the two is called, later: the first with the whole reply, the second with an
  /// object, which has an `error` such as "HTTP Error: 404" if the server refused with an HTTP
  /// status. An error that the first throws calls the second, too.
  struct Callbacks {
    engine::Callback<engine::Json> success;
    engine::Callback<engine::Json> failure;
  };

  /// News have no `status`. Elsewhere a reply without one, or with one above 0, is a failure.
  enum class Kind { Call, News };

  /// With a form it is posted.
  APIRequest(std::string url, std::optional<engine::Json> form, Kind kind, Callbacks callbacks);

  /// It changes nothing on the server, and may be asked again.
  bool isQuestion() const { return !form_; }

  bool isNews() const { return kind_ == Kind::News; }

  /// It counts as unanswered, as it does after a minute without a reply.
  void giveUp();

 protected:
  void begin() override;
  void close() override;

 private:
  void onReply(const engine::HttpReply& reply);
  void read(const std::string& body);
  bool isAccepted(const engine::Json& reply) const;
  void fail(const engine::Json& error = engine::Json::object());

  const std::optional<engine::Json> form_;
  const Kind kind_;
  const Callbacks callbacks_;
  std::shared_ptr<engine::HttpRequest> http_;
  int timeout_ = 0;
};

}  // namespace tarso

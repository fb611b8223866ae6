#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/data/Http.h"

namespace engine {

/// A network for tests and repeatable runs.
///
///     const auto http = provide<Http, ScriptedHttp>();
///     http->answer = [](const HttpRequest& request) { return HttpReply{.status = 200, ...}; };
///
/// Replies arrive with the next Jobs::deliver(), as real ones do. Without `answer` nobody can be
/// reached; a request that it answers with nothing waits for finish().
class ScriptedHttp : public Http {
 public:
  std::function<std::optional<HttpReply>(const HttpRequest&)> answer;

  /// All that were made, in their order.
  std::vector<std::shared_ptr<HttpRequest>> requests;

  using Http::finish;

 protected:
  void send(std::shared_ptr<HttpRequest> request) override;
};

}  // namespace engine

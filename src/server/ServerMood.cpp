#include "server/ServerMood.h"

#include <map>

#include "engine/base/Json.h"

namespace tarso {

using engine::HttpReply;
using engine::Json;

namespace {

/// Every third value is of another kind.
void confuse(Json& value, int& count) {
  if (value.is_structured() && !value.empty()) {
    for (Json& inner : value) confuse(inner, count);
  } else if (++count % 3 == 0) {
    value = value.is_string() ? Json(-7) : value.is_number() ? Json("?") : Json();
  }
}

std::string damage(const std::string& body, int kind) {
  if (kind % 3 == 0) return body.substr(0, body.size() / 2);
  if (kind % 3 == 1) return "<html><body>Log in to use this network</body></html>";
  auto content = engine::parseJson(body);
  if (!content) return std::string(body.rbegin(), body.rend());
  int count = kind;
  confuse(*content, count);
  return engine::writeJson(*content);
}

}  // namespace

std::optional<ServerMood> ServerMood::parse(const std::vector<std::string>& words) {
  static const std::map<std::string, Kind> kinds = {
      {"well", Kind::Well},     {"failing", Kind::Failing}, {"offline", Kind::Offline},
      {"silent", Kind::Silent}, {"late", Kind::Late},       {"damaged", Kind::Damaged}};
  const auto kind = words.empty() ? kinds.end() : kinds.find(words[0]);
  if (kind == kinds.end()) return std::nullopt;
  const bool isLate = kind->second == Kind::Late;
  if (words.size() != (isLate ? 2 : 1)) return std::nullopt;
  ServerMood mood;
  mood.kind_ = kind->second;
  if (isLate) mood.delay_ = engine::toNumber(words[1]) * 1000;
  return mood.delay_ >= 0 ? std::optional(mood) : std::nullopt;
}

HttpReply ServerMood::spoil(HttpReply reply, int number) const {
  if (kind_ == Kind::Offline) return {.failure = HttpReply::Failure::Unreachable};
  if (kind_ == Kind::Failing) return {.status = 500};
  if (kind_ == Kind::Damaged) reply.body = damage(reply.body, number);
  return reply;
}

}  // namespace tarso

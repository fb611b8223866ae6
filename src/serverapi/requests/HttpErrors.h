#pragma once

#include <string>

#include "engine/base/Json.h"
#include "engine/data/HttpRequest.h"

namespace tarso {

/// The server has refused, with a status that says why.
inline bool isHttpError(const engine::HttpReply& reply) {
  return reply.arrived() && reply.status >= 400;
}

/// What callers are told then.
inline engine::Json describeHttpError(const engine::HttpReply& reply) {
  return {{"error", "HTTP Error: " + std::to_string(reply.status)}};
}

}  // namespace tarso

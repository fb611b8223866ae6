/*
 * Records each request and asks `answer` for a reply, which is posted through Jobs and so never
 * arrives within send().
 */
#include "engine/data/ScriptedHttp.h"

#include "engine/data/Jobs.h"

namespace engine {

void ScriptedHttp::send(std::shared_ptr<HttpRequest> request) {
  requests.push_back(request);
  if (!answer) return Http::send(std::move(request));
  if (const auto reply = answer(*request)) {
    Jobs::instance().post([request, reply] { finish(*request, *reply); });
  }
}

}  // namespace engine

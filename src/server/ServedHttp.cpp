#include "server/ServedHttp.h"

#include "appconfig/AppConfig.h"
#include "appconfig/ServiceConfig.h"
#include "appconfig/URLs.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "server/GameServers.h"

namespace tarso {

using engine::Files;
using engine::HttpReply;
using engine::HttpRequest;

namespace {

constexpr unsigned SEEDS = 1u << 31;

ServerRequest readRequest(const HttpRequest& http, const std::string& target) {
  const bool isStaging = target.starts_with(GameServers::STAGING);
  return {.target = target,
          .form = http.method == HttpRequest::Method::Post ? http.content : std::string(),
          .content =
              http.method == HttpRequest::Method::Put ? std::optional(http.content) : std::nullopt,
          .now = engine::Time::instance().wallMilliseconds(),
          .pictures = URLs::instance().getServerURL("TARSO_UPLOADS_LOCATION", isStaging)};
}

/// On a thread of its own, so that large files don't hold up a frame.
HttpReply fetch(GameServers& servers, const ServerRequest& asked, HttpRequest& request,
                const ServerMood& mood, int number) {
  HttpReply reply = {.status = 200};
  if (request.method != HttpRequest::Method::Head) {
    const ServerReply answer = servers.answer(asked);
    reply.status = answer.status;
    reply.body = answer.content();
  }
  reply = mood.spoil(std::move(reply), number);
  if (request.file && reply.status == 200) request.file->write(std::exchange(reply.body, {}));
  return reply;
}

}  // namespace

void ServedHttp::init() {
  Http::init();
  network_->networkChanged.add(this, [this] { networkChanged.dispatch(); });
  servers_ = std::make_shared<GameServers>(
      GameServer::Settings{.packages = {{std::string(AppConfig::APP_TYPE), Files::packaged()}},
                           .folder = Files::in(Files::stored().path("server")),
                           .sharePage = URLs::instance().getURL("UGC_SHARE_URL"),
                           .adminPassword = ServiceConfig::instance().adminPassword(),
                           .seed = static_cast<unsigned>(engine::Random::instance().index(SEEDS))});
}

void ServedHttp::send(std::shared_ptr<HttpRequest> request) {
  const auto target = URLs::instance().serverTarget(request->url);
  if (!target) return passOn(*network_, std::move(request));
  if (mood_.kind() == ServerMood::Kind::Silent) return;
  const auto work = [=, servers = servers_, mood = mood_, number = asked_++,
                     asked = readRequest(*request, *target)] {
    return fetch(*servers, asked, *request, mood, number);
  };
  engine::Jobs::instance().run(work, this, [request, mood = mood_](const HttpReply& reply) {
    if (mood.kind() != ServerMood::Kind::Late) return finish(*request, reply);
    engine::Timers::instance().after(mood.delay(), [=] { finish(*request, reply); });
  });
}

}  // namespace tarso

#pragma once

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/data/Timers.h"
#include "external/API.h"
#include "serverapi/TarsoAPI.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {

/// The client in front of a network that waits for the test's answers.
class ServerFixture : public StoreFixture {
 protected:
  ServerFixture() { connect(); }

  void connect() {
    http = engine::provide<engine::Http, engine::ScriptedHttp>();
    http->answer = [](const engine::HttpRequest&) { return std::nullopt; };
  }

  /// With a password of the admin, or "" for none.
  void restartWithPassword(const std::string& password) {
    deliver("services.json", engine::writeJson({{"TARSO_SERVER_CONFIG_PW", password}}));
    restart();
    connect();
  }

  void answer(const engine::HttpReply& reply) {
    http->finish(*http->requests.back(), reply);
    engine::Jobs::instance().finishAll();
  }
  void answer(const std::string& body) { answer({.status = 200, .body = body}); }
  void answer(int status) { answer({.status = status}); }

  /// Writes into `outcome` what the callbacks are told.
  TarsoAPI::Answer success() {
    return [this](const engine::Json& reply) { outcome += "success " + engine::writeJson(reply); };
  }
  TarsoAPI::Answer failure() {
    return [this](const engine::Json& error) { outcome += "failure " + engine::writeJson(error); };
  }
  std::string takeOutcome() {
    engine::Jobs::instance().finishAll();
    return std::exchange(outcome, {});
  }

  std::shared_ptr<engine::ScriptedHttp> http;
  std::string outcome;
};

}  // namespace tarso

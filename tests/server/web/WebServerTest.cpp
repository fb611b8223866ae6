#include <thread>

#include "appconfig/URLs.h"
#include "engine/data/Jobs.h"
#include "external/API.h"
#include "server/GameServers.h"
#include "server/web/WebServer.h"
#include "serverapi/TarsoAPI.h"
#include "tests/server/ServerFolders.h"

namespace tarso {
namespace {

/// Two games over real connections, one after the other.
TEST_F(ServerFolders, APuzzleOfOneGameReachesAnother) {
  GameServers servers(settings());
  WebServer web(servers);
  const int port = web.open("127.0.0.1", 0);
  ASSERT_NE(0, port);
  std::thread serving([&] { web.serve(); });
  URLs::setServer("http://127.0.0.1:" + std::to_string(port));
  restart();

  const std::string clue(100000, 'A');  // longer than what servers take in one piece
  engine::Json last;
  const TarsoAPI::Answer note = [&](const engine::Json& reply) { last = reply; };
  const std::string puzzle = engine::writeJson(
      {{"clue", clue}, {"images_url", "a/b"}, {"tileGroups", {engine::Json::object()}}});
  API::tarsoAPI().saveUGCPuzzle(puzzle, note, note);
  engine::Jobs::instance().finishAll();
  const std::string code = engine::toText(engine::member(engine::member(last, "res"), "code"));

  restart();
  API::tarsoAPI().getUGCPuzzle(code, note, note);
  engine::Jobs::instance().finishAll();
  const engine::Json& found = engine::member(last, "res");
  EXPECT_TRUE(clue == engine::member(found, "clue"));
  EXPECT_EQ("http://127.0.0.1:" + std::to_string(port) + "/assets/uploads/a/b/",
            engine::member(found, "images_url"));

  URLs::setServer("");
  engine::Services::dropAll();
  web.stop();
  serving.join();
}

}  // namespace
}  // namespace tarso

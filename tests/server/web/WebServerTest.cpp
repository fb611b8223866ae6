#include <httplib.h>

#include <chrono>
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
  EXPECT_EQ(0, WebServer(servers).open("127.0.0.1", port));  // half of the games would ask that one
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
  const auto overProxy = httplib::Client("127.0.0.1", port)
                             .Get("/ugc/puzzle.json?code=" + code,
                                  {{"Host", "puzzles.example"}, {"X-Forwarded-Proto", "https"}});
  EXPECT_TRUE(overProxy && overProxy->body.find("https://puzzles.example/assets/uploads/a/b/") !=
                               std::string::npos);

  URLs::setServer("");
  engine::Services::dropAll();
  web.stop();
  serving.join();
}

TEST_F(ServerFolders, GamesThatAskNoMoreHoldUpNobody) {
  GameServers servers(settings());
  WebServer web(servers);
  const int port = web.open("127.0.0.1", 0);
  ASSERT_NE(0, port);
  std::thread serving([&] { web.serve(); });

  std::vector<std::unique_ptr<httplib::Client>> games;
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < 70; ++i) {
    games.push_back(std::make_unique<httplib::Client>("127.0.0.1", port));
    games.back()->set_keep_alive(true);
    EXPECT_TRUE(games.back()->Get("/data/KT/packs/list"));
  }
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4));

  web.stop();
  serving.join();
}

TEST_F(ServerFolders, NobodyGetsMoreThanTheWhole) {
  GameServers servers(settings());
  WebServer web(servers);
  const int port = web.open("127.0.0.1", 0);
  ASSERT_NE(0, port);
  std::thread serving([&] { web.serve(); });
  httplib::Client client("127.0.0.1", port);
  const auto whole = client.Get("/data/KT/packs/list");
  const auto ranges = client.Get("/data/KT/packs/list", {{"Range", "bytes=0-,0-,0-"}});
  EXPECT_TRUE(whole && ranges && whole->body == ranges->body);
  web.stop();
  serving.join();
}

/// Five bytes a second. False when the server gives it up.
bool sendSlowly(int port) {
  const auto trickle = [](std::size_t, std::size_t, httplib::DataSink& sink) {
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
    return sink.write("a", 1);
  };
  const auto reply = httplib::Client("127.0.0.1", port).Put("/a.jpg", 100, trickle, "image/jpeg");
  return reply && reply->status != 400;
}

TEST_F(ServerFolders, WhoSendsSlowlyHoldsUpOnlyHimself) {
  GameServers servers(settings());
  WebServer web(servers);
  const int port = web.open("127.0.0.1", 0);
  ASSERT_NE(0, port);
  std::thread serving([&] { web.serve(); });

  std::vector<std::thread> slow;
  for (int i = 0; i < 70; ++i) slow.emplace_back([=] { sendSlowly(port); });
  std::this_thread::sleep_for(std::chrono::milliseconds(400));
  httplib::Client other("127.0.0.1", port);
  other.set_interface("127.0.0.2");
  const auto start = std::chrono::steady_clock::now();
  EXPECT_TRUE(other.Get("/data/KT/packs/list"));
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4));

  web.stop();  // which waits for none of them
  serving.join();
  for (std::thread& one : slow) one.join();
}

TEST_F(ServerFolders, ARequestThatTakesTooLongIsGivenUp) {
  GameServers servers(settings());
  WebServer web(servers, std::chrono::milliseconds(500));
  const int port = web.open("127.0.0.1", 0);
  ASSERT_NE(0, port);
  std::thread serving([&] { web.serve(); });
  EXPECT_FALSE(sendSlowly(port));
  web.stop();
  serving.join();
}

TEST_F(ServerFolders, AServerEndsAlsoWhenItIsStoppedRightAfterItsStart) {
  GameServers servers(settings());
  for (int i = 0; i < 20; ++i) {
    WebServer web(servers);
    ASSERT_NE(0, web.open("127.0.0.1", 0));
    std::thread serving([&] { web.serve(); });
    web.stop();
    serving.join();
  }
}

TEST_F(ServerFolders, NothingIsKeptOfAFileThatBreaksOffOrIsTooLarge) {
  GameServers servers(settings());
  WebServer web(servers);
  const int port = web.open("127.0.0.1", 0);
  ASSERT_NE(0, port);
  std::thread serving([&] { web.serve(); });

  const auto breakOff = [](std::size_t start, std::size_t, httplib::DataSink& sink) {
    return start == 0 && sink.write("\xFF\xD8\xFF", 3);
  };
  httplib::Client client("127.0.0.1", port);
  EXPECT_FALSE(client.Put("/assets/uploads/broken.jpg", 100, breakOff, "image/jpeg"));
  const auto reply = client.Put("/assets/uploads/large.jpg",
                                "\xFF\xD8\xFF" + std::string(9'000'000, 'a'), "image/jpeg");
  EXPECT_TRUE(!reply || reply->status == 413) << reply->status;

  web.stop();
  serving.join();  // it has worked off all requests then
  EXPECT_FALSE(settings().folder.exists("pictures"));
}

}  // namespace
}  // namespace tarso

/*
 * Starts web servers on the loopback address and talks to them over real sockets, through the
 * game's API or plain httplib clients. A RunningServer listens from its construction to the end of
 * its scope, so the scopes decide what is checked while it serves and what after it has stopped.
 * Several tests push against one limit, such as idle connections, slow senders, memory or the size
 * of an upload. Where threads have to be at a certain point together, latches hold them there.
 */
#include <httplib.h>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <atomic>
#include <chrono>
#include <latch>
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

/// Serves until it goes, and has worked off all requests then.
struct RunningServer {
  // Members are initialised in the order of their declaration, so servers has to stay before web,
  // and web before port, which calls open() on it. They go in reverse, so web ends before the
  // servers it uses. Port 0 lets the system choose a free one; open() returns the port it got, or
  // 0 when it could not have it.
  explicit RunningServer(const GameServer::Settings& settings,
                         std::chrono::milliseconds patience = std::chrono::minutes(1))
      : servers(settings), web(servers, patience), port(web.open("127.0.0.1", 0)) {
    EXPECT_NE(0, port);
  }

  GameServers servers;
  WebServer web;
  const int port;
};

/// Two games over real connections, one after the other.
TEST_F(ServerFolders, APuzzleOfOneGameReachesAnother) {
  RunningServer server(settings());
  // Half of the games would ask that one.
  EXPECT_EQ(0, WebServer(server.servers).open("127.0.0.1", server.port));
  URLs::setServer("http://127.0.0.1:" + std::to_string(server.port));
  restart();

  const std::string clue(100000, 'A');  // longer than what servers take in one piece
  engine::Json last;
  const TarsoAPI::Answer note = [&](const engine::Json& reply) { last = reply; };
  // The relative images_url "a/b" must come back as a full address that begins with the server the
  // game asked.
  const std::string puzzle = engine::writeJson(
      {{"clue", clue}, {"images_url", "a/b"}, {"tileGroups", {engine::Json::object()}}});
  API::tarsoAPI().saveUGCPuzzle(puzzle, note, note);
  engine::Jobs::instance().finishAll();
  const std::string code = engine::toText(engine::member(engine::member(last, "res"), "code"));

  restart();
  API::tarsoAPI().getUGCPuzzle(code, note, note);
  engine::Jobs::instance().finishAll();
  const engine::Json& found = engine::member(last, "res");
  EXPECT_TRUE(clue == engine::toText(engine::member(found, "clue")));
  EXPECT_EQ("http://127.0.0.1:" + std::to_string(server.port) + "/assets/uploads/a/b/",
            engine::toText(engine::member(found, "images_url")));
  const auto overProxy =
      httplib::Client("127.0.0.1", server.port)
          .Get("/ugc/puzzle.json?code=" + code,
               {{"Host", "puzzles.example:443"}, {"X-Forwarded-Proto", "https"}});
  EXPECT_TRUE(overProxy && overProxy->body.find("https://puzzles.example/assets/uploads/a/b/") !=
                               std::string::npos);

  // Undone by hand, since the address is set through a static function and would send later tests
  // to a server that is gone.
  URLs::setServer("");
  engine::Services::dropAll();
}

TEST_F(ServerFolders, GamesThatAskNoMoreHoldUpNobody) {
  const RunningServer server(settings());
  std::vector<std::unique_ptr<httplib::Client>> games;
  const auto start = std::chrono::steady_clock::now();
  // The clients stay in the list with their connections open, so the last request is made beside
  // 69 idle ones. If idle connections kept the server's threads busy, late requests would have to
  // wait and miss the 4 seconds.
  for (int i = 0; i < 70; ++i) {
    games.push_back(std::make_unique<httplib::Client>("127.0.0.1", server.port));
    games.back()->set_keep_alive(true);
    EXPECT_TRUE(games.back()->Get("/data/KT/packs/list"));
  }
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4));
}

TEST_F(ServerFolders, NobodyGetsMoreThanTheWhole) {
  const RunningServer server(settings());
  httplib::Client client("127.0.0.1", server.port);
  const auto whole = client.Get("/data/KT/packs/list");
  // Three ranges that each cover the whole would make the reply three times as long if they were
  // served as asked.
  const auto ranges = client.Get("/data/KT/packs/list", {{"Range", "bytes=0-,0-,0-"}});
  EXPECT_TRUE(whole && ranges && whole->body == ranges->body);
}

/// Five bytes a second. False when the server gives it up.
bool sendSlowly(int port) {
  // One byte per 200 ms makes the announced 100 bytes last about 20 seconds, far more than a
  // patience of 500 ms.
  const auto trickle = [](std::size_t, std::size_t, httplib::DataSink& sink) {
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
    return sink.write("a", 1);
  };
  httplib::Client client("127.0.0.1", port);
  const auto reply = client.Put("/a.jpg", 100, trickle, "image/jpeg");
  // A dropped connection and a 400 both count as given up.
  return reply && reply->status != 400;
}

/// Behind a proxy all have the same address.
TEST_F(ServerFolders, ManyWhoSendSlowlyHoldUpNobodyOfTheSameAddress) {
  // Declared outside the block so that the senders outlive the server, whose end has to cut them
  // off instead of waiting for their bytes.
  std::vector<std::thread> slow;
  {
    const RunningServer server(settings());
    // The thread gets a copy of the port, so a sender doesn't reach into the server after its end.
    for (int i = 0; i < 80; ++i) slow.emplace_back(&sendSlowly, server.port);
    // Lets the slow ones connect and begin before the other client is timed.
    std::this_thread::sleep_for(std::chrono::milliseconds(400));
    httplib::Client other("127.0.0.1", server.port);
    const auto start = std::chrono::steady_clock::now();
    EXPECT_TRUE(other.Get("/data/KT/packs/list"));
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4));
  }  // its end waits for none of them
  for (std::thread& one : slow) one.join();
}

TEST_F(ServerFolders, ARequestThatTakesTooLongIsGivenUp) {
  const RunningServer server(settings(), std::chrono::milliseconds(500));
  EXPECT_FALSE(sendSlowly(server.port));
}

TEST_F(ServerFolders, LargeFilesThatArriveSlowlyDontFillTheMemoryOrCutOffSmallOnes) {
  constexpr int SENDERS = 14;
  std::latch haveSentMost(SENDERS);
  const RunningServer server(settings());
  const auto isServed = [&](std::size_t size) {
    const std::string most(size, 'a');
    const auto send = [&](std::size_t start, std::size_t, httplib::DataSink& sink) {
      // The first call, at start 0, sends everything but the last byte and waits until all 14
      // senders have come as far; the next call sends that byte. So the uploads are all nearly
      // complete and unfinished at the same moment. The latch is counted down even if the write
      // fails, or the other senders would wait for ever.
      if (start > 0) return sink.write("a", 1);
      const bool isTaken = sink.write(most.data(), most.size());
      haveSentMost.arrive_and_wait();
      return isTaken;
    };
    httplib::Client client("127.0.0.1", server.port);
    return bool(client.Put("/a.jpg", size + 1, send, "image/jpeg"));
  };
  std::atomic<int> served = 0;
  std::vector<std::thread> senders;
  senders.emplace_back([&] { EXPECT_TRUE(isServed(1'000'000)); });
  for (int i = 1; i < SENDERS; ++i) senders.emplace_back([&] { served += isServed(7'900'000); });
  for (std::thread& sender : senders) sender.join();
  // 13 senders are large, about 103 MB together. Between 1 and 12 of them may be served: none
  // would mean that large files don't get through, 13 that nothing was held back.
  EXPECT_GT(served, 0);
  EXPECT_LT(served, SENDERS - 1);
}

/// In bytes; nothing where the system doesn't tell.
std::size_t memoryInUse() {
#ifdef __GLIBC__
  // Large blocks may be mapped outside the heap, where uordblks doesn't count them, so hblkhd has
  // to be added.
  const auto memory = ::mallinfo2();
  return memory.hblkhd + memory.uordblks;
#else
  // Before and after are both 0 then, and 0 < 60'000'000 lets the rest of the test run.
  return 0;
#endif
}

TEST_F(ServerFolders, ManyWhoReadTheSameSlowlyTakeTheMemoryOfOne) {
  constexpr std::size_t SIZE = 20'000'000;  // more than what the system takes off the server
  constexpr int READERS = 5;
  deliver("images/parcels/a/jigsaws/Cat_@1.jpg", std::string(SIZE, 'A'));
  const RunningServer server(settings());
  const std::size_t before = memoryInUse();
  std::latch haveBegun(READERS);
  std::latch mayGoOn(1);
  const auto read = [&] {
    std::size_t size = 0;
    httplib::Client client("127.0.0.1", server.port);
    client.Get("/assets/KT/packs/all_packs.zip", [&](const char*, std::size_t part) {
      // The first part reports that the download has begun and then blocks the reader, so the
      // server still holds the rest of the reply while the memory is measured.
      if (size == 0) {
        haveBegun.count_down();
        mayGoOn.wait();
      }
      size += part;
      return true;
    });
    // A download that brought nothing must count down too, or haveBegun.wait() would not return.
    if (size == 0) haveBegun.count_down();
    // More than the picture's own size shows that the archive stores it uncompressed, as 20
    // million equal bytes would shrink to very little.
    EXPECT_GT(size, SIZE);
  };
  std::vector<std::thread> readers;
  for (int i = 0; i < READERS; ++i) readers.emplace_back(read);
  haveBegun.wait();
  // Five separate copies would need 100 MB, while the bound is 60 MB. The room above one copy is
  // for buffers, including those of the clients, which live in the same process.
  EXPECT_LT(memoryInUse(), before + 3 * SIZE);
  mayGoOn.count_down();
  for (std::thread& reader : readers) reader.join();
}

TEST_F(ServerFolders, AServerEndsAlsoWhenItIsStoppedRightAfterItsStart) {
  // Whether the stop meets a start that is still under way depends on timing, hence the 20 tries.
  for (int i = 0; i < 20; ++i) const RunningServer server(settings());
}

TEST_F(ServerFolders, NothingIsKeptOfAFileThatBreaksOffOrIsTooLarge) {
  {
    const RunningServer server(settings());
    // The second call returns false, which makes the client break off after 3 of the 100 announced
    // bytes.
    const auto breakOff = [](std::size_t start, std::size_t, httplib::DataSink& sink) {
      return start == 0 && sink.write("\xFF\xD8\xFF", 3);
    };
    httplib::Client client("127.0.0.1", server.port);
    EXPECT_FALSE(client.Put("/assets/uploads/broken.jpg", 100, breakOff, "image/jpeg"));
    const auto reply = client.Put("/assets/uploads/large.jpg",
                                  "\xFF\xD8\xFF" + std::string(9'000'000, 'a'), "image/jpeg");
    // The server may close the connection before the client has read a reply, so none at all
    // counts as a refusal like 413. The message is evaluated just on failure, and then there is a
    // reply to read the status from.
    EXPECT_TRUE(!reply || reply->status == 413) << reply->status;
  }
  // Looked at after the server's end, when no request can still write. settings() names the same
  // folder on each call.
  EXPECT_FALSE(settings().folder.exists("pictures"));
}

}  // namespace
}  // namespace tarso

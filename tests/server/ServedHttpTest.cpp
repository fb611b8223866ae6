/*
 * Puts ServedHttp in front of a scripted network and calls the game's API through it, so that the
 * network sees just the addresses that are not the game's own. The callbacks append a word to a
 * shared string and keep the reply; takeTold() finishes the jobs and empties the string, so a
 * check sees what was told since the one before. Moods make the same calls fail, come late, stay
 * unanswered or bring damaged replies.
 */
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/data/Timers.h"
#include "external/API.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "server/ServedHttp.h"
#include "serverapi/TarsoAPI.h"
#include "tests/server/ServerFolders.h"

namespace tarso {
namespace {

using engine::Json;

class ServedHttpTest : public ServerFolders {
 protected:
  ServedHttpTest() { connect(); }
  void connect() {
    network = engine::make<engine::ScriptedHttp>();
    http = engine::provide<engine::Http, ServedHttp>(network);
  }
  // The words must be ones that parse() accepts, as an empty result has nothing to dereference.
  void behave(const std::vector<std::string>& words) { http->setMood(*ServerMood::parse(words)); }

  TarsoAPI::Answer note(const char* name) {
    return [this, name](const Json& reply) {
      told += name;
      last = reply;
    };
  }
  std::string askForNews() {
    API::tarsoAPI().getNewsArticles("android", "1", note("success"), note("failure"));
    return takeTold();
  }
  std::string takeTold() {
    engine::Jobs::instance().finishAll();
    return std::exchange(told, {});
  }

  std::shared_ptr<engine::ScriptedHttp> network;
  std::shared_ptr<ServedHttp> http;
  std::string told;
  Json last;
};

TEST_F(ServedHttpTest, TheGameFindsItsOwnPuzzlesWithoutANetwork) {
  API::tarsoAPI().saveUGCPuzzle(R"({"tileGroups":[{}]})", note("saved"));
  EXPECT_EQ("saved", takeTold());
  const std::string code = last["res"]["code"];
  restart();
  connect();
  API::tarsoAPI().getUGCPuzzle(code, note("found"), note("lost"));
  EXPECT_EQ("found", takeTold());
  StoreSpecialCodes::instance().setUseStagingServer(true, NOW);
  API::tarsoAPI().getUGCPuzzle(code, note("found"), note("lost"));
  EXPECT_EQ("lost", takeTold()) << "the servers for tests have puzzles of their own";
  EXPECT_TRUE(network->requests.empty());
  engine::Http::instance().get("https://elsewhere.example");
  EXPECT_EQ(1u, network->requests.size());
}

TEST_F(ServedHttpTest, BehavesBadlyWhenAskedTo) {
  EXPECT_EQ("success", askForNews());
  // Kept as the measure for the damaged replies further down.
  const Json sound = last;
  behave({"failing"});
  EXPECT_EQ("failure", askForNews());
  EXPECT_EQ("HTTP Error: 500", last["error"]);
  behave({"offline"});
  EXPECT_EQ("failure", askForNews());
  behave({"late", "2.5"});
  EXPECT_EQ("", askForNews());
  // 2.5 seconds are 2500 ms: after 2499 nothing may be told, and one more brings the reply.
  engine::Timers::instance().advance(2499);
  EXPECT_EQ("", takeTold());
  engine::Timers::instance().advance(1);
  EXPECT_EQ("success", takeTold());
  behave({"silent"});
  EXPECT_EQ("", askForNews());
  // The server stays silent for good here, so the failure comes from the client's own limit of a
  // minute.
  engine::Timers::instance().advance(60000);
  EXPECT_EQ("failure", takeTold());
  behave({"damaged"});
  // Which callback is told doesn't matter here; what it is told must differ from the sound reply.
  for (int i = 0; i < 3; ++i) {
    askForNews();
    EXPECT_NE(sound, last);
  }
  behave({"well"});
  EXPECT_EQ("success", askForNews());
  EXPECT_FALSE(ServerMood::parse({"late"}));
  EXPECT_FALSE(ServerMood::parse({"angry"}));
}

TEST_F(ServedHttpTest, ADownloadGoesIntoItsFile) {
  API::tarsoAPI().downloadParcelForPack("a");
  takeTold();
  EXPECT_TRUE(engine::Files::cached().isFile("downloads/a.zip"));
  API::tarsoAPI().downloadParcelForPack("missing");
  takeTold();
  EXPECT_FALSE(engine::Files::cached().isFile("downloads/missing.zip"));
}

}  // namespace
}  // namespace tarso

/*
 * Checks the client of the game's servers against a scripted network: what a request sends, which
 * callback learns of the outcome, and how the queue moves on. Requests go out one at a time, so a
 * test reads the latest with sent() and then has to answer it, let it time out or take it out
 * before the next one appears. Outcomes gather in one string that takeOutcome() empties after it
 * has finished the jobs. Time passes by advancing the timers, so limits are tested to the
 * millisecond without waiting.
 */
#include "appconfig/URLs.h"
#include "engine/base/Calendar.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/data/Files.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "serverapi/TarsoAPI.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {
namespace {

using engine::HttpReply;
using engine::Json;
using Failure = HttpReply::Failure;

class TarsoAPITest : public ServerFixture {
 protected:
  TarsoAPI& api() { return API::tarsoAPI(); }

  /// What the latest request sends: its address behind the server, then its form.
  std::string sent(const char* server = "TARSO_DATA_SERVER") {
    // There must have been a request already. One without a form gives "/packs/list", one with a
    // form "/ugc/report code=BAD". The check of the address fails the test if the request went to
    // another server, so some tests call this for the check alone and drop the result.
    const auto& request = *http->requests.back();
    const std::string address = URLs::instance().getURL(server);
    EXPECT_TRUE(request.url.starts_with(address)) << request.url;
    return request.url.substr(address.size()) +
           (request.content.empty() ? "" : " " + request.content);
  }
};

TEST_F(TarsoAPITest, OneOfTheCallbacksIsToldWhatCame) {
  // The status may be a number or a numeral in text. Both 0 and -1 go to the success callback, so
  // a caller who cares about -1 has to look at the reply. An HTTP error outweighs the body: 404
  // fails although its body says 0.
  const std::pair<HttpReply, std::string> cases[] = {
      {{.status = 200, .body = R"({"status":0,"res":{"a":1}})"},
       R"(success {"status":0,"res":{"a":1}})"},
      {{.status = 200, .body = R"({"status":-1})"}, R"(success {"status":-1})"},
      {{.status = 200, .body = R"({"status":"0"})"}, R"(success {"status":"0"})"},
      {{.status = 200, .body = R"({"status":1})"}, "failure {}"},
      {{.status = 200, .body = R"({"status":"2"})"}, "failure {}"},
      {{.status = 200, .body = R"({"status":null})"}, "failure {}"},
      {{.status = 200, .body = R"({"res":{}})"}, "failure {}"},
      {{.status = 200, .body = "null"}, "failure {}"},
      {{.status = 200, .body = "<html>"}, "failure {}"},
      {{.status = 404, .body = R"({"status":0})"}, R"(failure {"error":"HTTP Error: 404"})"},
      {{.failure = Failure::Unreachable}, "failure {}"},
      {{.failure = Failure::TimedOut}, "failure {}"},
  };
  for (const auto& [reply, told] : cases) {
    api().getPackList(success(), failure());
    EXPECT_EQ("", outcome);
    answer(reply);
    EXPECT_EQ(told, takeOutcome()) << reply.body;
  }
  // News carry no status, so here it is enough that the reply is a JSON object; other valid JSON
  // such as 0 or false is a failure.
  for (const std::string body : {R"({"news_items":[]})", "0", "\"\"", "false"}) {
    api().getNewsArticles("android", "40506", success(), failure());
    answer(body);
    EXPECT_EQ(body[0] == '{' ? "success " + body : "failure {}", takeOutcome());
  }
}

TEST_F(TarsoAPITest, AnErrorInTheSuccessCallbackIsAFailure) {
  // The reply below has no "res", so at() throws inside the callback. That must end in the failure
  // callback and not among the uncaught errors. Their count is compared with its earlier value, as
  // it may not start at 0.
  const int uncaught = engine::UncaughtErrors::count();
  api().getPackList([](const Json& reply) { reply.at("res"); }, failure());
  answer(R"({"status":0})");
  EXPECT_EQ("failure {}", takeOutcome());
  EXPECT_EQ(uncaught, engine::UncaughtErrors::count());
}

TEST_F(TarsoAPITest, RequestsRunOneByOneWhateverTheirOutcome) {
  int completions = 0;
  api().requestQueueComplete.add([&] { ++completions; });
  // Asked for from within a callback, the report joins the end of the queue: it goes out fourth,
  // behind the puzzle and the download that were already waiting.
  api().getPackList([this](const Json&) { api().reportUGCPuzzle("LATER"); }, {});
  api().getUGCPuzzle("A", {}, failure());
  api().downloadAllPacks();
  EXPECT_EQ(1u, http->requests.size());
  answer(R"({"status":0})");
  EXPECT_EQ("/puzzle.json?code=A", sent("TARSO_UGC_DATA_SERVER"));
  // A request has 60000 ms: after 59999 the second is still the latest, and one more closes it,
  // fails it and sends the third.
  engine::Timers::instance().advance(59999);
  EXPECT_EQ(2u, http->requests.size());
  engine::Timers::instance().advance(1);
  EXPECT_EQ("failure {}", takeOutcome());
  EXPECT_FALSE(http->requests[1]->isOpen());
  EXPECT_EQ("/packs/all_packs.zip", sent("TARSO_ASSETS_SERVER"));
  // Progress starts the minute anew. Ten rounds of 59999 ms make nearly ten minutes, yet the
  // download is never silent for a full 60000.
  for (int minute = 1; minute <= 10; ++minute) {
    engine::Timers::instance().advance(59999);
    http->requests[2]->progress.dispatch(minute, 100);
  }
  EXPECT_EQ(3u, http->requests.size());  // a download may take its time
  answer(500);
  EXPECT_EQ("/ugc/report code=LATER", sent("TARSO_USERS_SERVER"));
  // Three requests are done, but the signal has to wait for the report, the last in the queue.
  EXPECT_EQ(0, completions);
  answer(R"({"status":0})");
  EXPECT_EQ(1, completions);
}

TEST_F(TarsoAPITest, RepliesThatAreGivenUpHoldUpNobody) {
  // With nothing in the queue this must have no effect on the requests that follow.
  api().giveUpReplies();
  int failures = 0;
  const TarsoAPI::Answer fail = [&failures](const Json&) { ++failures; };
  api().getPackList({}, fail);
  api().reportUGCPuzzle("BAD", {}, fail);
  api().getUGCPuzzle("A", {}, fail);
  api().giveUpReplies();
  // The two calls that fetch something fail, the one under way as well as the waiting one. The
  // report is kept and goes out next, because it tells the server something.
  EXPECT_EQ(2, failures);
  EXPECT_EQ("/ugc/report code=BAD", sent("TARSO_USERS_SERVER"));
  answer(R"({"status":0})");
  api().getUGCPuzzle("A", success(), {});
  answer(R"({"status":0})");
  EXPECT_EQ(R"(success {"status":0})", takeOutcome());
  // The pack list, the report and the second call for the puzzle; the first call for it was given
  // up before it was sent.
  EXPECT_EQ(3u, http->requests.size());
}

TEST_F(TarsoAPITest, NewsMakeWayForWhatIsAskedForAfterThem) {
  api().getNewsArticles("android", "40506", success(), failure());
  api().getNewsArticles("android", "40506", success(), failure());
  EXPECT_EQ("", takeOutcome()) << "the first brings them";
  api().getUGCPuzzle("A", {}, {});
  // Both calls for news fail at once, the first although it was under way, the second without
  // having been sent. That makes the puzzle the second request.
  EXPECT_EQ("failure {}failure {}", takeOutcome());
  EXPECT_EQ("/puzzle.json?code=A", sent("TARSO_UGC_DATA_SERVER"));
  EXPECT_EQ(2u, http->requests.size());
}

TEST_F(TarsoAPITest, EachRequestSendsWhatItsServerReads) {
  restartWithPassword("p&w");
  engine::setTimeZone("Asia/Tokyo");
  // This is 23:00 on 2 May in UTC. The expected 2021-5-3 shows that the player's local date is
  // sent, without leading zeros.
  const double lateOnTheSecondInUtc = 1619996400000;  // 3 May 2021, 08:00 in Tokyo
  // The first number starts the keys at 8, after which they count on without another draw: 8, 9,
  // then 0 again. The calls with the flag set have a counter of their own, which 0.5 starts at 25.
  engine::Random::instance().feed({0.89, 0.5});
  // Answers the request as well as comparing it. Without the answer the next call would stay in
  // the queue and the check after it would see the old request.
  const auto check = [this](const std::string& expected, const char* server) {
    EXPECT_EQ(expected, sent(server));
    answer(R"({"status":0})");
  };
  api().getPackPuzzle("a b", 3, {}, {});
  check("/packs/puzzle.json?id=a%20b&index=3", "TARSO_DATA_SERVER");
  api().getFeed(lateOnTheSecondInUtc, {}, {});
  check("/puzzlefeed.json?date=2021-5-3", "TARSO_DATA_SERVER");
  // The & in the password has to be sent as %26, or the server would read "w" as a parameter of
  // its own.
  api().getDailyPuzzle(lateOnTheSecondInUtc, {}, {}, true);
  check("/dailypuzzle.json?date=2021-5-3&password=p%26w", "TARSO_DATA_SERVER");
  api().getNewsArticlesAdmin(2, {}, {});
  check("/news.json?index=2&password=p%26w", "TARSO_DATA_SERVER");
  const std::string random = "/random.json?group=KTQ_RATER&calling_app=tarso&app_version=40506";
  for (const std::string key : {"8", "9", "0"}) {
    api().getRandomUGCPuzzles("KTQ_RATER", 40506, false, {}, {});
    check(random + "&cache_key=" + key, "TARSO_UGC_DATA_SERVER");
  }
  for (const std::string key : {"_25", "_26"}) {
    api().getRandomUGCPuzzles("KTQ_RATER", 40506, true, {}, {});
    check(random + "&cache_key=" + key, "TARSO_UGC_DATA_SERVER");
  }
  // A rating of 0 is left out of the form, while the weighting is sent as 1 when none is given.
  api().rateUGCPuzzle("A", 0);
  check("/ugc/rate code=A&weighting=1", "TARSO_USERS_SERVER");
  // A weighting above 1 needs the password, so the two travel together.
  api().rateUGCPuzzle("A", 4, 2, "public");
  check("/ugc/rate code=A&rating=4&privacy=public&weighting=2&password=p%26w",
        "TARSO_USERS_SERVER");
  api().saveUGCPuzzle(R"({"a":1})");
  check("/ugc/create puzzle=%7B%22a%22%3A1%7D", "TARSO_USERS_SERVER");
  api().uploadPack("a", 0, Json::array({1}), {}, {}, false);
  check(
      "/puzzles/pack/create/remote/remove_extras startIndex=0&packId=a&password=p%26w"
      "&puzzles=%5B1%5D&refreshPackParcel=false&refreshAllPacks=true",
      "TARSO_ADMIN_SERVER");
  // The time zone is not part of the fixture, so the test itself sets it back for those that
  // follow.
  engine::setTimeZone("UTC");
}

TEST_F(TarsoAPITest, NothingNeedsAPasswordThatIsMissingOrWouldBeSeenOnItsWay) {
  const auto expectNoneIsSent = [this](TarsoAPI& api) {
    // Cleared so that the check for no requests counts just the calls made here.
    http->requests.clear();
    api.getFeed(0, success(), failure(), true);
    api.getNewsArticlesAdmin(0, success(), failure());
    api.uploadPack("a", 0, {}, success(), failure());
    // Read directly, because takeOutcome() would run the jobs: a refusal is not told from within
    // the call but afterwards, like a reply.
    EXPECT_EQ("", outcome);
    EXPECT_EQ("failure {}failure {}failure {}", takeOutcome());
    EXPECT_TRUE(http->requests.empty());
    // Rating works without the password too, but then the weighting of 50000 falls back to 1.
    api.rateUGCPuzzle("A", 4, 50000);
    EXPECT_EQ("code=A&rating=4&weighting=1", http->requests.back()->content);
    answer(200);
  };
  expectNoneIsSent(api());

  restartWithPassword("secret");
  TarsoAPIConfig& configuration = api().configuration;
  // The first address is another machine reached over plain http. In the second, "localhost" is
  // merely the user name before the @ and the host is far.example, so looking at the beginning of
  // the address is not enough.
  for (const std::string address : {"http://192.168.1.7:8080", "http://localhost@far.example"}) {
    // The calls under test go to three servers: feed and news to the data server, the upload to
    // the admin's, the rating to the users'.
    configuration.data_endpoint = configuration.users_endpoint = configuration.admin_endpoint =
        address;
    expectNoneIsSent(TarsoAPI::instance());
  }
  // Plain http to the loopback address doesn't leave the machine, so here the password may be
  // sent.
  configuration.data_endpoint = "http://127.0.0.1:8080";
  TarsoAPI::instance().getNewsArticlesAdmin(0, {}, {});
  EXPECT_EQ("http://127.0.0.1:8080/news.json?index=0&password=secret", http->requests.back()->url);
}

TEST_F(TarsoAPITest, TheStagingSwitchCountsFromTheNextCallOn) {
  for (const bool isStaging : {true, false}) {
    // !isStaging adds 0 in the first round and 1 in the second, so switching back carries a later
    // time than switching on.
    StoreSpecialCodes::instance().setUseStagingServer(isStaging, NOW + !isStaging);
    api().getPackList({}, {});
    sent(isStaging ? "STAGING_TARSO_DATA_SERVER" : "TARSO_DATA_SERVER");
    answer(200);
    api().downloadParcelForPack("a");
    EXPECT_EQ("/packs/parcels/a.zip",
              sent(isStaging ? "STAGING_TARSO_ASSETS_SERVER" : "TARSO_ASSETS_SERVER"));
    answer(200);
    // The secondary server is the one the switch does not select: with staging on it is the
    // ordinary one, and the other way round.
    api().downloadParcelForPackFromSecondaryServer("a");
    sent(isStaging ? "TARSO_ASSETS_SERVER" : "STAGING_TARSO_ASSETS_SERVER");
    answer(200);
  }
}

TEST_F(TarsoAPITest, ADownloadTellsItsCallerAndTheSignals) {
  std::string told;
  // One generic function serves as callback and as listener, for both outcomes: a finished
  // download brings the path as text, a failed one a Json error.
  const auto writeDown = [&told](const std::string& id, const auto& what) {
    if constexpr (std::is_same_v<std::decay_t<decltype(what)>, Json>)
      told += id + " " + engine::writeJson(what) + " ";
    else
      told += id + " " + what + " ";
  };
  api().downloadParcelForPackComplete.add(writeDown);
  api().downloadParcelForPackError.add(writeDown);
  const TarsoAPI::DownloadCallbacks callbacks = {.complete = writeDown, .error = writeDown};

  api().downloadParcelForPack("a", callbacks);
  api().downloadParcelForPack("a", callbacks);  // it is coming already
  answer("zip");
  // One entry comes from the callbacks of the first call and one from the signal. The second call
  // adds neither an entry nor a request.
  EXPECT_EQ("a downloads/a.zip a downloads/a.zip ", std::exchange(told, {}));
  EXPECT_EQ("zip", engine::Files::cached().readText("downloads/a.zip"));
  EXPECT_FALSE(api().isDownloadInProgress("a"));
  // Cleaning up after a finished download also deletes its file.
  api().cleanupDownloadRequest("a");
  EXPECT_FALSE(engine::Files::cached().exists("downloads/a.zip"));

  // The reason names the HTTP status just for errors such as 503. A 304 is none, but it brings no
  // file either, so the download has failed.
  const std::pair<HttpReply, std::string> failures[] = {
      {{.status = 503}, "HTTP Error: 503"},
      {{.failure = Failure::Refused}, "security error"},
      {{.failure = Failure::Unreachable}, "download failed"},
      {{.status = 304}, "download failed"},
  };
  for (const auto& [reply, reason] : failures) {
    api().downloadAllPacks(callbacks);
    answer(reply);
    // Told once, by the callbacks: the signals listened to above are for single packs and stay
    // quiet here.
    EXPECT_EQ("downloadAllPacks " + engine::writeJson({{"error", reason}}) + " ",
              std::exchange(told, {}));
  }
}

TEST_F(TarsoAPITest, ASilentDownloadHoldsUpNobodyForEver) {
  std::string told;
  api().downloadParcelForPackError.add([&told](const std::string& id, const Json& error) {
    told += id + " " + engine::writeJson(error);
  });
  api().downloadParcelForPack("a");
  api().getPackList({}, {});
  // Without progress the minute is not renewed, so 59000 + 1000 ms end the download. The pack list
  // behind it is then sent, as its time in the queue does not use up its own limit.
  engine::Timers::instance().advance(59000);
  EXPECT_EQ("", told);
  engine::Timers::instance().advance(1000);
  EXPECT_EQ(R"(a {"error":"download failed"})", told);
  EXPECT_FALSE(http->requests[0]->isOpen());
  EXPECT_EQ("/packs/list", sent());
}

TEST_F(TarsoAPITest, ADownloadThatIsTakenOutHoldsUpNobody) {
  int completions = 0;
  api().requestQueueComplete.add([&] { ++completions; });
  api().downloadParcelForPack("a");
  api().getPackList(success(), {});
  // Taking out the download that is under way closes its request and lets the next one go at once.
  api().cleanupDownloadRequest("a");
  EXPECT_FALSE(http->requests[0]->isOpen());
  EXPECT_EQ("/packs/list", sent());
  api().downloadParcelForPack("b");
  // The download of "b" is still waiting behind the pack list and is dropped unsent, which is why
  // two requests are counted at the end. The pack list is no download and stays open.
  api().stopAllDownloads();
  EXPECT_TRUE(http->requests.back()->isOpen());
  answer(R"({"status":0})");
  EXPECT_EQ(R"(success {"status":0})", takeOutcome());
  EXPECT_EQ(2u, http->requests.size());
  // The queue reports its end once, after the pack list, and not for the downloads that were taken
  // out.
  EXPECT_EQ(1, completions);
}

}  // namespace
}  // namespace tarso

/*
 * Sends requests to a LocalServer on another thread and checks the replies, failures and stored
 * files, then puts a scripted network in the place of the real one. Requests mostly start at the
 * Http service and go to replyTo, which runs Jobs until nothing is left and hands back what the
 * request told. The server's answers run on its own thread, so a test reads what they recorded
 * only after the reply has come.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/CurlHttp.h"
#include "engine/data/Http.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "tests/engine/data/LocalServer.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {
namespace {

using Failure = HttpReply::Failure;

class HttpTest : public TemporaryFiles {
 protected:
  // Adds its listener after the request was started, so it relies on the end being told no earlier
  // than finishAll. Status -1 with no failure means that the request never told an end, which the
  // tests of closed and unanswered requests look for.
  HttpReply replyTo(const std::shared_ptr<HttpRequest>& request) {
    std::optional<HttpReply> received;
    request->finished.add([&](const HttpReply& reply) { received = reply; });
    Jobs::instance().finishAll();
    return received.value_or(HttpReply{Failure::None, -1, "no reply"});
  }
};

TEST_F(HttpTest, GetsTextAndBytesWithAnyStatus) {
  const std::string bytes("\0\xFF\r\n", 4);
  LocalServer server([&](const std::string& request) {
    if (request.starts_with("GET /missing ")) return LocalServer::reply("404 Not Found", "gone");
    return LocalServer::reply("200 OK", bytes);
  });
  const HttpReply found = replyTo(Http::instance().get(server.url + "/a?b=c"));
  EXPECT_TRUE(found.arrived());
  EXPECT_EQ(found.status, 200);
  EXPECT_EQ(found.body, bytes);
  const HttpReply missing = replyTo(Http::instance().get(server.url + "/missing"));
  EXPECT_EQ(missing.status, 404);
  EXPECT_EQ(missing.body, "gone");
}

TEST_F(HttpTest, PostsAForm) {
  std::string received;
  LocalServer server([&](const std::string& request) {
    received = request;
    return LocalServer::reply("200 OK", "");
  });
  replyTo(Http::instance().post(server.url, {{"a b", "é&="}, {"n", 4}, {"none", nullptr}}));
  EXPECT_TRUE(received.starts_with("POST / ")) << received;
  // The body follows the blank line directly. A space becomes %20, é its two UTF-8 bytes %C3%A9, &
  // becomes %26 and = becomes %3D, so a value cannot be taken for a separator. The number and the
  // null are sent as their JSON text.
  EXPECT_TRUE(received.ends_with("\r\n\r\na%20b=%C3%A9%26%3D&n=4&none=null")) << received;
  EXPECT_NE(received.find("application/x-www-form-urlencoded"), std::string::npos);
}

TEST_F(HttpTest, TellsTheProgressOfADownload) {
  const std::string large(3000000, 'x');
  LocalServer server([&](const std::string&) { return LocalServer::reply("200 OK", large); });
  const auto request = Http::instance().download(server.url);
  double last = 0;
  request->progress.add([&](double loaded, double total) {
    // Since last starts at 0, a report of nothing loaded fails as much as a repeated one. The
    // total is known from the first report on because the server sends a Content-Length.
    EXPECT_GT(loaded, last);
    EXPECT_EQ(total, large.size());
    last = loaded;
  });
  EXPECT_EQ(replyTo(request).body.size(), large.size());
  EXPECT_GT(last, 0);
}

TEST_F(HttpTest, AsksOnlyWebAddressesAlsoAfterARedirection) {
  LocalServer server([](const std::string&) {
    return LocalServer::reply("302 Found", "", "Location: file:///etc/hostname\r\n");
  });
  // The first address names a local file itself, the second is a web address that redirects to it.
  // Both must be refused with an empty body.
  for (const std::string& url : {std::string("file:///etc/hostname"), server.url}) {
    const HttpReply reply = replyTo(Http::instance().get(url));
    EXPECT_EQ(reply.failure, Failure::Refused) << url;
    EXPECT_EQ(reply.body, "") << url;
  }
}

TEST_F(HttpTest, WhatIsSentGoesToNoOtherAddress) {
  int arrived = 0;
  LocalServer other([&](const std::string&) {
    ++arrived;
    return LocalServer::reply("200 OK", "other");
  });
  LocalServer server([&](const std::string&) {
    return LocalServer::reply("307 Elsewhere", "", "Location: " + other.url + "/\r\n");
  });
  // Only this request is followed, which makes arrived 1. Status 307 asks for the same method and
  // body at the new address, so the post and the put below must hand back the 307 itself and leave
  // the count at 1.
  EXPECT_EQ(replyTo(Http::instance().get(server.url)).body, "other");
  EXPECT_EQ(replyTo(Http::instance().post(server.url, {{"password", "secret"}})).status, 307);
  EXPECT_EQ(replyTo(Http::instance().put(server.url, "photo")).status, 307);
  EXPECT_EQ(arrived, 1);
}

TEST_F(HttpTest, TellsWhetherAnAddressCanBeReached) {
  std::string url;
  {
    LocalServer server([](const std::string& request) {
      // Only a HEAD request gets 200, so the status also shows which method probe uses.
      return LocalServer::reply(request.starts_with("HEAD ") ? "200 OK" : "500 No", "");
    });
    url = server.url;
    EXPECT_EQ(replyTo(Http::instance().probe(url)).status, 200);
  }
  // The server ended with its block and closed its port, so nothing listens at this address now.
  EXPECT_EQ(replyTo(Http::instance().probe(url)).failure, Failure::Unreachable);
}

TEST_F(HttpTest, AnEndlessReplyEndsUnlessItIsADownload) {
  // The same 5000000 bytes are too many for get and post but not for a download, so the size alone
  // makes the difference.
  const std::string large(5000000, 'x');
  LocalServer server([&](const std::string&) { return LocalServer::reply("200 OK", large); });
  EXPECT_FALSE(replyTo(Http::instance().get(server.url)).arrived());
  EXPECT_FALSE(replyTo(Http::instance().post(server.url, {{"a", 1}})).arrived());
  EXPECT_EQ(replyTo(Http::instance().download(server.url)).body.size(), large.size());
}

TEST_F(HttpTest, ADownloadIntoAFileReplacesItOnlyWhenAllHasArrived) {
  const std::string large(3000000, 'x');
  LocalServer server([&](const std::string& request) {
    if (request.starts_with("GET /gone ")) return LocalServer::reply("404 Not Found", "gone");
    const std::string whole = LocalServer::reply("200 OK", large);
    // The head still announces 3000000 bytes, but the connection closes after about half of them,
    // so the client can tell that the reply is incomplete.
    return request.starts_with("GET /half ") ? whole.substr(0, whole.size() / 2) : whole;
  });
  Files::stored().write("packs/a.zip", "earlier");
  const auto load = [&](const std::string& page, const std::string& name = "packs/a.zip") {
    return replyTo(Http::instance().download(server.url + page, Files::stored(), name));
  };
  EXPECT_EQ(load("/gone").status, 404);
  EXPECT_EQ(load("/half").failure, Failure::Unreachable);
  // The name needs a folder where the file a.zip stands, so the reply comes but cannot be stored.
  EXPECT_EQ(load("/", "packs/a.zip/b").failure, Failure::Unstored);
  EXPECT_EQ(Files::stored().readText("packs/a.zip"), "earlier");
  const HttpReply reply = load("/");
  EXPECT_TRUE(reply.arrived());
  EXPECT_EQ(reply.body, "");
  EXPECT_EQ(Files::stored().readText("packs/a.zip"), large);
  // One entry means that none of the loads left a partial file beside a.zip.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder + "/stored/packs"), {}), 1);

  // The lambda load asks for the Http service at each call, so it reaches the scripted one from
  // here on.
  Services::dropAll();
  const auto scripted = provide<Http, ScriptedHttp>();
  scripted->answer = [](const HttpRequest&) { return HttpReply{.status = 200, .body = "b"}; };
  load("/");
  EXPECT_EQ(Files::stored().readText("packs/a.zip"), "b");
}

// Makes send public, so that a test can pass in a request with its own time limit.
class ImpatientHttp : public CurlHttp {
 public:
  using CurlHttp::send;
};

TEST_F(HttpTest, ARequestEndsByTime) {
  LocalServer server([](const std::string&) { return std::string(); });
  const auto http = make<ImpatientHttp>();
  const auto request = make<HttpRequest>(HttpRequest::Method::Get, server.url, "", 50);
  http->send(request);
  EXPECT_EQ(replyTo(request).failure, Failure::TimedOut);
}

TEST_F(HttpTest, AClosedRequestTellsNothing) {
  LocalServer server([](const std::string&) { return std::string(); });
  const auto request = Http::instance().download(server.url);
  // Gives the request time to get under way, so that close meets one that is running.
  std::this_thread::sleep_for(std::chrono::milliseconds(20));
  request->close();
  EXPECT_EQ(replyTo(request).status, -1);
}

TEST_F(HttpTest, TheProgramClosesWhileRequestsRun) {
  LocalServer server([](const std::string&) { return std::string(); });
  for (int i = 0; i < 3; ++i) Http::instance().download(server.url);
  const auto start = std::chrono::steady_clock::now();
  Services::dropAll();
  // None of the three requests is ever answered, so closing must break them off. Waiting for them
  // would go far past the limit.
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(500));
}

TEST_F(HttpTest, AScriptedNetworkAnswersAsARealOneDoes) {
  const auto http = provide<Http, ScriptedHttp>();
  EXPECT_EQ(replyTo(Http::instance().get("http://a")).failure, Failure::Unreachable);
  http->answer = [](const HttpRequest& request) -> std::optional<HttpReply> {
    // No value leaves the request unanswered, as a silent server would, and replyTo then gives its
    // own -1.
    if (request.url == "http://slow") return std::nullopt;
    return HttpReply{.status = 200, .body = request.url};
  };
  EXPECT_EQ(replyTo(Http::instance().get("http://b")).body, "http://b");
  const auto slow = Http::instance().get("http://slow");
  EXPECT_EQ(replyTo(slow).status, -1);
}

}  // namespace
}  // namespace engine

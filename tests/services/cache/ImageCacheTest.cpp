#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "engine/data/Timers.h"
#include "services/cache/ImageCache.h"
#include "services/cache/ImageCacheBuckets.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

using engine::Files;
using engine::HttpReply;

class ImageCacheTest : public engine::TemporaryFiles {
 protected:
  ImageCacheTest() { restart(); }
  ~ImageCacheTest() override { ImageCacheBuckets::cachingEnabled = false; }

  void restart(bool cachingEnabled = false) {
    engine::Services::dropAll();
    http = engine::provide<engine::Http, engine::ScriptedHttp>();
    http->answer = [](const engine::HttpRequest&) { return std::nullopt; };
    ImageCacheBuckets::cachingEnabled = cachingEnabled;
    for (const char* bucket : {"primary", "feed", "noCache"}) {
      cache(bucket).imageCompleteSignal.add([this](const std::string& file, const std::string& id) {
        told += id + ": " + file + " = " + Files::cached().readText(file).value_or("") + "; ";
      });
      cache(bucket).imageErrorSignal.add(
          [this](const std::string& id) { told += id + " failed; "; });
    }
  }

  ImageCache& cache(const char* bucket = "primary") {
    return ImageCacheBuckets::instance().getCacheForBucket(bucket);
  }
  void answer(const HttpReply& reply) { http->finish(*http->requests.back(), reply); }
  std::string take() { return std::exchange(told, {}); }

  std::shared_ptr<engine::ScriptedHttp> http;
  std::string told;
};

TEST_F(ImageCacheTest, LoadsOneAfterTheOtherWhateverBecomesOfThem) {
  const std::pair<HttpReply, std::string> cases[] = {
      {{.status = 200, .body = "A"}, "1: primary/host/a.jpg = A; "},
      {{.status = 404, .body = "no"}, "1 failed; "},
      {{.status = 500, .body = "no"}, "1 failed; "},
      {{.failure = HttpReply::Failure::Unreachable}, "1 failed; "},
  };
  for (const auto& [reply, expected] : cases) {
    http->requests.clear();
    cache().load("https://host/a.jpg?size=2", "1");
    cache().load("https://host/b.jpg", "2");
    ASSERT_EQ(http->requests.size(), 1u);
    answer(reply);
    EXPECT_EQ(take(), expected);
    ASSERT_EQ(http->requests.size(), 2u);
    answer({.status = 200, .body = "B"});
    EXPECT_EQ(take(), "2: primary/host/b.jpg = B; ");
  }
  EXPECT_EQ(Files::cached().readText("primary/host/a.jpg"), "A") << "a refusal spoils nothing";
}

TEST_F(ImageCacheTest, ASilentServerHoldsUpNobodyForEver) {
  cache().load("https://silent/a.jpg", "1");
  cache().load("https://host/b.jpg", "2");
  engine::Timers::instance().advance(59000);
  http->requests[0]->progress.dispatch(10, 20);
  engine::Timers::instance().advance(59000);
  EXPECT_EQ(take(), "");
  engine::Timers::instance().advance(1000);
  EXPECT_EQ(take(), "1 failed; ");
  EXPECT_EQ(http->requests.size(), 2u);
}

TEST_F(ImageCacheTest, AnswersWithWhatItHasOnlyWhereThatIsWanted) {
  for (const bool isEnabled : {false, true}) {
    restart(isEnabled);
    for (const char* bucket : {"primary", "feed", "noCache", "unknown"}) {
      ImageCacheBuckets::instance().deleteAllCaches();
      cache(bucket).load("https://host/a.jpg", "1");
      answer({.status = 200, .body = "A"});
      EXPECT_TRUE(cache(bucket).isUrlCacheAvailable("http://host/a.jpg?b"));
      take();
      const std::size_t asked = http->requests.size();
      cache(bucket).load("https://host/a.jpg", "2");
      const bool isKept = isEnabled && bucket != std::string("noCache");
      EXPECT_EQ(http->requests.size() - asked, isKept ? 0u : 1u) << bucket;
      if (!isKept) answer({.status = 200, .body = "A"});
      EXPECT_TRUE(take().ends_with("host/a.jpg = A; ")) << bucket;
    }
  }
}

TEST_F(ImageCacheTest, RefusesAddressesThatLeadOutOfItsFolder) {
  Files::cached().write("downloads/a.zip", "kept");
  Files::cached().write("primary/host/a.jpg", "kept");
  const std::string addresses[] = {"",
                                   "http://",
                                   "http:///a.jpg",
                                   "http://?a",
                                   "//",
                                   "http://host",
                                   "http://host/",
                                   "http://host/?a",
                                   "http://host/a/",
                                   "http://..",
                                   "http://../downloads",
                                   "http://host/../../downloads/a.zip",
                                   "http://host/./a.jpg",
                                   "http://host/..",
                                   "http://host/..?a",
                                   "http://host/a\\b.jpg",
                                   std::string("http://host/a\0.jpg", 18)};
  for (const std::string& address : addresses) {
    cache().load(address, "1");
    EXPECT_EQ(take(), "1 failed; ") << address;
    EXPECT_EQ(cache().cachePathForUrl(address), "") << address;
  }
  EXPECT_TRUE(http->requests.empty());
  EXPECT_TRUE(Files::cached().exists("downloads/a.zip"));
  EXPECT_TRUE(Files::cached().exists("primary/host/a.jpg"));
  EXPECT_EQ(cache().cacheFileForUrl("//host/..a/b..jpg"), "primary/host/..a/b..jpg");
}

TEST_F(ImageCacheTest, AFolderMakesRoomForAFileButNoFileForAFolder) {
  cache().load("https://host/a/b", "1");
  answer({.status = 200, .body = "B"});
  cache().load("https://host/a", "2");
  answer({.status = 404});
  EXPECT_TRUE(Files::cached().isFile("primary/host/a/b")) << "only a picture takes its place";
  cache().load("https://host/a", "3");
  answer({.status = 200, .body = "A"});
  cache().load("https://host/a/b", "4");
  answer({.status = 200, .body = "B"});
  EXPECT_EQ(take(), "1: primary/host/a/b = B; 2 failed; 3: primary/host/a = A; 4 failed; ");
  EXPECT_EQ(Files::cached().list("primary/host"), std::vector<std::string>{"a"});
}

}  // namespace
}  // namespace tarso

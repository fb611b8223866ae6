#include "appconfig/URLs.h"
#include "engine/data/Files.h"
#include "engine/device/ObjectStore.h"
#include "external/UGCUploader.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {
namespace {

class ScriptedObjectStore : public engine::ObjectStore {
 public:
  void identify(const engine::Callback<std::string>& answered) override { identified = answered; }
  engine::Callback<std::string> identified;
};

class UGCUploaderTest : public ServerFixture {
 protected:
  UGCUploaderTest() {
    for (const char* name : {"a/thumb_at1.JPG", "a/image_at1.jpg", "a/notes.txt", "b/image.jpg"}) {
      engine::Files::stored().write(name, name);
    }
  }
  void upload(const std::string& folder, const std::string& id) {
    UGCUploader::instance().uploadFiles(
        folder, id, [this, id](const std::string& place) { told += id + " in " + place + " "; },
        [this, id] { told += id + " failed "; });
  }
  /// What the latest request brings, and the place behind the address of all uploads.
  std::string sent() {
    const auto& request = *http->requests.back();
    const std::string address = URLs::instance().getURL("TARSO_UPLOADS_LOCATION");
    EXPECT_TRUE(request.url.starts_with(address)) << request.url;
    return request.content + " to " + request.url.substr(address.size());
  }

  std::string told;
};

TEST_F(UGCUploaderTest, SendsPicturesInTheirOrderOnceItKnowsWhoTheSenderIs) {
  const auto store = engine::provide<engine::ObjectStore, ScriptedObjectStore>();
  upload("a", "1");
  EXPECT_TRUE(http->requests.empty());
  store->identified("me");
  EXPECT_EQ(sent(), "a/image_at1.jpg to staging_mq/user-uploads/me/1/image_at1.jpg");
  EXPECT_EQ(http->requests.size(), 1u);
  answer(200);
  EXPECT_EQ(sent(), "a/thumb_at1.JPG to staging_mq/user-uploads/me/1/thumb_at1.JPG");
  EXPECT_EQ(told, "");
  answer(200);
  EXPECT_EQ(told, "1 in staging_mq/user-uploads/me/1/ ");
  EXPECT_EQ(http->requests.size(), 2u);

  upload("nothing", "2");
  EXPECT_FALSE(UGCUploader::instance().uploading());
}

TEST_F(UGCUploaderTest, TellsOfEveryWayToFailAndCanTryAgain) {
  const auto store = engine::provide<engine::ObjectStore, ScriptedObjectStore>();
  upload("a", "refused");
  store->identified("");
  upload("a", "unanswered");
  engine::Timers::instance().advance(60000);
  upload("a", "unsent");
  store->identified("me");
  answer(507);
  upload("a", "silent");
  engine::Timers::instance().advance(60000);
  EXPECT_EQ(std::exchange(told, {}),
            "refused failed unanswered failed unsent failed silent failed ");
  upload("b", "1");
  answer(200);
  EXPECT_EQ(told, "1 in staging_mq/user-uploads/me/1/ ");
}

TEST_F(UGCUploaderTest, OnlyTheLatestUploadIsAnswered) {
  upload("b", "first");
  upload("b", "second");
  http->finish(*http->requests.front(), {.status = 507});
  EXPECT_EQ(told, "");
  answer(200);
  EXPECT_TRUE(told.starts_with("second in staging_mq/user-uploads/")) << told;
  told.clear();
  upload("b", "replaced");
  upload("nothing", "empty");
  answer(200);
  EXPECT_EQ(told, "");
  upload("b", "third");
  UGCUploader::instance().reset();
  answer(200);
  EXPECT_EQ(told.find("third"), std::string::npos) << told;
}

}  // namespace
}  // namespace tarso

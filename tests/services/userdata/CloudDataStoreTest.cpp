#include "engine/base/Json.h"
#include "engine/device/KeyValueCloud.h"
#include "services/userdata/CloudDataStore.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

class CloudDataStoreTest : public engine::TemporaryFiles {
 protected:
  static CloudDataStore& start(const char* service) {
    engine::Services::dropAll();
    CloudDataStore::instance().init({service});
    return CloudDataStore::instance();
  }
};

TEST_F(CloudDataStoreTest, StoresOfEntriesKeepRecordsAndKeys) {
  for (const char* service : {CloudDataStoreConfig::ICLOUD, CloudDataStoreConfig::DEBUG}) {
    SCOPED_TRACE(service);
    start(service).saveUserData(R"({"coins":1})");
    CloudDataStore::instance().savePackProgressData(R"({"packs":[]})");
    CloudDataStore::instance().setObject("key", "2");

    CloudDataStore& cloud = start(service);
    int loads = 0;
    cloud.loadOnStartupComplete.add([&] { ++loads; });
    cloud.loadOnStartup();
    EXPECT_EQ(loads, 1);
    EXPECT_EQ(cloud.getUserData()["coins"], 1);
    EXPECT_TRUE(cloud.getPackProgressData().contains("packs"));
    EXPECT_EQ(*cloud.getObject("key"), "2");
    cloud.resetData();
    EXPECT_TRUE(cloud.getUserData().empty());
    EXPECT_EQ(cloud.getObject("key") != nullptr, service == CloudDataStoreConfig::ICLOUD);
  }
}

TEST_F(CloudDataStoreTest, TellsWhatAnotherDeviceWroteIntoTheSystemsCloud) {
  CloudDataStore::Entries changes;
  start(CloudDataStoreConfig::ICLOUD).serverChange.add([&](const auto& all) { changes = all; });
  engine::KeyValueCloud::instance().set("key", "5");
  engine::KeyValueCloud::instance().changed.dispatch({"key", "missing"});
  EXPECT_EQ(changes, (CloudDataStore::Entries{{"key", "5"}}));
}

TEST_F(CloudDataStoreTest, WithoutAServiceTheStartGoesOn) {
  int loads = 0;
  start("unknown").loadOnStartupComplete.add([&] { ++loads; });
  CloudDataStore::instance().loadOnStartup();
  EXPECT_EQ(loads, 1);
  EXPECT_FALSE(CloudDataStore::instance().shouldSync());
  EXPECT_TRUE(CloudDataStore::instance().getUserData().is_null());
}

}  // namespace
}  // namespace tarso

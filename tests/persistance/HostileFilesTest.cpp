#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/data/KeyValueStore.h"
#include "models/packs/PackData.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/legacy/BugFix.h"
#include "persistance/store/Settings.h"
#include "persistance/store/StoreNews.h"
#include "persistance/store/StoreUGC.h"
#include "tests/engine/data/DamagedStore.h"
#include "tests/engine/data/UnreadableFolder.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

using engine::Files;
using engine::Json;

/// A player with something to lose, whose files are damaged one after another. The cloud save,
/// where everything but the news and half-done puzzles is kept too, is good.
class HostileFiles : public CatalogueFixture, public testing::WithParamInterface<const char*> {
 protected:
  HostileFiles() {
    start();
    progress().completePuzzle(1, 0);
    UserData::gameProgress().save();
    UserData::extras().setExtraData("nagCount", 1);
    UserData::instance().saveUserData();
    StoreCoins::instance().earnCoins(50);
    coins = StoreCoins::instance().getCoins();
    StoreUGC::instance().addRecentlyRated("CODE", NOW);
    StoreNews::instance().addRecentlyReadNewsId(3, NOW);
    Settings::instance().setRemindersEnabled(false);
    engine::Services::dropAll();
  }

  /// As the game starts, with every load that it makes before the first screen.
  void start() {
    restart(GetParam());
    loadPacks({{"trv_b01_00", 3}, {"mq_classic_00", 3}});
    for (int load = 0; load < 2; ++load) {
      engine::guard([] { UserData::instance().loadUserData(); });
      BugFix::sharedObjectFix();
    }
    engine::guard([] { UserData::gameProgress().load(); });
  }
  static std::string packId() {
    return std::string(GetParam()) == "MQ" ? "mq_classic_00" : "trv_b01_00";
  }
  PackProgress& progress() { return *UserData::gameProgress().getPackProgress(packId()); }

  void expectNothingLost() {
    start();
    EXPECT_TRUE(progress().isPuzzleComplete(1, 0));
    EXPECT_EQ(1, UserData::extras().getExtraData("nagCount"));
    EXPECT_EQ(coins, StoreCoins::instance().getCoins());
    EXPECT_TRUE(StoreUGC::instance().hasRatedUGCPuzzle("CODE"));
    EXPECT_FALSE(Settings::instance().remindersEnabled());
    StoreNews::instance().hasReadNewsId(3);
    UserData::allUserDataToObject();
  }

  int coins = 0;
};

TEST_P(HostileFiles, AStoreThatCannotBeReadReturnsFromTheCloud) {
  const std::string folder = "stores/application/";
  for (const std::string& name : Files::stored().list(folder)) {
    SCOPED_TRACE(name);
    const std::string good = *Files::stored().readText(folder + name);
    for (const std::string& damaged :
         {std::string(), good.substr(0, good.size() / 2), std::string("[]"),
          std::string("\0\xFF", 2), std::string(100000, '['), std::string(100000, '7')}) {
      engine::damageStore(folder + name, damaged);
      expectNothingLost();
    }
  }
}

TEST_P(HostileFiles, ValuesOfAnotherKindDoNoHarm) {
  const std::string folder = "stores/application/";
  for (const std::string& name : Files::stored().list(folder)) {
    SCOPED_TRACE(name);
    for (const char* hostile : {"null", "[]", "{}", "-1", "1e999", "\"x\"", "{damaged",
                                R"({"value":[],"history":7,"packs":[null,{"id":7}]})"}) {
      engine::Services::dropAll();
      Json values = engine::KeyValueStore::readFile(folder + name).value_or(Json::object());
      for (auto& [key, value] : values.items()) value = hostile;
      Files::stored().write(folder + name, engine::writeJson(values));
      expectNothingLost();
    }
  }
}

/// As while too many files are open. The cloud is out of reach as well.
TEST_P(HostileFiles, StoresThatCannotBeReadForAMomentLoseNothing) {
  restart();
  cloud->isReachable = false;
  cloud->objects.clear();
  loadPacks({{"trv_b01_00", 3}, {"mq_classic_00", 3}});
  {
    const engine::UnreadableFolder now(Files::stored().path("stores"));
    UserData::instance().loadUserData();
    BugFix::sharedObjectFix();
    UserData::gameProgress().load();
    StoreCoins::instance().earnCoins(1);
    StoreCoins::instance().getCoins();
    UserData::extras().setExtraData("dontNag", 1);
    StoreUGC::instance().addRecentlyRated("LOST", NOW);
    Settings::instance().setRemindersEnabled(true);
    progress().completePuzzle(2, 0);
    EXPECT_FALSE(UserData::gameProgress().save());
  }
  progress().completePuzzle(2, 0);
  for (int run = 0; run < 2; ++run) {
    EXPECT_TRUE(progress().isPuzzleComplete(1, 0));
    EXPECT_EQ(1, UserData::extras().getExtraData("nagCount"));
    EXPECT_EQ(coins, StoreCoins::instance().getCoins());
    EXPECT_TRUE(StoreUGC::instance().hasRatedUGCPuzzle("CODE"));
    EXPECT_FALSE(Settings::instance().remindersEnabled());
    EXPECT_TRUE(UserData::gameProgress().save());
    start();
  }
}

TEST_P(HostileFiles, DownloadedPacksCannotKeepTheGameFromStarting) {
  for (const std::string& hostile :
       {std::string("{"), std::string(R"({"packs":[7,null,{"id":"../../x"},{"id":[]}]})"),
        R"({"packs":[{"id":")" + packId() + R"(","totalPuzzles":1e300,"modified":"x"}]})"}) {
    Files::stored().write("packList.json", hostile);
    Files::stored().write("parcels/" + packId() + ".json", hostile);
    expectNothingLost();
  }
}

INSTANTIATE_TEST_SUITE_P(Editions, HostileFiles, testing::Values("KT", "MQ"));

}  // namespace
}  // namespace tarso
